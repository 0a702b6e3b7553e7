/*
 * Registers the passives of characters and players by what triggers them, with their values worked
 * out for their level. The constructor subscribes to the scene's events for healing, damage, side
 * effects and revival. Both public AddBonus methods build an entry for their kind of owner and
 * hand it to the private one, which fills in the level's values and puts it into the list of its
 * trigger. RemoveBonus goes back to that list and takes out one entry with the same passive and
 * owner. A change puts a new array into the slot, so a loop over the old one goes on undisturbed.
 */
using static Game.Battle.CombatMaths;
using static Game.Battle.PassiveDef;
using PassiveTrigger = Game.Battle.PassiveDef.TriggerType;

namespace Game.Battle;

/// Runs the passives of characters and players: waits for what triggers them, and lets them act.
public sealed partial class PassiveBonuses
{
    /// <summary>
    /// Serves as the size of the table that EntriesFor indexes with the enum's value. That fits as
    /// long as the values run from 0 without gaps; a value at or above the count would be out of
    /// range.
    /// </summary>
    private static readonly int TriggerTypes = Enum.GetValues<PassiveTrigger>().Length;

    private readonly PassiveEntry[][] _passiveEntries =
        new PassiveEntry[TriggerTypes][];       // by trigger; lists are replaced, never changed: effects bring new passives
    /// <summary>
    /// The time is part of the key: entries of one passive with the same cooldown time share a
    /// timer, while a level with another time gets its own.
    /// </summary>
    private readonly Dictionary<(PassiveDef, float), PassiveCooldown> _perPassiveCooldowns = [];
    private readonly ServerLevelScene _scene;
    private int _passivesTriggered;
    private readonly List<CharacterGo> _reusableCharacters = [];

    public PassiveBonuses(ServerLevelScene scene)
    {
        _scene = scene;
        // Puts one and the same empty array into the slots, which works because arrays are never
        // written in place. Left null, a slot would make the first AddBonus for its trigger throw.
        Array.Fill(_passiveEntries, []);
        scene.GameplayEvents.AddOnHealed(OnCharacterHealed);
        scene.GameplayEvents.AddOnTakeDamage(OnCharacterTakeDamage);
        scene.GameplayEvents.AddOnSideEffectStart(OnSideEffectStartHandler);
        scene.GameplayEvents.AddOnCharacterRevived(OnCharacterRevived);
    }

    private PassiveEntry[] EntriesFor(PassiveTrigger trigger) => _passiveEntries[(int)trigger];

    public void AddBonus(CharacterGo owner, PassiveDef def, int passiveLevel, BoostDef? fromBoost)
    {
        // Decided once, when the passive is added. Nothing is registered for a character that
        // isn't the leader, so a later RemoveBonus finds no entry and logs its warning.
        if (def.EnableWhen == EnableType.Leader && !owner.IsLeader) return;
        AddBonus(new PassiveEntry(def, owner, owner.GetOwningPlayer())
        {
            OwnerTeam = owner.Team, OwnerLevel = owner.Level, OwnerStarRank = owner.StarRank, TriggeredFromBoost = fromBoost,
        }, passiveLevel);
    }

    /// <summary>
    /// A null Owner marks the entry as the player's. Level and star rank are averages over the
    /// controlled characters at this moment, and stay as they are in the entry.
    /// </summary>
    public void AddBonus(PlayerGo ownerPlayer, PassiveDef def, int passiveLevel, BoostDef? fromBoost)
    {
        var characters = ownerPlayer.ControlledCharacters;
        AddBonus(new PassiveEntry(def, null, ownerPlayer)
        {
            OwnerTeam = ownerPlayer.Team, OwnerLevel = characters.GetAverageLevel(), OwnerStarRank = characters.GetAverageStarRank(),
            TriggeredFromBoost = fromBoost,
        }, passiveLevel);
    }

