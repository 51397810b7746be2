/*
 * Draws a panel anew in every update by calls to an immediate interface. What a control returns
 * goes into a field and is handed back to it in the next update. The calls run between Begin and
 * End, and each group that is opened must be closed in the reverse order, also in DrawDetails,
 * which draws inside the groups that Update has opened.
 */
using System.Numerics;
using Gatehouse.Engine;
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
    private readonly Gui _gui = null!;

    [Inject]
    private readonly Screen _screen = null!;

    public void Update(float seconds)
    {
        _gui.Begin();
        _gui.BeginArea(8, 8, 300, _screen.Height - 16);
        _gui.BeginVertical(isBox: true);
        _gui.Label("Developer's tool");
        // True in the update that sees the click; the text was made before that, so the new number
        // shows one update later.
        if (_gui.Button($"Clicks: {_clicks}"))
        {
            _clicks++;
        }

        _gui.BeginHorizontal();
        _gui.Label("Details");
        _isOpen = _gui.Toggle(_isOpen);
        _gui.EndHorizontal();
        if (_isOpen)
        {
            DrawDetails();
        }

        _gui.EndVertical();
        _gui.EndArea();
        _gui.End();
    }

    private void DrawDetails()
    {
        _gui.BeginHorizontal();
        _gui.Label("Name", width: 80);
        _name = _gui.TextField(_name);
        _gui.EndHorizontal();
        _gui.BeginHorizontal();
        _gui.Label("Amount", width: 80);
        _amount = _gui.HorizontalSlider(_amount, 0, 1);
        _gui.Label(_amount.ToString("0.000"), width: 50);
        _gui.EndHorizontal();
        _gui.Space(8);
        _scrolled = _gui.BeginScrollView(_scrolled, 280, 200);
        for (var i = 1; i <= 20; i++)
        {
            _gui.Box($"Row {i}");
        }

        _gui.EndScrollView();
    }
}
