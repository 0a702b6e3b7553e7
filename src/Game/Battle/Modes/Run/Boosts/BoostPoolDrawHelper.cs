/*
 * Picks up to NumberToDraw boosts from the pool given at construction. CreateDraw filters the pool
 * into _drawableBoosts, queues candidate lists for forced boosts and for pity timers that are due,
 * then calls DrawNext until enough are drawn or nothing drawable is left. Each DrawNext uses up
 * one queued list, forced before pity, and falls back on all drawables once both queues are empty.
 * Nearly all fields hold the state of the draw in progress, so two calls must not overlap on one
 * instance.
 */
using Game.Floor;
using Proto;
using Proto.GameData.Boosts;

namespace Game.Battle;

/// Draws what a run offers: forced boosts first, then those that are overdue, then by chance; never two variants of one boost.
public sealed partial class BoostPoolDrawHelper(List<BoostInstance> boostPool)
{
    /// The lists from which one forced boost is taken: the first that isn't empty.
    private sealed class ForcedBoostPoolSet(IEnumerable<List<BoostInstance>> pools)
    {
        /// <summary>
        /// The queue runs through the pools at once, so a lazy query is evaluated here and not
        /// again on later passes. CleanBoostsOnOneDrawn later shortens these very lists.
        /// </summary>
        public readonly Queue<List<BoostInstance>> Pools = new(pools);
    }

    private readonly List<BoostInstance> _boostPool = boostPool;
    private readonly BoostComparer _boostComparer = new();
    private readonly EnemyTypeResolver _enemyTypeResolver = new();
    /// <summary>
    /// Reset leaves this set alone, so the ids gather over all draws of this helper.
    /// </summary>
    private readonly HashSet<ulong> _activatedBoostIds = [];

    // Of the draw that goes on
    private readonly List<BoostInstance> _drawableBoosts = [], _draw = [];
    private readonly Dictionary<BoostInstance, bool> _boostsIncreaseHeroPowerLevel = [];
    private readonly Dictionary<BoostInstance, Rarity> _boostRarities = [];
    /// <summary>
    /// Runs parallel to the pool of the current pick: the index drawn from here is used on that
    /// pool.
    /// </summary>
    private readonly List<float> _probabilities = [];
    private readonly Queue<List<BoostInstance>> _activePityTimerPools = [];
    private readonly Queue<ForcedBoostPoolSet> _forcedBoostPools = [];
    private readonly List<Boost> _boosts = [];
    private readonly List<BoostDef> _boostDefs = [];

    private static Game.Floor.BoostTools Records => Rozaru.GameData.Get()!.BoostTools;

    /// `roomHeroes` and `enemyLayout`: who will be there, so that each offer affects somebody.
    public List<BoostInstance> CreateDraw(BoostSelection selection, IReadOnlyList<PlayerGo> players, IEnumerable<ActivatedBoostInstance> activatedBoosts,
        IEnumerable<BoostPityTimer> pityTimers, IEnumerable<ForcedBoost>? forcedBoosts, IEnumerable<CharacterHypothesis>? roomHeroes, EnemyLayout? enemyLayout,
        LevelGo levelGo)
    {
        Reset();
        // Set before the first pick, because CleanBoostsOnOneDrawn compares by this context.
        if (levelGo.GameMode is GameModePlacementRpg run) _boostComparer.SetContext(run.CurrentRoomIndex, run.NumRooms);
        foreach (var activated in activatedBoosts)
            foreach (var boost in Records.GetBoostsForBoostInstance(activated.Boost)) _activatedBoostIds.Add(boost.Header.Id);

        var heroes = roomHeroes?.ToList() ?? [];
        foreach (var instance in _boostPool)
            if (BoostCanBeDrawn(instance, _activatedBoostIds) && BoostTools.BoostInstanceIsValidAndPassesFilter(instance, selection.Filter, Records)
                && BoostWillAffectAnyTargets(instance, players, heroes, enemyLayout, levelGo))
                AddDrawable(instance);
        // Has to come after _drawableBoosts is filled, since FindForced searches only there. A
        // forced boost that failed the checks above is therefore not offered.
        foreach (var forced in forcedBoosts ?? []) _forcedBoostPools.Enqueue(new ForcedBoostPoolSet(forced.Entries.Select(FindForced)));
        foreach (var timer in pityTimers)
            if (timer.TryToGuaranteeBoostDraw) _activePityTimerPools.Enqueue(_drawableBoosts.FindAll(timer.PitiesBoostInstance));

        while (_draw.Count < selection.NumberToDraw && _drawableBoosts.Count > 0) DrawNext(selection);
        // Without this, forced and overdue boosts would stand first in the offer.
        Dice.Shuffle(_draw);
        // The caller needs a copy, as Reset empties _draw.
        var result = new List<BoostInstance>(_draw);
        Reset();
        return result;
    }

    private void Reset()
    {
        _drawableBoosts.Clear();
        _boostRarities.Clear();
        _boostsIncreaseHeroPowerLevel.Clear();
        _draw.Clear();
        _probabilities.Clear();
        _forcedBoostPools.Clear();
        _activePityTimerPools.Clear();
    }

    private void AddDrawable(BoostInstance instance)
    {
        _drawableBoosts.Add(instance);
        // Rarity and kind are looked up once here, because the weights are rebuilt for every pick.
        // Whatever gets into a candidate list must have passed through this method, or the lookups
        // by instance would throw.
        _boostRarities[instance] = BoostTools.GetBoostInstanceRarity(instance, Records);
        _boostsIncreaseHeroPowerLevel[instance] = BoostTools.BoostInstanceIncreasesSpecialAbilityLevel(instance, Records);
    }

