/*
 * Keeps the activated boosts and works out from them what each character and player gets.
 * ActivateBoost records a pick, GetCurrentlyActiveBoosts derives which are still running, and
 * ApplyBoosts or Refresh carries them out. Ability levels are added to the present value, so
 * ResetBoosts must come before another round: Refresh does that itself for its one character,
 * while ApplyBoosts leaves it to the caller.
 */
using Proto;
using Proto.GameData.Boosts;
using static Game.Battle.Combat;
using PowerTags = Game.Battle.Combat.PowerTags;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// Puts the picked boosts into force before each battle: what changes the battle on the server, passives and ability levels on both sides.
public sealed partial class PlacementRpgBoosts
{
    internal void ActivateBoost(BoostInstance boost, PlayerGo activatedBy)
    {
        // The context stored with the offer is preferred, as it shows the heroes as they were
        // then; a boost that wasn't offered gets one made now.
        if (!_contextsOfBoostsForSelection.TryGetValue(boost, out var context)) context = BoostSelectionContext.Generate(_levelGo, boost);
        // The number of completed rooms stored here is where the boost's duration starts to count.
        _activatedBoosts.Add(new ActivatedBoostInstance(boost, _currentRoomsCompletedOnBoostSelection, activatedBy.SyncedObjectId, activatedBy.Team, context));
        _syncActivatedBoosts = true;
    }

    public List<ActiveBoostStatus> GetCurrentlyActiveBoosts(int numRoomsCompleted)
    {
        var active = new List<ActiveBoostStatus>();
        if (BoostsTemporarilyDisabled) return active;
        // The order of activation matters, because AddIfActive removes an earlier grade only if it
        // is already in the list.
        foreach (var activated in _activatedBoosts)
            foreach (var boost in Records.GetBoostsForBoostInstance(activated.Boost)) AddIfActive(active, activated, boost, numRoomsCompleted);
        return active;
    }

    /// <summary>
    /// Each grade removes only the one directly before it, so A, B and C activated in turn leave
    /// just C. A grade that has run out returns early and removes nothing, so the one before it
    /// stays in force if it still lasts.
    /// </summary>
    private static void AddIfActive(List<ActiveBoostStatus> active, ActivatedBoostInstance activated, Boost boost, int numRoomsCompleted)
    {
        if (BoostTools.GetBoostDefForBoost(boost) is not { } def) return;
        // A duration of 3 taken after 2 completed rooms leaves 3 at room count 2 and 1 at 4, and
        // ends at 5. For a boost without end, remaining is 0 and means nothing.
        int remaining = def.Duration == 0 ? 0 : def.Duration + activated.RoomsCompletedWhenActivated - numRoomsCompleted;
        if (def.Duration != 0 && remaining < 1) return;
        active.Add(new ActiveBoostStatus(boost, def, remaining, activated.ActivatedByPlayer, activated.ActivatedByTeam, activated));

        // A grade replaces the one before.
        if (Records.GetChainForBoost(boost, out var chain, out int index) && index > 0)
            active.RemoveAll(status => status.Boost.Header.Id == chain.BoostIds[index - 1]);
    }

    public void ApplyBoosts(IEnumerable<CharacterGo> characters, int numRoomsCompleted)
    {
        if (BoostsTemporarilyDisabled) return;
        foreach (var status in GetCurrentlyActiveBoosts(numRoomsCompleted))
        {
            // The characters are gone through once per boost and once more at the end, so the
            // sequence must allow repeated passes.
            foreach (var character in characters) ApplyBoost(status, character, numRoomsCompleted);
            // The player who picked the boost may no longer be there; his characters' share
            // doesn't depend on it.
            if (_levelGo.FindSyncedObjectWithId<PlayerGo>(status.ActivatedByPlayer) is { } player && player.Exists()) ApplyPlayerBoost(player, status.BoostDef);
            // Marked only after the last character, since ApplyBoost asks the status whether it
            // was applied before and must get the same answer for each of them.
            status.OnApplied(numRoomsCompleted);
        }
        // Once at the end, when all changes of the ability level have been added up.
        foreach (var character in characters) character.RebuildSpecialAbility();
    }

    private void ApplyBoost(ActiveBoostStatus status, CharacterGo character, int numRoomsCompleted)
    {
        // Measured against the team stored at activation, so the boost keeps its side even if the
        // player is gone.
        if (BoostTools.CharacterPassesBoostTargetFilter(character.Def, character.Team, status.BoostDef.Target, status.ActivatedByTeam, _levelGo))
            ApplyCharacterBoost(character, status.BoostDef, status.ActivatedByPlayer, status.ActivatedByTeam,
                status.HasBeenAppliedAtRoom(numRoomsCompleted), status.HasBeenAppliedOnAnyRoom());
    }

