/*
 * Ties the catalogue, the search, the shelf buttons, the list and the exhibits together. OnStart
 * reads the items once, restores the stored search, shelf and item, and calls Refill, which
 * filters the items into the listed ones and ends in Choose. Choose picks the exhibit whose
 * shelves contain the item's shelf, switches the others off and lets that one show it. Clicks and
 * arrow keys go through ChooseByHand, which can also begin the exhibit. Indices passed between
 * these methods count within the filtered list, not the whole catalogue.
 */
using System.Numerics;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Drawing.Animation;
using Gatehouse.Engine.Drawing.Models;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Examples.Gallery;

/// <summary>
/// Lists everything in the content folder and shows what is chosen. Typing searches, the arrow keys step through the list,
/// space begins once more. The gallery opens as it was left.
/// </summary>
public sealed class GalleryPage : Component, IUpdated, ICellSource
{
    private const float Morning = 10f / 24f;
    private const string ItemKey = "GalleryItem";
    private const string ShelfKey = "GalleryShelf";
    private const string SearchKey = "GallerySearch";

    /// <summary>
    /// Holds only shelves that have at least one item, which is why OnStart checks a stored shelf
    /// against it.
    /// </summary>
    private readonly Dictionary<Shelf, SceneObject> _buttons = [];
    /// <summary>
    /// Remembers a missing picture as null too, so that it is looked up only once.
    /// </summary>
    private readonly Dictionary<GalleryItem, Sprite?> _pictures = [];
    /// <summary>
    /// A row's DataIndex points into this list, so a change to it has to be followed by ReloadData.
    /// </summary>
    private readonly List<GalleryItem> _listed = [];
    private IReadOnlyList<GalleryItem> _items = [];
    private GalleryItem? _chosen;
    private Exhibit? _exhibit;

    // None shows all.
    private Shelf? _shelf;

    [Field]
    private readonly TextEntry _search = null!;

    [Field]
    private readonly SceneObject _shelfButton = null!;

    [Field]
    private readonly RecyclingList _list = null!;

    [Field]
    private readonly GalleryRow _row = null!;

    [Field]
    private readonly Exhibit[] _exhibits = [];

    [Field]
    private readonly Label _folder = null!;

    [Field]
    private readonly Label _title = null!;

    [Field]
    private readonly Label _facts = null!;

    /// <summary>A sign for each <see cref="Shelf"/>, in their order.</summary>
    [Field]
    private readonly Sprite[] _signs = [];

    /// <summary>What is shown at the very first time.</summary>
    [Field]
    private readonly string _first = "";

    [Inject]
    private readonly ContentFolder _content = null!;

    [Inject]
    private readonly ModelLibrary _models = null!;

    [Inject]
    private readonly Animations _animations = null!;

    [Inject]
    private readonly Sprites _sprites = null!;

    [Inject]
    private readonly SceneService _scenes = null!;

    [Inject]
    private readonly Preferences _preferences = null!;

    [Inject]
    private readonly PlayerInput _input = null!;

    [Inject]
    private readonly Daylight _daylight = null!;

    public int GetNumberOfCells(RecyclingList list) => _listed.Count;

    public float GetCellViewSize(RecyclingList list, int dataIndex) => Rectangle.Of(_row.Object).SizeDelta.Y;

    public ListCell GetCellView(RecyclingList list, int dataIndex, int cellIndex)
    {
        var cell = list.GetCell(_row);
        Show(cell, _listed[dataIndex]);
        // Assigned, not added, so a row that is used again for another item still calls back just
        // once.
        cell.Clicked = ChooseByHand;
        return cell;
    }

    public void Update(float seconds)
    {
        // Both keys in the same update cancel each other out.
        var step = (_input.WasTyped(Key.Down) ? 1 : 0) - (_input.WasTyped(Key.Up) ? 1 : 0);
        if (step != 0 && _listed.Count > 0)
        {
            // An item that is not listed has index -1, so Down leads to 0 and Up, at -2, is held
            // at 0 as well. At the end of ten rows 9 + 1 is held at 9, and an exhibit that begins
            // at once then begins again.
            ChooseByHand(Math.Clamp(_listed.IndexOf(_chosen!) + step, 0, _listed.Count - 1));
        }

        // A space typed into the search belongs to the text and must not start anything.
        if (_input.WasPressed(Key.Enter) || (_input.TypedText == " " && !_search.HasFocus))
        {
            _exhibit?.Begin();
        }

        if (_input.WasPressed(Key.Escape) && _search.Text.Length > 0)
        {
            _search.Text = "";
            Refill();
        }

        // Copied at each update because an exhibit can change its facts long after Show, as a
        // sound does once its wave is ready.
        _facts.Text = _exhibit?.Facts ?? "";
    }

