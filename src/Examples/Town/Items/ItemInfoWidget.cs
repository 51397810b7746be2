/*
 * Shows the details of one item in a panel that closes itself. Enable fills the labels and opens
 * it; Update then watches the primary input and closes it at a new press.
 */
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Metagame.Items;

namespace Gatehouse.Examples.Town.Items;

/// <summary>Tells about a thing, until the next press anywhere.</summary>
public sealed class ItemInfoWidget : Component, IUpdated
{
    /// <summary>A quick click begins and ends within one frame.</summary>
    private bool _isNew;

    [Field]
    private readonly Label _nameLabel = null!;

    [Field]
    private readonly Label _typeLabel = null!;

    [Field]
    private readonly Label _categoriesLabel = null!;

    [Field]
    private readonly Label _descriptionLabel = null!;

    [Inject]
    private readonly PlayerInput _input = null!;

    public void Enable(Item item)
    {
        _nameLabel.Text = item.Id;
        _typeLabel.Text = item.Type.Name;
        _categoriesLabel.Text = string.Join(", ", item.Categories.Select(category => category.Name));
        _descriptionLabel.Text = item.Template.DefinitionKey;
        (_isNew, Object.Active) = (true, true);
    }

    public void Disable() => Object.Active = false;

    public void Update(float seconds)
    {
        // If press and release fall in one frame, the click opens the panel while WasPressed is
        // still true. The flag makes the first Update ignore that press.
        if (_input.Primary.WasPressed() && !_isNew)
        {
            Disable();
        }

        // The protection lasts for a single Update, so a press in the next frame closes the panel.
        _isNew = false;
    }
}
