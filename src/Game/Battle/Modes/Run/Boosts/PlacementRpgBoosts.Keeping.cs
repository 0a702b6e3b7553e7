/*
 * Carries the boosts of a run over to a later battle, through a stream that Keep writes and GoOn
 * reads in the same order: active boosts, fulfilled selections, open offers. The open offers
 * travel as forced boosts, which are handed to the draw of a selection with an equal key.
 * CountActivation serves both restoring and picking, so that limits on a boost hold across
 * battles. AddStatBonuses gives a living hero the stat bonuses of the active boosts that target
 * it.
 */
using Game.Floor;
using Proto;

namespace Game.Battle;

/// What was picked and what is on offer outlives the program: who starts again doesn't draw anew.
public sealed partial class PlacementRpgBoosts
{
    public void Keep(TypedBinaryWriter writer)
    {
        PackActivated(writer);
        writer.WriteInt(_boostSelectionsFulfilled.Count);
        foreach (var (selection, roomsCompleted) in _boostSelectionsFulfilled)
        {
            writer.WriteULong(selection.Header.Id);
            writer.WriteInt(roomsCompleted);
        }
        // The query is lazy, and the count has to be written before the offers, so the list is
        // made first.
        var offers = GetForcedBoostsToRecreateCurrentBoostSelection().ToList();
        writer.WriteInt(offers.Count);
        foreach (var offer in offers) writer.WriteProtoObject(offer);
    }

    /// <summary>
    /// Appends to the lists without clearing them, so it expects a component that has restored
    /// nothing yet.
    /// </summary>
    public void GoOn(TypedBinaryReader reader, PlayerGo player)
    {
        UnpackActivated(reader);
        for (int i = 0; i < _activatedBoosts.Count; i++)
        {
            _activatedBoosts[i] = _activatedBoosts[i].TakeOver(player.SyncedObjectId, BoostSelectionContext.Generate(_levelGo, _activatedBoosts[i].Boost));
            // The counts aren't in the stream. They are rebuilt here from the active boosts, which
            // also thins the pool.
            CountActivation(_activatedBoosts[i].Boost);
        }
        _syncActivatedBoosts = true;
        for (int count = reader.ReadCount(); count > 0; count--)
        {
            var (id, roomsCompleted) = ((RawAssetId)reader.ReadULong(), reader.ReadInt());
            // Both values are read before the lookup, so a selection that the game data doesn't
            // have is dropped without shifting what follows.
            if (Rozaru.GameData.Get()!.BoostSelectionAssets.GetRaw(id, out var selection)) _boostSelectionsFulfilled.Add((selection, roomsCompleted));
        }
        for (int count = reader.ReadCount(); count > 0; count--) _forcedBoosts.Add(reader.ReadProtoObject<ForcedBoost>());
    }

    /// Heroes have them from the last fight on, and so wear their armour while they take their places.
    public void AddStatBonuses(CharacterGo hero, int numRoomsCompleted)
    {
        if (hero.IsDead()) return;
        foreach (var status in GetCurrentlyActiveBoosts(numRoomsCompleted))
            if (status.BoostDef is { Effect: { Type: BoostEffect.ApplyStatBonus, StatBonus: { } bonus } } def
                && BoostTools.CharacterPassesBoostTargetFilter(hero.Def, hero.Team, def.Target, status.ActivatedByTeam, _levelGo))
                hero.ApplyBoostStatBonus(bonus, false, false, true, true);
    }

    /// Some come only so often.
    private void CountActivation(BoostInstance boost)
    {
        // A boost with a limit of 2 has count 1 after the first pick and stays. The second pick
        // makes it 2, and RemoveAll takes out the pool entries that contain it.
        foreach (var record in Records.GetBoostsForBoostInstance(boost)) _boostActivationCounts[record] = _boostActivationCounts.GetValueOrDefault(record) + 1;
        _remainingPool.RemoveAll(BoostInstanceShouldBeRemovedFromPool);
    }

    /// Given to a later battle, these make it offer the same, or else something alike.
    public IEnumerable<ForcedBoost> GetForcedBoostsToRecreateCurrentBoostSelection()
    {
        foreach (var instance in _currentBoostDraw)
        {
            BoostInstanceFilter Like(BoostFilter filter) => new() { TypesAllowed = { Records.GetBoostInstanceType(instance) }, Filter = filter };
            var rarity = BoostTools.GetBoostInstanceRarity(instance, Records);
            // The entries go from narrow to wide: this very boost, then the same type, effect and
            // rarity, then only type and rarity.
            yield return new ForcedBoost
            {
                BoostSelectionKey = _currentBoostSelectionKey,
                Entries =
                {
                    new ForcedBoost.Types.Entry { BoostInstance = instance },
                    new ForcedBoost.Types.Entry { BoostFilter = Like(new BoostFilter { EffectsAllowed = { BoostTools.GetBoostInstanceEffect(instance,
                        Records) }, RaritiesAllowed = { rarity } }) },
                    new ForcedBoost.Types.Entry { BoostFilter = Like(new BoostFilter { RaritiesAllowed = { rarity } }) },
                },
            };
        }
    }
}
