/*
 * Builds the localized names, descriptions and trigger banners of boosts. A text that the
 * definition overrides goes first; otherwise it is derived from the boost's effect. The overloads
 * for a BoostInstance look up its definition, or both halves of a pair, and hand each to the
 * overload for a BoostDef. For boosts that raise a special ability, name and description both rest
 * on FindUpgrade, which gives a result only if exactly one character in the room is affected.
 */
using Game.Client;
using Game.Floor;
using Proto;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// What players read about boosts.
public static partial class BoostTools
{
    private const string SkillBoost = "raw:Skill Boost", Harm = "#C43A2E";

    /// `roomCharacters` and `level` tell which ability a boost improves, so that its text can name it.
    public static string GetBoostNameString(BoostDef boostDef, bool toUpper, IEnumerable<CharacterHypothesis>? roomCharacters, TeamId playerTeam,
        LevelGo? level)
    {
        if (!string.IsNullOrEmpty(boostDef.OverrideName)) return Resolve(boostDef.OverrideName, toUpper);
        // An effect whose payload or asset is missing matches no case above the last and gets an
        // empty name.
        return boostDef.Effect switch
        {
            { Type: BoostEffect.ApplyStatBonus, StatBonus: { } bonus } => OnOneLine(StatsOutputTools.CreateString(bonus), toUpper),
            { Type: BoostEffect.ApplyPower, Power: { } power } => OnOneLine(StatsOutputTools.CreateString(power, 1, 1, 1, false, false), toUpper),
            { Type: BoostEffect.ApplyPassiveAbility, Passive: { } passive } => Resolve(passive.LocalizedTitle, toUpper),
            { Type: BoostEffect.IncreaseSpecialAbilityLevel } =>
                Resolve(FindUpgrade(boostDef, roomCharacters, playerTeam, level)?.Step.NameText is { Length: > 0 } name ? name : SkillBoost, toUpper),
            { Type: BoostEffect.CastSpell, SpellId: var spell } when NewCharacterAssets.Instance?.GetSpellAsset(spell) is { } asset =>
                Resolve(asset.LocalizedName, toUpper),
            _ => "",
        };
    }

    /// <summary>
    /// Only overrides and special ability upgrades have a description; for other boosts it is
    /// empty.
    /// </summary>
    public static string GetBoostDescriptionString(BoostDef boostDef, IEnumerable<CharacterHypothesis>? roomCharacters, TeamId playerTeam, LevelGo? level)
    {
        if (!string.IsNullOrEmpty(boostDef.OverrideDescription)) return Resolve(boostDef.OverrideDescription, false);
        if (FindUpgrade(boostDef, roomCharacters, playerTeam, level) is not { Step: { DescriptionText.Length: > 0 } step, Hero: var hero }) return "";
        // The definition can't be null here, since FindUpgrade found the step in it. It also
        // supplies the numbers that are filled into the text.
        var change = LocalizedKey.FromFullId(step.DescriptionText, LocalizationEntries.LOC_METAGAME_TEXTS, hero.GetCharacterDef()!.NumbersOf(step))
            .GetLocalizedString();
        // With an asset the hero's name is put together with the change; without one the change
        // stands alone.
        return NewCharacterAssets.Instance?.GetCharacterAsset(hero.GetCharacterType(), false) is { } asset
            ? LocalizationEntries.UI_POWER_OF.GetLocalizedString([asset.LocalizedName.GetLocalizedString(), change]) : change;
    }

    public static string GetBoostNameString(BoostInstance instance, bool toUpper, IEnumerable<CharacterHypothesis>? roomCharacters, TeamId playerTeam,
        LevelGo? level, BoostAssetSet boostAssets) =>
        TextOf(instance, boostAssets, half => GetBoostNameString(half, toUpper, roomCharacters, playerTeam, level));

