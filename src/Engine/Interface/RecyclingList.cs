using System.Numerics;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Interface;

/// <summary>Tells a <see cref="RecyclingList"/> what it shows.</summary>
public interface ICellSource
{
    int GetNumberOfCells(RecyclingList list);

    /// <summary>The height of a row in units.</summary>
    float GetCellViewSize(RecyclingList list, int dataIndex);

    /// <summary>Fills a cell, taken with <see cref="RecyclingList.GetCell{T}"/>. None leaves the row empty.</summary>
    ListCell? GetCellView(RecyclingList list, int dataIndex, int cellIndex);
}

/// <summary>A row of a <see cref="RecyclingList"/>, which writes down here what the row shows now.</summary>
public abstract class ListCell : Component
{
    /// <summary>A free row serves again only for templates that have the same.</summary>
    public string CellIdentifier { get; set; } = "";

    public int CellIndex { get; internal set; }

    public int DataIndex { get; internal set; }

    /// <summary>Whether it shows anything now.</summary>
    public bool Active { get; internal set; }
}

/// <summary>
/// A list of any length that has no more rows than can be seen: those that leave at one end come in again at the other.
/// It lies on a <see cref="ScrollView"/>, whose content it fills.
/// </summary>
public sealed class RecyclingList : InterfacePart, IUpdated
{
    private readonly Dictionary<int, ListCell?> _shown = [];
    private readonly List<ListCell> _free = [];
    private readonly List<float> _tops = [];
    private readonly List<int> _leaving = [];

    public ICellSource? Source { get; set; }

    [Inject]
    internal SceneService? Scenes { get; private set; }

    private ScrollView View => Object.Get<ScrollView>() ?? throw new InvalidOperationException($"{Object.Path} needs a ScrollView");

    /// <summary>Asks the source for everything anew, and begins at the top.</summary>
    public void ReloadData()
    {
        foreach (var row in _shown.Keys.ToArray())
        {
            Recycle(row);
        }

        _tops.Clear();
        var (top, count) = (0f, Source?.GetNumberOfCells(this) ?? 0);
        for (var i = 0; i < count; i++)
        {
            _tops.Add(top);
            top += Source!.GetCellViewSize(this, i);
        }

        _tops.Add(top);
        if (View.Content is { } content)
        {
            content.SizeDelta = content.SizeDelta with { Y = top };
            View.VerticalPosition = 1f;
        }

        // Without its rows it would be seen for a moment.
        Update(0);
    }

    /// <summary>Moves the list no farther than it takes to see a row and its neighbours.</summary>
    public void Reveal(int dataIndex)
    {
        if (View.Content is { } content)
        {
            var above = Hidden(content);
            var (top, bottom) = (_tops[Math.Max(0, dataIndex - 1)], _tops[Math.Min(_tops.Count - 1, dataIndex + 2)]);
            var way = MathF.Min(0f, top - above) + MathF.Max(0f, bottom - above - Rectangle.Size.Y);
            content.AnchoredPosition += new Vector2(0f, way);
            Update(0);
        }
    }

    /// <summary>A cell of that template that is free, or a new copy.</summary>
    public T GetCell<T>(T template)
        where T : ListCell
    {
        var found = _free.FindIndex(cell => cell is T && cell.CellIdentifier == template.CellIdentifier);
        if (found < 0)
        {
            return Scenes!.Instantiate(template.Object, View.Content!.Object).Get<T>()!;
        }

        var free = (T)_free[found];
        _free.RemoveAt(found);
        return free;
    }

    public void Update(float seconds)
    {
        if (Source is null || _tops.Count < 2 || View.Content is not { } content)
        {
            return;
        }

        var above = Hidden(content);
        var below = above + Rectangle.Size.Y;
        _leaving.Clear();
        foreach (var row in _shown.Keys)
        {
            if (_tops[row + 1] <= above || _tops[row] >= below)
            {
                _leaving.Add(row);
            }
        }

        foreach (var row in _leaving)
        {
            Recycle(row);
        }

        for (var row = FirstBelow(above); row < _tops.Count - 1 && _tops[row] < below; row++)
        {
            if (!_shown.ContainsKey(row))
            {
                Show(row);
            }
        }
    }

    /// <summary>The height of what has left the view at the top.</summary>
    private float Hidden(Rectangle content) => content.SeenFrom(Rectangle).Top - Rectangle.Area.Top;

    private int FirstBelow(float height)
    {
        var found = _tops.BinarySearch(height);
        return Math.Max(0, found >= 0 ? found : ~found - 1);
    }

    private void Show(int row)
    {
        var cell = Source!.GetCellView(this, row, _shown.Count);
        _shown.Add(row, cell);
        if (cell is null)
        {
            return;
        }

        (cell.DataIndex, cell.CellIndex, cell.Active) = (row, _shown.Count - 1, true);
        cell.Object.Active = true;
        var place = Rectangle.Of(cell.Object);
        var height = _tops[row + 1] - _tops[row];
        (place.AnchorMin, place.AnchorMax, place.Pivot) = (Vector2.UnitY, Vector2.One, new Vector2(0.5f, 1f));
        (place.SizeDelta, place.AnchoredPosition) = (new Vector2(0f, height), new Vector2(0f, -_tops[row]));
    }

    private void Recycle(int row)
    {
        if (_shown.Remove(row, out var cell) && cell.Exists())
        {
            cell.Active = false;
            cell.Object.Active = false;
            _free.Add(cell);
        }
    }
}
