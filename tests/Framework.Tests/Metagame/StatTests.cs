/*
 * Checks how a Stat builds its value in layers: Character at the bottom, Equipped on top of it and
 * Modified last, each starting from the result of the one below. Modifiers, linkers and lockers
 * change these layers, and the Health tuple reads all three at once. The tests work on _health, an
 * HP stat of 100 that is new for each case, and follow the numbers through a chain of changes. Add
 * makes the plain additive modifier that many of them use.
 */
using Gatehouse.Engine.Tests;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Metagame.Stats;
using R3;
using Xunit;
using static Gatehouse.Framework.Metagame.Stats.CharacterStatType;
using static Gatehouse.Framework.Metagame.Stats.EStatValueType;

namespace Gatehouse.Framework.Tests.Metagame;

public sealed class StatTests
{
    private readonly Stat _health = new(HP, 100);

    /// <summary>
    /// GetBaseValue reads the Equipped layer and GetCurrentValue the Modified one, so a change low
    /// down shows in every later part of the tuple.
    /// </summary>
    private (float Own, float Equipped, float Current) Health =>
        (_health.GetValue(Character), _health.GetBaseValue(), _health.GetCurrentValue());

    [Fact]
    public void A_layer_begins_with_the_one_below_and_adds_what_is_kept()
    {
        var heard = new List<float>();
        using var listening = _health.ValueChanged.Subscribe(heard.Add);
        var cap = Add(20, Equipped);
        _health.AddModifier(cap);
        // The factor is a share added to the layer below: 120 + 0.5 * 120 = 180. Once the cap is
        // gone it is worked out again as 100 + 50.
        _health.AddModifier(new MultiplyStatModifier(HP, "", 0.5f, false, Modified));
        Assert.Equal((100, 120, 180), Health);

        _health.DeleteModifier(cap);
        // Deleting a modifier that is no longer there changes nothing and notifies no one; the
        // list of heard values has no second 150.
        _health.DeleteModifier(cap);
        Assert.Equal((100, 100, 150), Health);
        _health.SetValue(Character, 10);
        Assert.Equal((10, 10, 15), Health);
        _health.ClearModifiers();
        Assert.Equal((10, 10, 10), Health);
        // The leading 100 arrives on subscribing, before any change.
        Assert.Equal([100, 120, 180, 150, 15, 10], heard);
    }

    [Fact]
    public void What_is_permanent_lasts_until_its_layer_is_built_anew()
    {
        _health.AddModifier(Add(-30, Modified, isPermanent: true));
        Assert.Equal((100, 100, 70), Health);
        // A change in Equipped rebuilds Modified from 110, and the permanent -30, which is not
        // kept as a modifier, is lost with the old value.
        _health.AddModifier(Add(10, Equipped));
        Assert.Equal((100, 110, 110), Health);

        var training = Add(5, Character, isPermanent: true);
        _health.AddModifier(training);
        // A permanent modifier is merged into the value, so deleting it takes nothing back.
        _health.DeleteModifier(training);
        Assert.Equal((105, 115, 115), Health);

        using var log = new LogLines();
        // The bottom layer has none below to be rebuilt from, so it refuses a modifier that is not
        // permanent, logs this and keeps its value.
        _health.AddModifier(Add(5, Character));
        Assert.Equal((105, 115, 115), Health);
        Assert.NotEmpty(log);
    }

    /// <summary>
    /// Plain numbers add, "*" adds a share and "%" a percentage. Rounding takes halves to the even
    /// number: 12.5 becomes 12 and 13.5 becomes 14. Text that cannot be read, including a decimal
    /// comma, leaves the stat at 10.
    /// </summary>
    [Theory]
    [InlineData("5", 15)]
    [InlineData("-5", 5)]
    [InlineData("*-0.25", 7.5)]
    [InlineData("%10", 11)]
    [InlineData("%25", 12.5)]
    [InlineData("%25", 12, true)]
    [InlineData("%35", 14, true)]
    [InlineData("1,5", 10)]
    [InlineData("abc", 10)]
    [InlineData("", 10)]
    public void Items_write_modifiers_as_text(string text, float expected, bool round = false)
    {
        var stat = new Stat(HP, 10);
        var modifier = StatModifier.Parse(text, HP, false, round, Modified);
        stat.AddModifier(modifier);
        Assert.Equal(expected, stat.GetCurrentValue());
        stat.DeleteModifier(modifier);
        Assert.Equal(10, stat.GetCurrentValue());
    }

