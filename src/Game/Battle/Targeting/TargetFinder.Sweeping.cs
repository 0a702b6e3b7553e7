/*
 * Finds and ranks the targets of one character. Tick runs the clock and calls InstantTargetSweep
 * when it is due; LookForTargets then tries blindness, taunt, the squad's attack order and the
 * ranking of everyone nearby, and the first case that applies decides. Where the ranking comes out
 * empty, a recent attacker may fill in. The outcome is left in _targetHierarchy and
 * BestFoundTarget, and CurrentTarget is not set by the sweep. The two working lists are static and
 * shared between finders, so one sweep must end before another begins.
 */
using System.Runtime.InteropServices;
using static Game.Battle.CombatMaths;
using static Game.Battle.CharacterDef;

namespace Game.Battle;

/// Looks for targets, four times a second.
public sealed partial class TargetFinder
{
    /// <summary>
    /// False sorts before true, so those not booked to die come first whatever their priority; then
    /// the lower PriorityType value wins, then the smaller distance. An unbooked candidate at
    /// distance 9 beats a booked one at distance 1.
    /// </summary>
    private static readonly Comparison<TargetHierarchyEntry> ByRank = (a, b) =>
        a.BookedToDie != b.BookedToDie ? a.BookedToDie.CompareTo(b.BookedToDie)
        : a.PerceivedPriority != b.PerceivedPriority ? a.PerceivedPriority.CompareTo(b.PerceivedPriority)
        : a.Distance.CompareTo(b.Distance);

    public void Tick()
    {
        _character.AssertIsServer();
        _nextTargetSweep += Dt.Fixed;
        // A queued sweep has set the clock far above the interval, so it passes this test at the
        // next tick. Otherwise a current target whose priority has become None is dropped without
        // waiting for the sweep.
        if (_nextTargetSweep > SweepInterval) InstantTargetSweep();
        else if (CurrentTarget is { PriorityType: PriorityType.None }) LoseCurrentTarget("Target has None priority");

        UpdateDistanceMeasurer();
        // Going backwards keeps the remaining indices right after a removal.
        for (int i = _targetPrioritizationEntries.Count - 1; i >= 0; i--)
        {
            // The entries are structs, so the timer must be changed through a reference into the
            // list; the list's indexer would hand out a copy.
            ref var entry = ref CollectionsMarshal.AsSpan(_targetPrioritizationEntries)[i];
            entry.Timer -= Dt.Fixed;
            if (entry.ShouldRemove) _targetPrioritizationEntries.RemoveAt(i);
        }
    }

    public void InstantTargetSweep()
    {
        _character.AssertIsServer();
        // Starting the interval afresh also uses up a queued sweep.
        _nextTargetSweep = 0;
        LookForTargets();
    }

    /// <summary>
    /// Only moves the clock, so several requests before the next tick cost one sweep.
    /// </summary>
    public void QueueTargetSweep() => _nextTargetSweep = SweepAtNextTick;

    /// Seconds that the character has lived in unpaused battles.
    private float Now => _character.Timers?.GetTime(TimersComponent.TimerType.TimeAliveWithEvolutions) ?? 0;

    /// <summary>
    /// Does nothing for the circular shape or on the client. The x scale falls from 10 at the start
    /// to 2 after 5 seconds, and halfway, at 2.5 seconds, it is 6; the y scale stays 1.
    /// </summary>
    private void UpdateDistanceMeasurer()
    {
        if (_distanceMeasurer is not ScaledEuclideanCharacterMeasurer scaled || !_character.IsServer) return;
        scaled.SetScales(MathTools.RemapClamped(Now, 0, DISTANCE_MEASUREMENT_T_SECONDS, DISTANCE_MEASUREMENT_X_SCALE_AT_START,
            DISTANCE_MEASUREMENT_X_SCALE_AT_T), 1);
    }