    private void AddBonus(PassiveEntry entry, int passiveLevel)
    {
        var def = entry.Def;
        if (def.Effect == PassiveDef.EffectType.OverrideSpecialAbility) return;        // the character does that itself

        // Levels count from 1, the index from 0: level 3 gives 2, while levels 1 and 0 both give
        // 0.
        entry.EffectPowerIndex = Math.Max(passiveLevel - 1, 0);
        entry.TriggerChance = ForLevel(def.TriggerChances, passiveLevel);
        entry.ContinuousTriggerTickTime = ForLevel(def.ContinuousTriggerTickTimes, passiveLevel);
        entry.TriggerStock = ForLevel(def.TriggerCounts, passiveLevel);
        entry.TriggerEveryCount = ForLevel(def.TriggerEveryCounts, passiveLevel);
        entry.TriggerSameTargetCount = ForLevel(def.TriggerSameTargetHitCounts, passiveLevel);
        entry.TriggerValue = ForLevel(def.TriggerValues, passiveLevel);
        entry.PowerDef = ForLevel(def.PowerDefs, passiveLevel);
        entry.StatBonus = ForLevel(def.StatBonuses, passiveLevel);
        entry.CooldownTimer = FindCooldown(def, ForLevel(def.TriggerCooldowns, passiveLevel));
        // Each list is folded into one mask, so that [A, B] becomes A | B. A null list leaves the
        // mask at its default.
        foreach (var tags in def.TriggerPowerTagsRequired ?? []) entry.TriggerPowerTagsRequired |= tags;
        foreach (var tags in def.TriggerPowerTagsForbidden ?? []) entry.TriggerPowerTagsForbidden |= tags;
        foreach (var id in def.DebuffTypes ?? []) entry.DebuffType |= id;
        foreach (var id in def.BuffTypes ?? []) entry.BuffType |= id;
        foreach (var team in def.SourceTeamMask ?? []) entry.SourceTeamMask |= team;
        // No team named means no restriction. Without this line the mask would stay at its default
        // instead of covering everyone.
        if (def.SourceTeamMask is not { Length: > 0 }) entry.SourceTeamMask = TeamId.Everyone;
        // Copies ContinuousTriggerTickTime into the timer, so it has to come after that value is
        // set.
        entry.RestartTimer();
        // Adding is also when entries of vanished characters are dropped, though just for this
        // trigger. The new entry goes last, and an equal one that is already there stays beside
        // it.
        _passiveEntries[(int)def.Trigger] = [.. EntriesFor(def.Trigger).Where(IsStillWanted), entry];
    }

    /// Summons and enemies leave theirs behind.
    private static bool IsStillWanted(PassiveEntry entry) => entry.Owner is null || entry.Owner.Exists();

    /// <summary>
    /// Null stands for no cooldown. A PerCharacter passive gets a timer for this entry alone; other
    /// types look up the shared one and create it on first use.
    /// </summary>
    private PassiveCooldown? FindCooldown(PassiveDef def, float time)
    {
        if (time <= 0) return null;
        if (def.Cooldown == CooldownType.PerCharacter) return new PassiveCooldown(def.Cooldown, time);
        if (!_perPassiveCooldowns.TryGetValue((def, time), out var shared))
            _perPassiveCooldowns.Add((def, time), shared = new PassiveCooldown(def.Cooldown, time));
        return shared;
    }

    public void RemoveBonus(CharacterGo owner, PassiveDef def) => RemoveBonus(owner, def, entry => entry.Owner == owner);
    /// <summary>
    /// Entries of characters carry an OwnerPlayer too. Without the test for a null Owner, removing
    /// a player's passive could hit the same passive of one of the characters.
    /// </summary>
    public void RemoveBonus(PlayerGo ownerPlayer, PassiveDef def) =>
        RemoveBonus(ownerPlayer, def, entry => entry.Owner is null && entry.OwnerPlayer == ownerPlayer);

    /// <summary>
    /// Takes out the first match alone, so a passive added twice has to be removed twice. With the
    /// match at index 1, [a, b, c] becomes [a, c].
    /// </summary>
    private void RemoveBonus(NetworkBehaviour owner, PassiveDef def, Predicate<PassiveEntry> isOwned)
    {
        var entries = EntriesFor(def.Trigger);
        int index = Array.FindIndex(entries, entry => entry.Def == def && isOwned(entry));
        if (index >= 0) _passiveEntries[(int)def.Trigger] = [.. entries[..index], .. entries[(index + 1)..]];
        else Log.Characters?.ReportWarning($"Tried to remove passive '{def.Id}' from '{owner.SyncedObjectId}' but it's not registered in PassiveBonuses");
    }
}