    /// For one who comes into a battle under way.
    public void Refresh(CharacterGo character, int numRoomsCompleted)
    {
        // Otherwise ability levels that he already has from boosts would be counted twice.
        ResetBoosts(character);
        // The statuses aren't marked as applied here, and boosts of players are left alone, as
        // only one character is concerned.
        foreach (var status in GetCurrentlyActiveBoosts(numRoomsCompleted)) ApplyBoost(status, character, numRoomsCompleted);
        character.RebuildSpecialAbility();
    }

    public void ApplyCharacterBoost(CharacterGo character, BoostDef boostDef, SyncedObjectId activatedBy, TeamId activatedByTeam, bool alreadyAppliedOnThisRoom,
        bool alreadyAppliedOnAnyRoom)
    {
        if (BoostsTemporarilyDisabled || boostDef.Effect is not { } effect) return;
        // Stat bonuses, powers and spells are guarded by IsServer and do nothing on a client,
        // while passives and ability levels take effect on both sides.
        switch (effect.Type)
        {
            case BoostEffect.ApplyStatBonus when _levelGo.IsServer && effect.StatBonus is { } bonus:
                character.ApplyBoostStatBonus(bonus, !alreadyAppliedOnAnyRoom, false, true, true); break;
            case BoostEffect.ApplyPower when _levelGo.IsServer && effect.Power is { } power:
                ApplyPower(character, power, activatedByTeam, alreadyAppliedOnThisRoom); break;
            case BoostEffect.ApplyPassiveAbility when effect.Passive is { OwnedBy: PassiveDef.OwnershipType.Character } passive:
                character.AssignTempPassive(passive, 1, boostDef); break;
            // Each call adds again: from level 2, an increase of 1 gives 3, and a second call 4.
            case BoostEffect.IncreaseSpecialAbilityLevel: character.Blackboard.SpecialAbilityLevel += effect.SpecialAbilityLevelIncrease; break;
            case BoostEffect.CastSpell when _levelGo.IsServer && _levelGo.FindSyncedObjectWithId<PlayerGo>(activatedBy) is { } player && player.Exists():
                _levelGo.ServerLevelScene!.SpawnSpellEffect(player, effect.SpellId, AimResult.Create(character, CatchArea.None),
                    Game.Client.SpellVfxHandlerInstanceId.NONE, [character.SyncedObjectId], 0, 1, 0, CombatMaths.FollowType.None);
                break;
        }
    }

    /// A room that is played again neither heals nor charges a second time.
    private void ApplyPower(CharacterGo character, PowerDef power, TeamId team, bool isRepeated) =>
        _levelGo.ServerLevelScene!.Combat.ResolvePower(new ResolvePowerParcel(isRepeated
            ? PowerEffects.Everything & ~PowerEffects.AffectsRoomCarryOverState : PowerEffects.Everything)
        {
            IgnoreCombatDisabled = true, Target = character, Attacker = character, Aim = AimResult.Create(character, CatchArea.None), Power = power,
            PowerTags = PowerTags.Boost, AttackerLevel = 1, AttackerTeam = team,
        });

    public void ApplyPlayerBoost(PlayerGo player, BoostDef boostDef, bool alreadyAppliedOnThisRoom = false, bool alreadyAppliedOnAnyRoom = false)
    {
        if (BoostsTemporarilyDisabled) return;
        // Takes only passives owned by the player; ApplyCharacterBoost takes those owned by a
        // character, so no passive is given twice.
        if (boostDef.Effect is { Type: BoostEffect.ApplyPassiveAbility, Passive: { OwnedBy: PassiveDef.OwnershipType.Player } passive })
            player.AssignTempPassive(passive, 1, boostDef);
    }

    public void ResetBoosts(IEnumerable<CharacterGo> characters)
    {
        foreach (var character in characters) ResetBoosts(character);
        // Goes over all players of the level, whichever characters were passed in.
        foreach (var player in _levelGo.LevelScene.Registry.AllPlayers) player.RemoveTempPassives();
    }

    private void ResetBoosts(CharacterGo character)
    {
        // Back to what the hero has learnt himself, which drops every level that came from boosts.
        character.Blackboard.SpecialAbilityLevel = character.Blackboard.LearntSpecialAbilityLevel;
        character.SideEffectComponent.ClearAllSideEffects("Applying current boosts");
        character.RemoveTempPassives();
        // Only the server hands out these bonuses, so only it takes them back.
        if (_levelGo.IsServer) character.RemoveBoostStatBonuses(true, true);
        // Comes last so that the ability is built from the level restored above.
        character.RebuildSpecialAbility();
    }
}
