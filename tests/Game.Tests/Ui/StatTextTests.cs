/*
 * Checks the texts built from the numbers of abilities, attacks, spells, passives and bonuses, and
 * how times and large numbers are written per language. The constructor selects the first locale
 * and starts collecting console messages other than Info; Dispose stops that and ends the battle.
 * Tests either look for text in the finished output or ask it for one kind of stat, and some also
 * check what was collected.
 */
using Battles;
using Engine;
using Game.Battle;
using Game.Client;
using Game.Ui;
using Proto;
using StatBonusDef = Game.Battle.StatBonusDef;
using StatType = Game.Client.StatsOutputTools.StatsOutputData.StatType;

/// What the game says about heroes, spells and passives, with its real cast and texts.
[Collection("Player")]
public sealed class StatTextTests : IDisposable
{
    private readonly Battle _anyBattle = Battle.With(Fighter.Hero(CharacterTypeId.PellixGenericWizard, 3, 2));
    private readonly List<string> _complaints = [];

    public StatTextTests()
    {
        Texts.Selected = Texts.Locales[0];
        // The console event is static, so Dispose must unsubscribe or it would go on calling
        // finished tests.
        EngineConsole.Written += Listen;
    }

    private void Listen(string text, string stack, ConsoleKind kind)
    {
        if (kind != ConsoleKind.Info) _complaints.Add(text);
    }

    public void Dispose()
    {
        EngineConsole.Written -= Listen;
        _anyBattle.Dispose();
    }

    [Fact]
    public void Everything_that_players_use_can_be_described()
    {
        var cast = NewCharacterAssets.Instance!;
        var texts = new List<string>();
        foreach (var asset in cast.AllCharacterAssets)
        {
            // Abilities and regular attacks are both optional, so a character adds two texts, one
            // or none.
            if (asset.Def.SpecialAbility is { } ability)
                texts.Add(StatsOutputTools.CreateStatsOutput(ability, asset.Def, 7, 5, 2, StatBonusDef.Empty, true).ToString());
            if (asset.Def.RegularAttack is not null)
                texts.Add(StatsOutputTools.CreateStatsOutput(asset.Def, NewCharacterAssets.CharacterTypeIdConverter(asset.Def.CharTypeId), 5, null).ToString());
        }
        foreach (var spell in cast.AllSpellAssets) texts.Add(StatsOutputTools.CreateStatsOutput(spell.Def, 5, 5, 1, null, null).ToString());
        foreach (var passive in cast.PassiveIdToDefMap.Values)
            foreach (var bonus in passive.StatBonuses ?? []) texts.Add(StatsOutputTools.CreateString(bonus));

        Nothing.IsWrong(_complaints);
        // A brace left in a text means that a placeholder was not filled in.
        Assert.All(texts, text => Assert.DoesNotContain("{", text));
        // The check above also passes on an empty list; this one makes sure that real texts were
        // made.
        Assert.Contains(texts, text => text.Contains("Damage "));
    }

    /// <summary>
    /// Parts that are zero are dropped: 7200 seconds are 2h without minutes, and 90 are a minute
    /// and 30 seconds. The second locale puts no-break spaces between number and unit, which look
    /// like ordinary ones in a failure message.
    /// </summary>
    [Theory]
    [InlineData(0, 7200, "2h")]
    [InlineData(0, 5400, "1h 30m")]
    [InlineData(1, 7200, "2\u00a0h")]
    [InlineData(1, 600, "10\u00a0min")]
    [InlineData(1, 90, "1\u00a0min 30\u00a0s")]
    public void Times_that_come_out_even_are_short_in_every_language(int language, long seconds, string expected)
    {
        Texts.Selected = Texts.Locales[language];
        Assert.Equal(expected, Game.Meta.HomeBaseTexts.TimeOf(seconds));
        // The selection is static, so the first locale is put back for tests that do not select
        // one themselves.
        Texts.Selected = Texts.Locales[0];
    }