    /// <summary>
    /// Returns a list of its own each time, empty if nothing fits, so that cleaning one list leaves
    /// the others as they are and an empty one lets the next entry take its place.
    /// </summary>
    private List<BoostInstance> FindForced(ForcedBoost.Types.Entry entry) => entry.BoostToForceCase switch
    {
        ForcedBoost.Types.Entry.BoostToForceOneofCase.BoostInstance => _drawableBoosts.Contains(entry.BoostInstance) ? [entry.BoostInstance] : [],
        ForcedBoost.Types.Entry.BoostToForceOneofCase.BoostFilter =>
            _drawableBoosts.FindAll(instance => BoostTools.BoostInstanceIsValidAndPassesFilter(instance, entry.BoostFilter, Records)),
        _ => [],
    };

    private void DrawNext(BoostSelection selection)
    {
        var pool = _drawableBoosts;
        // Gives null if every list of the set is empty or has been emptied by earlier picks.
        if (_forcedBoostPools.TryDequeue(out var forced)) pool = forced.Pools.FirstOrDefault(list => list.Count > 0);
        else if (_activePityTimerPools.TryDequeue(out var pitied)) pool = pitied;
        // The turn is spent without a pick, but the queued list is gone, so the loop in CreateDraw
        // still moves on and ends up at the plain drawables.
        if (pool is not { Count: > 0 }) return;

        RebuildDrawProbabilities(_probabilities, pool, selection);
        var drawn = pool[Dice.PickIndex(_probabilities)];
        _draw.Add(drawn);
        // The waiting lists are copies, so each must lose the drawn boost and its variants too, or
        // a later turn could offer them again.
        foreach (var set in _forcedBoostPools)
            foreach (var list in set.Pools) CleanBoostsOnOneDrawn(list, drawn);
        foreach (var list in _activePityTimerPools) CleanBoostsOnOneDrawn(list, drawn);
        CleanBoostsOnOneDrawn(_drawableBoosts, drawn);
    }

    /// First the kind of boost by its chance, then all of that kind alike.
    private void RebuildDrawProbabilities(List<float> probabilities, List<BoostInstance> candidates, BoostSelection selection)
    {
        // An ability upgrade counts only as such, whatever its rarity. Two plain commons, one
        // plain rare and one common upgrade give common 2, rare 1, epic 0 and upgrades 1.
        int upgrades = 0, common = 0, rare = 0, epic = 0;
        foreach (var instance in candidates)
            if (_boostsIncreaseHeroPowerLevel[instance]) upgrades++;
            else if (_boostRarities[instance] == Rarity.Common) common++;
            else if (_boostRarities[instance] == Rarity.Rare) rare++;
            else if (_boostRarities[instance] == Rarity.Epic) epic++;

        Rozaru.GameData.Get()!.BoostDrawProbabilitiesAssets.GetRaw((RawAssetId)selection.DrawProbabilitiesId, out var record);
        probabilities.Clear();
        // One weight per candidate in the same order, as DrawNext relies on equal indexes.
        foreach (var instance in candidates)
            probabilities.Add(Records.GetBoostDrawProbability(record, _boostRarities[instance], _boostsIncreaseHeroPowerLevel[instance], common, rare,
                epic, upgrades));
    }

    /// True if anything went: what was drawn, and whatever can be compared with it.
    private bool CleanBoostsOnOneDrawn(List<BoostInstance> list, BoostInstance drawn) =>
        list.RemoveAll(instance => instance.Equals(drawn) || _boostComparer.CompareBoostInstances(instance, drawn) != BoostComparer.ComparisonResult.Mixed) > 0;

    /// Grades of one boost come in their order.
    private bool BoostCanBeDrawn(BoostInstance instance, HashSet<ulong> activatedBoostIds)
    {
        // Every boost of the instance must pass, so one blocked half bars a pair. In a chain A, B,
        // C with only A activated, B may come, C may not because B is missing, and A may come
        // again; once B is activated, A is barred.
        Records.GetBoostsForBoostInstance(instance, _boosts);
        foreach (var boost in _boosts)
        {
            if (!Records.GetChainForBoost(boost, out var chain, out int index)) continue;
            if (index > 0 && !activatedBoostIds.Contains(chain.BoostIds[index - 1])) return false;
            for (int i = index + 1; i < chain.BoostIds.Count; i++)
                if (activatedBoostIds.Contains(chain.BoostIds[i])) return false;
        }
        return true;
    }

    private bool BoostWillAffectAnyTargets(BoostInstance instance, IReadOnlyList<PlayerGo> players, List<CharacterHypothesis> roomHeroes,
        EnemyLayout? enemyLayout, LevelGo level)
    {
        // Overwrites the shared lists _boosts and _boostDefs, which BoostCanBeDrawn has finished
        // with by then.
        BoostTools.GetBoostDefsForBoostInstance(instance, Records, _boosts, _boostDefs);
        foreach (var player in players)
            foreach (var def in _boostDefs)
            {
                if (def.Effect is not { } effect) continue;
                // A passive owned by the player needs no character, so it is tested before the
                // target filter. Heroes must pass the filter and gain something from the effect,
                // while for enemies the filter alone decides.
                if (BoostTools.BoostHasEffectOnPlayer(effect, player)) return true;
                foreach (var hero in roomHeroes)
                    if (BoostTools.CharacterPassesBoostTargetFilter(hero, def.Target, player.Team, level) && BoostTools.BoostHasEffectOnCharacter(effect, hero))
                        return true;
                foreach (var enemy in enemyLayout?.Entries ?? [])
                    if (BoostTools.CharacterPassesBoostTargetFilter(enemy, _enemyTypeResolver, CombatMaths.TeamId.Enemies, def.Target, player.Team, level))
                        return true;
            }
        return false;
    }
}