    /// Where nothing is found, the last result stays.
    private void LookForTargets()
    {
        _reusablePossibleTargetList.Clear();
        _sweepMatches.Clear();
        // Without a regular attack there is nothing to aim with, so hierarchy and best target stay
        // as they were.
        if (_character.RegularAttack is not { } attack) return;

        // Blindness comes first, so it overrules even a taunt. The cheat blinds just the
        // characters whose team is in AllEnemies.
        if (_character.Blackboard.Blind
            || IsTeamInMask(_character.Team, TeamId.AllEnemies) && _character.LevelScene.Registry.HasCheat(CheatManagerGo.StateCheats.Blind))
            SetBest(null, "Blind");
        else if (_character.SideEffectComponent.HasSideEffect(SideEffectId.Taunted) && IsFit(_tauntTarget))
        {
            // Brains fight whomever they reach of the hierarchy, so nobody else may stand in it.
            _targetHierarchy.Clear();
            _targetHierarchy.Add(new TargetHierarchyEntry(_tauntTarget, 0, PriorityType.Normal, false));
            SetBest(_tauntTarget, "Taunted");
        }
        else if (!TakeAttackOrder(attack))
        {
            RankCandidates(attack);
            if (_targetHierarchy.Count > 0)
            {
                _targetHierarchy.Sort(ByRank);
                var best = _targetHierarchy[0];
                SetBest(best.Character, ReasonFor(best));
            }
            else if (IsFit(_lastAttacker) && Now - _lastAttackerAtTime < RememberAttackerFor && !IsBookedToDie(_lastAttacker)
                && CanAimAt(_lastAttacker, attack, false))
            {
                _targetHierarchy.Add(new TargetHierarchyEntry(_lastAttacker, 0, PriorityType.Normal, false));
                SetBest(_lastAttacker, "Last Attacker");
            }
        }
        // Emptied again after use, so the static lists don't keep characters alive between sweeps.
        _reusablePossibleTargetList.Clear();
        _sweepMatches.Clear();
    }

    private void SetBest(CharacterGo? target, string reason) => (BestFoundTarget, _bestFoundTargetReason) = (target, reason);

    /// <summary>
    /// When the order can't be followed it returns false before touching the hierarchy, and the
    /// caller goes on to the ranking.
    /// </summary>
    private bool TakeAttackOrder(AbilityDef attack)
    {
        if (_character.GetSquad()?.GetAttackOrderTarget(_character) is not { } target || !IsFit(target)) return false;

        float distance = _distanceMeasurer.MeasureCharacterPointDistance(target, _character.TargetDetectionPosition);
        // The range counts only when StayInsideRadius is zero or more; with a negative value a
        // target at whatever distance will do. A target exactly at the detection range is already
        // too far.
        if (_character.StayInsideRadius >= 0 && distance >= _character.TargetDetectionRange || !CanAimAt(target, attack, true)) return false;

        _targetHierarchy.Clear();
        _targetHierarchy.Add(new TargetHierarchyEntry(target, distance, PriorityType.Normal, false));
        SetBest(target, "High Priority");
        return true;
    }

    /// <summary>
    /// Tests an aim straight at the target with no catch area, using the binary filters of the
    /// attack.
    /// </summary>
    private bool CanAimAt(CharacterGo target, AbilityDef attack, bool includeOnTargetPriority) => Targeting.ValidateAimResultAgainstBinaryFilters(
        _character, attack, AimResult.Create(target, target.Position, _character.DirectionToOther(target), CatchArea.None), false, includeOnTargetPriority);

    /// <summary>
    /// Narrows the field in steps: the circle, the brain's veto, the attack's filters, then world
    /// and Untargetable checks. What is left gets a distance and a priority, and the caller does
    /// the sorting.
    /// </summary>
    private void RankCandidates(AbilityDef attack)
    {
        GatherCandidates();
        if (_character.CurrentBrain is { } brain)
            for (int i = _reusablePossibleTargetList.Count - 1; i >= 0; i--)
                if (!brain.TargetIsValid(_reusablePossibleTargetList[i])) _reusablePossibleTargetList.RemoveAt(i);

        Targeting.GetTargetsSortedByDistance(
            _character, attack.AimFilters ?? AimFilterDef.Default, attack.TargetFilters ?? DefaultTargetFilter, _reusablePossibleTargetList, _distanceMeasurer,
            _sweepMatches);

        _targetHierarchy.Clear();
        // AggroRange is taken off the distance, so a candidate 30 away with a range of 10 counts
        // as 20 and goes ahead of one 25 away with a range of 0. The result can be negative.
        foreach (var match in _sweepMatches)
            if (match.IsInWorld() && !match.SideEffectComponent.HasSideEffect(SideEffectId.Untargetable))
                _targetHierarchy.Add(new TargetHierarchyEntry(
                    match, _distanceMeasurer.MeasureCharacterCharacterDistance(_character, match) - match.Def.AggroRange, PriorityType.Normal,
                    IsBookedToDie(match)));

        // Who stands on whom is asked of the whole hierarchy, so nobody leaves it before all are rated.
        var entries = CollectionsMarshal.AsSpan(_targetHierarchy);
        // The loop writes through the span straight into the list, so the list must not grow or
        // shrink meanwhile.
        foreach (ref var entry in entries) entry = entry with { PerceivedPriority = PerceivePriority(entry.Character) };
        // Priorities from OnTarget upwards keep a candidate out of the hierarchy.
        for (int i = _targetHierarchy.Count - 1; i >= 0; i--)
            if (_targetHierarchy[i].PerceivedPriority >= PriorityType.OnTarget) _targetHierarchy.RemoveAt(i);
    }