    /// <summary>
    /// 84,600 / 1000 is 84.6, and the format allows one decimal at most; only the decimal mark
    /// differs.
    /// </summary>
    [Theory]
    [InlineData(0, "84.6k")]
    [InlineData(1, "84,6k")]
    public void Shortened_numbers_have_the_mark_of_their_language(int language, string expected)
    {
        Texts.Selected = Texts.Locales[language];
        Assert.Equal(expected, ShortScaleFormatting.IntToShortScaleFormattedString(84_600, "0.#", 10));
        Texts.Selected = Texts.Locales[0];
    }

    [Fact]
    public void Bonuses_show_what_they_add_and_what_the_next_step_adds()
    {
        // Shares become percentages, so 0.1 reads +10%, and the next step's 0.05 is kept apart as
        // the benefit. Both armour values fall under one stat, where the lookup returns the first.
        var bonus = new StatBonusDef { DamagePercent = 0.1f, SummonLevelAddAbs = -1, ArmorPercent = 0.2f, ArmorAbs = 5 };
        var list = StatsOutputTools.CreateStatsOutput(bonus, new StatBonusDef { DamagePercent = 0.05f });
        Assert.Equal("+10%", list.GetValueString(StatType.Damage));
        Assert.Equal("+5%", list.GetStatPair(StatType.Damage)!.BenefitValue.GetLocalizedString());
        Assert.Equal("+20%", list.GetValueString(StatType.Armor));      // the first of two
        // The plus is put before the number whatever its sign.
        Assert.Equal("+-1", list.GetValueString(StatType.SummonLevel));
        Assert.Empty(StatsOutputTools.CreateStatsOutput(new StatBonusDef(), null).StatValues);
        // Exactly one message other than Info is expected from all of the above.
        Assert.Single(_complaints);
    }

    [Fact]
    public void An_upgrade_names_only_what_changes()
    {
        var old = new PowerDef { BaseDamage = 10, SideEffectId = Game.Battle.CombatMaths.SideEffectId.Stunned, SideEffectTimer = 1 };
        // Compared with itself, a power has no change and so no entry.
        Assert.Empty(StatsOutputTools.CreateStatsOutput(old, old, 5).StatValues);
        var better = new PowerDef { BaseDamage = 15, Healing = 3, SideEffectId = Game.Battle.CombatMaths.SideEffectId.Frozen, SideEffectTimer = 2 };
        var list = StatsOutputTools.CreateStatsOutput(old, better, 5);
        // Damage from 10 to 15 is +50%, while healing starts at zero, where no percentage exists,
        // and shows the plain +3. A changed side effect is listed with the old one first, under
        // the kind None.
        Assert.Equal(("+50%", "+3", "Stunned for 1 s, Frozen for 2 s"),
            (list.GetValueString(StatType.Damage), list.GetValueString(StatType.Healing), list.GetValueString(StatType.None)));
    }

    [Fact]
    public void The_gain_of_an_upgrade_is_said_in_its_own_words()
    {
        StatsOutputTools.StatsOutputData At(float seconds) =>
            StatsOutputTools.CreateStatsOutput(new PowerDef { SideEffectId = Game.Battle.CombatMaths.SideEffectId.Stunned, SideEffectTimer = seconds }, 5, 5, 1,
                true, false, null);
        var list = At(1);
        // The benefit is the other value less this one: 1.5 - 1 = 0.5 seconds.
        list.SetBenefitsFromDiff(At(1.5f));
        Assert.Equal("0.5 s", list.GetStatPair(StatType.SideEffect)!.BenefitValue.GetLocalizedString());
        // A second comparison replaces the first, and an equal value leaves no benefit at all.
        list.SetBenefitsFromDiff(At(1));
        Assert.False(list.GetStatPair(StatType.SideEffect)!.BenefitValue.HasValue());
    }
}