    /// <summary>
    /// Half of 7 is 3.5 and half of -7 is -3.5; the fraction is cut off towards zero, which gives 3
    /// and -3.
    /// </summary>
    [Theory]
    [InlineData(7, 3)]
    [InlineData(-7, -3)]
    public void A_link_adds_whole_numbers_to_its_own_layer_once(float strength, float added)
    {
        var linked = new Stat(MAX_HP, strength);
        _health.AddLinker(new RatioBasedLinker(linked, Equipped, 0.5f));
        _health.AddLinker(new RatioBasedLinker(linked, Modified, 0.5f));
        Assert.Equal((100, 100 + added, 100 + (2 * added)), Health);
        // Rebuilding the layers must not add the links a second time: with 7 the result is 0, 3
        // and 3 + 3 + 1 = 7.
        _health.SetValue(Character, 0);
        _health.AddModifier(Add(1, Modified));
        Assert.Equal((0, added, (2 * added) + 1), Health);

        _health.ClearLinkers();
        Assert.Equal((0, 0, 1), Health);
    }

    [Fact]
    public void Everybody_hears_of_a_decrease()
    {
        var heard = new List<string>();
        using var first = _health.OnValueDecreased().Subscribe(value => heard.Add($"first {value}"));
        using var second = _health.OnValueDecreased().Subscribe(value => heard.Add($"second {value}"));
        _health.SetValue(Modified, 80);
        _health.SetValue(Modified, 90);
        Assert.Equal(["first 80", "second 80"], heard);
        Assert.Equal(90, _health.LastValue);
    }

    [Fact]
    public void A_modifier_finds_its_stat_or_does_nothing()
    {
        var stats = new StatsCollection([_health]);
        // The collection holds HP alone. The MAX_HP modifier therefore has no target and is passed
        // over, and asking for that stat yields a base value of 0.
        StatModifier[] hat = [Add(5, Equipped), new AddStatModifier(EnumBaseType.Parse<CharacterStatType>("max_hp"), "", 5, false, Equipped)];
        stats.AddModifierList(hat);
        Assert.Equal((105, 0), (stats.GetStat(HP).GetBaseValue(), stats.GetStat(MAX_HP).GetBaseValue()));
        stats.RemoveModifierList(hat);
        Assert.Equal(100, stats.GetStat(HP).GetBaseValue());
    }

    /// <summary>
    /// The upper bound is the stat's base value of 100. A lock on one side leaves the other open:
    /// "max" lets 70 - 100 fall to -30, and "min 2" lets 3 + 200 rise to 203.
    /// </summary>
    [Theory]
    [InlineData("max", 70, 50, 100)]
    [InlineData("max", 70, 20, 90)]
    [InlineData("max", 70, -100, -30)]
    [InlineData("min -5", 3, -10, -5)]
    [InlineData("min 0", 3, -10, 0)]
    [InlineData("min 2", 3, -10, 2)]
    [InlineData("min 2", 3, 200, 203)]
    [InlineData("both", 40, 80, 100)]
    [InlineData("both", 40, -80, 0)]
    public void A_locked_stat_stays_within_its_bounds_and_comes_back(string bounds, float current, float change, float expected)
    {
        _health.SetValue(Modified, current);
        IStat locker = bounds.Split(' ') switch
        {
            ["max"] => new MaxStatLockerDecorator(_health),
            ["min", var least] => new MinStatLockerDecorator(_health, float.Parse(least)),
            _ => new MaxAndMinStatLockerDecorator(_health),
        };
        var modifier = Add(change, Modified);
        locker.AddModifier(modifier);
        Assert.Equal(expected, locker.GetCurrentValue());
        // What is taken back is the part that took effect, not the amount asked for: 70 + 50 stops
        // at 100, and deleting returns to 70 rather than 50.
        locker.DeleteModifier(modifier);
        Assert.Equal(current, locker.GetCurrentValue());
    }

    [Fact]
    public void A_lock_measures_factors_by_the_current_value_and_lets_percentages_pass()
    {
        _health.SetValue(Modified, 40);
        var locker = new MaxAndMinStatLockerDecorator(_health);
        // Although the modifier names Equipped, the lock applies it to the current value: 40 - 2 *
        // 40 is below zero and stops at 0, while the base stays 100.
        locker.AddModifier(new MultiplyStatModifier(HP, "", -2, false, Equipped));
        Assert.Equal((100, 100, 0), Health);
        locker.AddModifier(new PercentageStatModifier(HP, "", 150, false));
        Assert.Equal((100, 100, 150), Health);
    }

    private static AddStatModifier Add(float value, EStatValueType layer, bool isPermanent = false) => new(HP, "", value, isPermanent, layer);
}