    /// <summary>
    /// One instance serves all finders whose attack has no filter of its own, so treat it as
    /// read-only.
    /// </summary>
    private static readonly TargetFilterDef DefaultTargetFilter = new();

    private void GatherCandidates() =>
        Targeting.GetCharactersInCircle(_character.LevelScene.Registry, _character.TargetDetectionPosition, _character.TargetDetectionRange, false)
            .AddTo(_reusablePossibleTargetList);

    /// <summary>
    /// A running entry whose condition is met gives High and overrides the candidate's own
    /// priority. Expired entries are skipped here because a sweep can run before Tick removes them.
    /// </summary>
    private PriorityType PerceivePriority(CharacterGo candidate)
    {
        foreach (var entry in _targetPrioritizationEntries)
            if (entry.Target == candidate && !entry.ShouldRemove && IsMet(entry)) return PriorityType.High;

        var priority = candidate.PriorityType;
        // Whoever carries another candidate is lowered to Low, so that, booking aside, those on
        // top at a better priority are ranked ahead of the carrier.
        return priority <= PriorityType.Normal && CarriesCandidates(candidate) ? PriorityType.Low : priority;
    }

    private bool IsMet(in TargetPrioritizationEntry entry) =>
        entry.Condition == TargetPrioritizationCondition.None || AttackReachTools.IsWithinAttackReach(_character, entry.Target, true);

    private bool CarriesCandidates(CharacterGo candidate)
    {
        if (candidate.ScaffoldComponent.ActingAsScaffoldInStack is not { } stack) return false;
        foreach (var entry in _targetHierarchy)
            if (stack.CharactersOnTop.Contains(entry.Character)) return true;
        return false;
    }

    /// <summary>
    /// Without a server scene nobody counts as booked.
    /// </summary>
    private static bool IsBookedToDie(CharacterGo target) => ServerLevelScene.Instance?.Combat.IsBookedToDie(target) ?? false;

    // Made once for each combination: sweeps cost no memory.
    private static readonly string[] Reasons = new string[((int)PriorityType.None + 1) * 2];

    /// <summary>
    /// Two slots belong to each priority, the second for those booked to die: value 1 and booked
    /// gives 1 * 2 + 1 = 3. The text is built at the first use of its slot.
    /// </summary>
    private static string ReasonFor(in TargetHierarchyEntry entry) =>
        Reasons[(int)entry.PerceivedPriority * 2
            + (entry.BookedToDie ? 1 : 0)] ??= $"Best target in hierarchy, priority={entry.PerceivedPriority}, booked-to-die={entry.BookedToDie}";

    /// <summary>
    /// Red marks the current target, with a cross if it is booked to die; yellow leads to a
    /// differing best target and cyan to a last attacker who is neither.
    /// </summary>
    public override void DebugDraw()
    {
        if (!_character.IsServer) return;
        var position = _character.Position;
        _distanceMeasurer.DebugDrawCircle(_character.TargetDetectionPosition, _character.TargetDetectionRange, Color.White);
        if (CurrentTarget.Exists())
        {
            DebugTools.DrawArrow(position, CurrentTarget.Position, 10, Color.Red);
            DebugTools.DrawCircle(CurrentTarget.Position, 20, Color.Red);
            if (IsBookedToDie(CurrentTarget)) DebugTools.Draw2DCross(CurrentTarget.Position, 40, Color.Red);
        }
        if (BestFoundTarget.Exists() && BestFoundTarget != CurrentTarget) DebugTools.DrawLine(position, BestFoundTarget.Position, Color.Yellow);
        if (_lastAttacker.Exists() && _lastAttacker != CurrentTarget && _lastAttacker != BestFoundTarget)
            DebugTools.DrawLine(position, _lastAttacker.Position, Color.Cyan);
    }
}
