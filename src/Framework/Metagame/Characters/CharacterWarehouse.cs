using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Data.Prizes;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Metagame.Items;

namespace Gatehouse.Framework.Metagame.Characters;

/// <summary>The player's characters by their ids. They put on and take off whatever is moved.</summary>
public sealed class CharacterWarehouse : DataWarehouse<Character>, IPlayerWarehouse
{
    private readonly GameStaticModel _gameData;
    private readonly GameDynamicModel _player;
    private readonly ItemSystem _items;

    public CharacterWarehouse(GameStaticModel gameData, GameDynamicModel player, ItemSystem items, MessageBusController messageBus)
    {
        (_gameData, _player, _items) = (gameData, player, items);
        items.Changed += () =>
        {
            foreach (var character in this)
            {
                character.EquipAllItems();
            }
        };

        // Somebody new may come with any answer. Whoever shows prizes looks for him before that.
        messageBus.Subscribe<EventGachaCallSuccessful>(_ => TakeNew());
        messageBus.Subscribe<OnCallBaseOk>(_ => TakeNew());
    }

    /// <summary>The one who collects the experience. Some games have none.</summary>
    public Character? MainCharacter => Find(_player.MainPlayer?.Id);

    public void Refill()
    {
        Clear();
        TakeNew();
    }

    /// <summary>Makes somebody anew who has become another.</summary>
    public void Renew(string id)
    {
        Unregister(id);
        TakeNew();
        ResolveAllReferences();
    }

    public override bool ResolveReferences(Character model)
    {
        var target = model.Template.EvolutionTarget;
        model.EvolutionTarget = this.FirstOrDefault(character => character.Template.Id == target);
        return target.Length == 0 || model.EvolutionTarget is not null;
    }

    private void TakeNew()
    {
        foreach (var data in _player.Characters.Values.Where(data => data.TemplateId.Length > 0 && Find(data.Id) is null))
        {
            if (_gameData.Characters.Find(data.TemplateId) is { } template)
            {
                RegisterAndResolve(data.Id, new Character(template, data, _gameData.Leveling, data.Inventories.Select(_items.FindInventory).OfType<Inventory>()));
            }
        }
    }
}
