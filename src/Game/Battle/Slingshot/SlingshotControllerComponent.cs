/*
 * Runs the triggers of a slingshot def over one flight and gathers what they want to happen. The
 * constructor turns each trigger def into sub-controllers, and OnStartSlingshotAct and
 * OnEndSlingshotAct clear the trigger counts around a flight. OnTriggerEvent passes one results
 * value through the controllers of the triggers that are due, then through the fire controller for
 * a shot, and at last lets a collision find its own next segment if nobody made one.
 * DistanceToTravel lives on between events and is what collisions measure the rest of the flight
 * against.
 */
using static Game.Battle.SlingshotTriggerDef;

namespace Game.Battle;

/// Decides on the server how a flight goes on after each of its events.
public sealed partial class SlingshotControllerComponent : ActComponent
{
    /// A trigger, what it starts, and how often it has on this flight.
    private sealed record Trigger(SlingshotTriggerDef Def, List<SlingshotSubControllerBase> SubControllers)
    {
        /// <summary>
        /// Goes up once per event that sets the trigger off, however many of its conditions hold or
        /// controllers run.
        /// </summary>
        public int Count;
    }

    private readonly SlingshotDef _def;
    private readonly SlingshotFireController _fireSubController;
    private readonly List<Trigger> _triggers = [];
    private readonly List<SlingshotSubControllerBase> _allSubControllers = [];

    public SlingshotControllerComponent(CharacterGo character, SlingshotActV2 act, SlingshotDef def) : base(character, act)
    {
        character.AssertIsServer();
        _def = def;
        foreach (var triggerDef in def.Triggers ?? [])
        {
            // The order of the def is kept, and it matters: results are handed on in it, so an
            // earlier trigger can claim the new segment before a later one.
            var trigger = new Trigger(triggerDef, []);
            foreach (var kind in triggerDef.GetAllSpecializations()) trigger.SubControllers.Add(SlingshotSubControllerBase.Create(character, act, kind));
            _triggers.Add(trigger);
            _allSubControllers.AddRange(trigger.SubControllers);
        }
        // The fire controller belongs to no trigger, so it runs for the fire event alone, but it
        // shares the start, end and override calls with the others.
        _allSubControllers.Add(_fireSubController = new SlingshotFireController(character, act, def));
    }

    /// From the shot to the landing, as things stand; world units.
    public float DistanceToTravel { get; private set; }

    public void OnStartSlingshotAct()
    {
        foreach (var trigger in _triggers) trigger.Count = 0;
        foreach (var controller in _allSubControllers) controller.OnStartSlingshotAct();
    }

    public void OnEndSlingshotAct()
    {
        foreach (var trigger in _triggers) trigger.Count = 0;
        foreach (var controller in _allSubControllers) controller.OnEndSlingshotAct();
    }

    public bool ShouldOverrideTargetIsValidToAimAt(CharacterGo target, out bool valid)
    {
        bool overrides = valid = false;
        foreach (var controller in _allSubControllers)
            if (controller.ShouldOverrideTargetIsValidToAimAt(target, out bool answer)) Take(answer, "TargetIsValidToAimAt", ref overrides, ref valid);
        return overrides;
    }

    public bool ShouldOverrideTargetCollisionIsAllowed(CharacterGo target, out bool valid)
    {
        bool overrides = valid = false;
        foreach (var controller in _allSubControllers)
            if (controller.ShouldOverrideTargetCollisionIsAllowed(target, out bool answer)) Take(answer, "TargetCollisionIsAllowed", ref overrides, ref valid);
        return overrides;
    }

    /// The last answer counts.
    private void Take(bool answer, string question, ref bool overrides, ref bool valid)
    {
        // The first answer cannot clash, as `overrides` is still false then.
        if (overrides && answer != valid)
            Log.Slingshot?.Warning($"Slingshot {_character} - Multiple sub-controllers are trying to override {question} to different values!");
        (overrides, valid) = (true, answer);
    }

