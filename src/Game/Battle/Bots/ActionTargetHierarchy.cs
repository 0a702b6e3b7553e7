/*
 * Tests whether a character fits the target filters of a bot's personality. A filter passes if one
 * of its entries does, while within an entry every condition must hold: type, role, formation
 * slot, kind, health and team. The two hierarchies are handed out as they stand in the
 * personality, and callers bring one filter at a time to CharacterPassesBotAimFilter. The
 * converters turn battle and config enums into each other's terms for these checks.
 */
using Proto.Config;
using static Game.Battle.CombatMaths;
using FormationSlotType = Proto.Config.BotGameplayPersonality.Types.BotAimFilterEntry.Types.FormationSlotType;
using Filter = Proto.Config.BotGameplayPersonality.Types.BotAimFilter;
using FilterEntry = Proto.Config.BotGameplayPersonality.Types.BotAimFilterEntry;
using SchemaTeam = Proto.Config.BotGameplayPersonality.Types.BotAimFilterEntry.Types.TargetTeam;

namespace Game.Battle;

/// Whom a bot aims at first, and whom only for want of others.
public sealed class ActionTargetHierarchy(string id, BotGameplayPersonality personality, BotGameplay? config) : ActionPickerModuleBase(id)
{
    private readonly BotGameplay? _config = config;

    public IReadOnlyList<Filter> SpellHierarchy { get; } = personality.SpellTargetFilterHierarchy;
    public IReadOnlyList<Filter> HeroSpecialHierarchy { get; } = personality.HeroSpecialTargetFilterHierarchy;

    /// One entry suffices.
    public bool CharacterPassesBotAimFilter(CharacterGo character, Filter filter, PlayerGo player, TeamId referenceTeam)
    {
        foreach (var entry in filter.Entries)
            if (Passes(character, entry, player, referenceTeam)) return true;
        // A filter without entries ends here too, so it matches nobody.
        return false;
    }

    private bool Passes(CharacterGo character, FilterEntry entry, PlayerGo player, TeamId referenceTeam)
    {
        if (!IsListed(character.TypeId, entry.IncludedCharacters, entry.ExcludedCharacters)) return false;
        // The role lists count only for a character with a definition and a role other than 0.
        // Without one, even a list of included roles does not shut it out.
        if (World.GetHeroDef(character.TypeId) is { RoleType: not 0 and var role } && !IsListed(role, entry.IncludedRoles, entry.ExcludedRoles)) return false;
        // Likewise, a character with no formation, or with a slot that converts to Invalid, skips
        // the slot lists.
        if (character.Def.HeroFormation is { } formation && ConvertHeroFormationSlot(formation.SlotType) is not FormationSlotType.Invalid and var slot
            && !IsListed(slot, entry.IncludedFormationSlots, entry.ExcludedFormationSlots))
            return false;

        var mode = player.LevelScene.GameMode;
        bool isHero = IsTeamInMask(character.Team, TeamId.AllHeroes);
        bool isSpecial = mode.CharacterIsSpecialNpc(character) || _config?.SpecialNpcs.Contains(character.TypeId) == true;
        // Common means neither hero nor special, so an entry that demands both a hero and a common
        // NPC fits nobody.
        if (entry.MustBeHero && !isHero || entry.MustBeSpecialNpc && !isSpecial || entry.MustBeCommonNpc && (isHero || isSpecial)) return false;
        // Both bounds are inclusive: with 0 and 0.5, a health of 0.5 passes and 0.51 does not.
        // Being a negated test, it also turns away NaN.
        if (!(character.HealthNormalised >= entry.MinHealthFraction && character.HealthNormalised <= entry.MaxHealthFraction)) return false;
        // The team is relative to referenceTeam, not to the player, who only supplies the game
        // mode. 0 means no limit.
        return entry.TargetTeam == 0 || IsTeamInMask(character.Team, mode.GetTeamMaskFromFilter(referenceTeam, ConvertTargetTeam(entry.TargetTeam)));
    }

    /// <summary>
    /// An empty included list admits everything, and exclusion wins: with A and B included and B
    /// excluded, only A is listed.
    /// </summary>
    private static bool IsListed<T>(T value, IList<T> included, IList<T> excluded) =>
        (included.Count == 0 || included.Contains(value)) && !excluded.Contains(value);

    public static FormationSlotType ConvertHeroFormationSlot(Formations.SlotType slot) => slot switch
    {
        Formations.SlotType.Front => FormationSlotType.Front,
        Formations.SlotType.Middle => FormationSlotType.Middle,
        Formations.SlotType.Back => FormationSlotType.Back,
        _ => FormationSlotType.Invalid,
    };

    public static TargetTeam ConvertTargetTeam(SchemaTeam team) => team switch
    {
        SchemaTeam.OpponentTeam => TargetTeam.OpponentTeam,
        SchemaTeam.SameTeam => TargetTeam.SameTeam,
        SchemaTeam.HeroesOnSameTeam => TargetTeam.HeroesOnSameTeam,
        SchemaTeam.EnemiesOnSameTeam => TargetTeam.EnemiesOnSameTeam,
        _ => TargetTeam.Everyone,
    };
}
