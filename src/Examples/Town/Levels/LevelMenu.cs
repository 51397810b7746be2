using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Presentation.Menus;
using Gatehouse.Framework.Startup;

namespace Gatehouse.Examples.Town.Levels;

/// <summary>Lists a thousand levels with no more rows than can be seen. All of them lead to the same one.</summary>
public sealed class LevelMenu : Menu, ICellSource
{
    private const int Levels = 1000;
    private const float CellHeight = 100;

    [Field]
    private readonly RecyclingList _scroller = null!;

    [Field]
    private readonly LevelCellView _cellViewPrefab = null!;

    public int GetNumberOfCells(RecyclingList list) => Levels;

    public float GetCellViewSize(RecyclingList list, int dataIndex) => CellHeight;

    public ListCell GetCellView(RecyclingList list, int dataIndex, int cellIndex)
    {
        var cell = list.GetCell(_cellViewPrefab);
        cell.Show($"Level {dataIndex}");
        return cell;
    }

    protected override void InitializeInternal()
    {
        _scroller.Source = this;
        _scroller.ReloadData();
    }
}

public sealed class LevelCellView : ListCell
{
    [Field]
    private readonly Label _text = null!;

    public void Show(string text) => _text.Text = text;
}

/// <summary>Lets the button on its object lead to a scene of the kernel's table.</summary>
public sealed class SceneButton : Component
{
    [Field]
    private readonly int _sceneId = -1;

    [Inject]
    private readonly Kernel _kernel = null!;

    protected override void OnCreate() => Object.Get<Button>()!.Clicked += () => _kernel.EnterScene(_sceneId);
}