    public static string GetBoostDescriptionString(BoostInstance instance, IEnumerable<CharacterHypothesis>? roomCharacters, TeamId playerTeam,
        LevelGo? level, BoostAssetSet boostAssets) =>
        TextOf(instance, boostAssets, half => GetBoostDescriptionString(half, roomCharacters, playerTeam, level));

    /// A pair has those of both halves, and the one that does harm stands out.
    private static string TextOf(BoostInstance instance, BoostAssetSet boostAssets, Func<BoostDef, string> text)
    {
        // A single boost that has no definition gives an empty text.
        if (instance.PositiveNegativeBoostPair is not { } pair)
            return GetBoostDefForBoostAssetId(instance.BoostId, boostAssets) is { } def ? text(def) : "";
        // Both halves must be found: if either is missing the whole text is empty, not just its
        // half.
        return GetBoostDefForBoostAssetId(pair.PositiveBoostId, boostAssets) is { } good
            && GetBoostDefForBoostAssetId(pair.NegativeBoostId, boostAssets) is { } bad
            ? $"{text(good)}/<color={Harm}>{text(bad)}</color>" : "";
    }

    /// The banner when a boost goes off.
    public static string GetBoostTriggerString(BoostDef boostDef, IEnumerable<CharacterHypothesis>? roomCharacters, TeamId playerTeam, LevelGo? level)
    {
        // Without a trigger text of its own the banner falls back on the description, which may be
        // empty and then leaves a blank second line.
        string below = string.IsNullOrEmpty(boostDef.OverrideTriggerText)
            ? GetBoostDescriptionString(boostDef, roomCharacters, playerTeam, level) : Resolve(boostDef.OverrideTriggerText, false);
        return $"{GetBoostNameString(boostDef, true, roomCharacters, playerTeam, level)}\n<size=50%>{below}</size>";
    }

    /// The step of the one hero whose special ability the boost raises.
    private static (SpecialAbilityLevelDef Step, CharacterHypothesis Hero)? FindUpgrade(BoostDef boostDef, IEnumerable<CharacterHypothesis>? roomCharacters,
        TeamId playerTeam, LevelGo? level)
    {
        // Other effects have no step to find, and without the characters or the level the target
        // filter can't be asked.
        if (boostDef.Effect is not { Type: BoostEffect.IncreaseSpecialAbilityLevel } effect || roomCharacters is null || level is null) return null;
        // Two are enough to tell one hero from several, so the search stops there.
        var affected = roomCharacters.Where(character => CharacterPassesBoostTargetFilter(character, boostDef.Target, playerTeam, level)).Take(2).ToList();
        // With no hero or more than one, no single ability can be named: the name becomes the
        // general one and the description stays empty.
        if (affected is not [var hero] || hero.GetCharacterDef()?.SpecialAbilityUpgrades is not { Length: > 0 } steps) return null;
        // Levels count from 1 and steps from 0. A hero at level 1 with an increase of 1 gets index
        // 1, the second step. At level 3 of three steps, index 3 is cut to 2, so the last step is
        // shown.
        return (steps[Math.Clamp(hero.GetSpecialAbilityLevel() + effect.SpecialAbilityLevelIncrease - 1, 0, steps.Length - 1)], hero);
    }

    private static string OnOneLine(string stats, bool toUpper)
    {
        // Both line end characters split, and the empty piece between them is dropped, so "A\r\nB"
        // becomes "A B" with a single space.
        string line = string.Join(' ', stats.Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries));
        return toUpper ? line.ToUpper(Texts.Culture) : line;
    }

    /// <summary>
    /// Texts in definitions are full ids; the metagame table is passed along with each of them.
    /// </summary>
    private static string Resolve(string key, bool toUpper) => Resolve(LocalizedKey.FromFullId(key, LocalizationEntries.LOC_METAGAME_TEXTS), toUpper);
    private static string Resolve(LocalizedKey key, bool toUpper) => toUpper ? key.GetLocalizedStringUpper() : key.GetLocalizedString();
}