    public SlingshotTriggerResults OnTriggerEvent(in SlingshotTriggerParams triggerParams)
    {
        var results = SlingshotTriggerResults.None;
        foreach (var trigger in _triggers)
        {
            // A limit below 1 is no limit. With a limit of 2, the third due event finds a count of
            // 2 and is passed over.
            int most = trigger.Def.MaxTriggersPerSlingshot;
            if (most >= 1 && trigger.Count >= most || !IsDue(triggerParams, trigger.Def)) continue;
            foreach (var controller in trigger.SubControllers) results = controller.OnTrigger(triggerParams, trigger.Def, results);
            trigger.Count++;
        }
        // Coming after the triggers, this keeps a segment that one of them made, but its distance
        // replaces theirs.
        if (triggerParams.Type == SlingshotTriggerParams.TriggerType.FireSlingshot) results = _fireSubController.OnTrigger(triggerParams, null, results);
        // This must be stored before the collision step below, which reads DistanceToTravel. A
        // result of 0 leaves the old distance in place.
        if (results.CalculatedDistanceToTravel > 0) DistanceToTravel = results.CalculatedDistanceToTravel;

        // The hit's own behavior decides only when no controller has made a segment.
        if (triggerParams.IsCollision && results.NewTrajectorySegment is null)
            results.NewTrajectorySegment = GetNextSegmentOnCollision(triggerParams, out results.TriggeredBounce, out results.TriggeredNonBounceImpact);
        return results;
    }

    /// <summary>
    /// One satisfied condition is enough; a trigger without conditions is never due.
    /// </summary>
    private static bool IsDue(in SlingshotTriggerParams triggerParams, SlingshotTriggerDef def)
    {
        foreach (var condition in def.Conditions ?? [])
            if (TriggerConditionIsSatisfied(triggerParams, condition)) return true;
        return false;
    }

    /// <summary>
    /// Within one condition everything must hold: both counts, the tags and the event.
    /// </summary>
    public static bool TriggerConditionIsSatisfied(in SlingshotTriggerParams triggerParams, Condition condition)
    {
        if (!IsWithin(triggerParams.TotalCharactersHit, condition.MinNumCharactersAlreadyHit, condition.MaxNumCharactersAlreadyHit)) return false;
        if (!IsWithin(triggerParams.NumTrajectoriesCompleted, condition.MinNumTrajectoriesCompleted, condition.MaxNumTrajectoriesCompleted)) return false;
        if (triggerParams.CurrentTrajectory is { } segment)
        {
            // Each required tag must be set and no forbidden one may be. Without a current segment
            // the tags are not looked at, so they cannot turn the condition down.
            var required = SlingshotTrajectorySegment.AllOf(condition.LastTrajectoryRequiredTags);
            if ((segment.Tags & required) != required) return false;
            if ((segment.Tags & SlingshotTrajectorySegment.AllOf(condition.LastTrajectoryForbiddenTags)) != 0) return false;
        }
        // HitCharacter leaves out collisions without a character. The two distance cases ignore
        // the type of the event, so whichever event reports the step can set them off.
        return condition.TriggerOn switch
        {
            SlingshotTriggerType.HitCharacter =>
                triggerParams.Type == SlingshotTriggerParams.TriggerType.CharacterCollision && triggerParams.CharacterHit.Exists(),
            SlingshotTriggerType.End => triggerParams.Type == SlingshotTriggerParams.TriggerType.End,
            SlingshotTriggerType.ReachDistanceTravelled =>
                HasPassed(condition.DistanceTravelled, triggerParams.PrevDistanceTravelled, triggerParams.DistanceTravelled),
            SlingshotTriggerType.ReachDistanceTravelledFraction =>
                HasPassed(condition.DistanceTravelledFraction, triggerParams.PrevDistanceFractionTravelled, triggerParams.DistanceFractionTravelled),
            _ => false,
        };
    }

    /// <summary>
    /// A negative bound is no bound: min 1 with max -1 refuses 0 and lets 1 and more through.
    /// </summary>
    private static bool IsWithin(int count, int min, int max) => (min < 0 || count >= min) && (max < 0 || count <= max);
    /// <summary>
    /// True only for the step that reaches the threshold: for 5, the step from 4.8 to 5 counts and
    /// the one from 5 to 5.3 does not, so a growing distance passes it once.
    /// </summary>
    private static bool HasPassed(float threshold, float previous, float now) => previous < threshold && threshold <= now;
}
