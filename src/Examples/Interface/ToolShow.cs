using System.Numerics;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Interface.Immediate;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Examples.Interface;

/// <summary>Draws a developer's tool with every control that is drawn by calling for it.</summary>
public sealed class ToolShow : Component, IUpdated
{
    private Vector2 _scrolled;
    private int _clicks;
    private bool _isOpen = true;
    private string _name = "Valley Prison";
    private float _amount = 0.4f;

    [Inject]
    private Gui Gui { get; set; } = null!;

    [Inject]
    private Screen Screen { get; set; } = null!;

    public void Update(float seconds)
    {
        Gui.Begin();
        Gui.BeginArea(8, 8, 300, Screen.Height - 16);
        Gui.BeginVertical(isBox: true);
        Gui.Label("Developer's tool");
        if (Gui.Button($"Clicked {_clicks} times"))
        {
            _clicks++;
        }

        Gui.BeginHorizontal();
        Gui.Label("Details");
        _isOpen = Gui.Toggle(_isOpen);
        Gui.EndHorizontal();
        if (_isOpen)
        {
            DrawDetails();
        }

        Gui.EndVertical();
        Gui.EndArea();
        Gui.End();
    }

    private void DrawDetails()
    {
        Gui.BeginHorizontal();
        Gui.Label("Name", width: 80);
        _name = Gui.TextField(_name);
        Gui.EndHorizontal();
        Gui.BeginHorizontal();
        Gui.Label("Amount", width: 80);
        _amount = Gui.HorizontalSlider(_amount, 0, 1);
        Gui.Label(_amount.ToString("0.000"), width: 50);
        Gui.EndHorizontal();
        Gui.Space(8);
        _scrolled = Gui.BeginScrollView(_scrolled, 280, 200);
        for (var i = 1; i <= 20; i++)
        {
            Gui.Box($"Row {i}");
        }

        Gui.EndScrollView();
    }
}