    protected override void OnStart()
    {
        _daylight.CyclePosition = Morning;
        _items = new GalleryCatalogue(_content, _models, _animations).Find(Object.Scene!.Name);
        AddShelfButtons();
        // Set before the handler is added, so that no Refill can run while the list still lacks
        // its source.
        _search.Text = _preferences.GetText(SearchKey);
        _search.Changed += _ => Refill();
        // No stored shelf, an unknown one or one without items gives null, and all items are
        // listed.
        _shelf = Enum.TryParse<Shelf>(_preferences.GetText(ShelfKey), out var shelf) && _buttons.ContainsKey(shelf) ? shelf : null;
        var last = _preferences.GetText(ItemKey, _first);
        // Stays null if the stored item is gone; Refill then takes the first row.
        _chosen = _items.FirstOrDefault(item => NameOf(item) == last);
        _list.Source = this;
        Refill();
    }

    protected override void OnDeactivate()
    {
        _preferences.Set(ItemKey, _chosen is null ? "" : NameOf(_chosen));
        _preferences.Set(ShelfKey, _shelf?.ToString() ?? "");
        _preferences.Set(SearchKey, _search.Text);
    }

    /// <summary>
    /// The shelf is part of the key, since a sound and a piece of music may have the same name.
    /// </summary>
    private static string NameOf(GalleryItem item) => $"{item.Shelf}/{item.Name}";

    private void AddShelfButtons()
    {
        // Serves only as a pattern; each copy has to be switched on by itself.
        _shelfButton.Active = false;
        foreach (var shelf in _items.Select(item => item.Shelf).Distinct())
        {
            var button = _scenes.Instantiate(_shelfButton, _shelfButton.Parent);
            button.Active = true;
            button.Find("Icon")!.Get<Image>()!.Sprite = _signs.ElementAtOrDefault((int)shelf);
            button.Find("Caption")!.Get<Label>()!.Text = shelf.ToString();
            button.Get<Button>()!.Clicked += () =>
            {
                // A second click shows all again.
                _shelf = _shelf == shelf ? null : shelf;
                Refill();
            };
            _buttons.Add(shelf, button);
        }
    }

    /// <summary>Lists what the search and the chosen shelf leave over.</summary>
    private void Refill()
    {
        var words = _search.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        _listed.Clear();
        // No words let every item through. With "red door" an item needs both words somewhere in
        // its name, in either order and whatever their case.
        _listed.AddRange(_items.Where(item => (_shelf is null || item.Shelf == _shelf) && item.Has(words)));
        foreach (var (shelf, button) in _buttons)
        {
            button.Find("Mark")!.Active = shelf == _shelf;
        }

        _list.ReloadData();
        if (_listed.Count > 0)
        {
            // Keeps the chosen item if it is still listed, or else takes row 0 for index -1. It
            // calls Choose and not ChooseByHand, so that typing a search does not set off a sound
            // at each letter. An empty list leaves the last exhibit as it is.
            Choose(Math.Max(0, _listed.IndexOf(_chosen!)));
        }
    }

    private void ChooseByHand(int index)
    {
        Choose(index);
        if (_exhibit is { BeginsAtOnce: true })
        {
            _exhibit.Begin();
        }
    }

    private void Choose(int index)
    {
        var item = _listed[index];
        _list.Reveal(index);
        // The item restored by OnStart is already the chosen one while no exhibit is there yet, so
        // the second condition is what gets it shown. Later, choosing the same item again does not
        // build it anew.
        if (item != _chosen || _exhibit is null)
        {
            _chosen = item;
            (_folder.Text, _title.Text) = (item.Place.Replace("/", " / "), item.Title);
            _exhibit = _exhibits.FirstOrDefault(exhibit => exhibit.Shelves.Contains(item.Shelf));
            foreach (var exhibit in _exhibits)
            {
                // Switched before Show, so that the exhibit's object is already on when it builds
                // its thing. With no exhibit for the shelf, all of them go off.
                exhibit.Object.Active = exhibit == _exhibit;
            }

            _exhibit?.Show(item);
        }

        // Rows already on screen are filled again, so that the mark leaves the old row and reaches
        // the new one.
        foreach (var row in _list.Object.GetAllBelow<GalleryRow>())
        {
            Show(row, _listed[row.DataIndex]);
        }
    }

    private void Show(GalleryRow row, GalleryItem item) =>
        row.Show(item, SignOf(item), item == _chosen);

    /// <summary>A small picture of the thing itself, or else the sign of its shelf.</summary>
    private Sprite? SignOf(GalleryItem item)
    {
        if (!_pictures.TryGetValue(item, out var picture))
        {
            picture = item.Shelf switch
            {
                Shelf.Icons => _sprites.Find(item.Title),
                Shelf.Models or Shelf.People => Sprites.OfModel(item.Name, Vector2.One),
                _ => _signs.ElementAtOrDefault((int)item.Shelf),
            };
            _pictures.Add(item, picture);
        }

        return picture;
    }
}
