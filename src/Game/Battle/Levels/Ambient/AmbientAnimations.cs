/*
 * Starts, steps and ends the ambient animations of a level. Tick counts down cooldowns, calls
 * Refresh about four times a second to let free characters begin something, then steps each
 * runner, drops unfit actors and removes finished runners. Behaviours decide who may act, runners
 * what the actors do. `_allActors` and the blackboard flag PlayingAmbientAnimations mark the same
 * characters and have to change together, which the OnActor and OnRunnerEnded methods see to.
 */
using Game.Client;
using static Game.Battle.IPlacementStateHandler;

namespace Game.Battle;

/// Lets idle enemies taunt the heroes between fights, and those on top of scaffolds also during one. Their neighbours may look on. Only on the server.
public sealed partial class AmbientAnimations
{
    private const float REFRESH_TIME = 0.25f;      // seconds

    private readonly AmbientAnimationTweaks _tweaks = GlobalAssets.Instance.AmbientAnimationTweaks;
    private readonly LevelGo _levelGo;
    private readonly List<RunnerBase> _runners = [];
    private readonly List<BehaviorBase> _behaviors = [];
    /// <summary>
    /// Holds principals and onlookers alike. Being a key here keeps a character from being picked
    /// for another run.
    /// </summary>
    private readonly Dictionary<CharacterGo, RunnerBase> _allActors = [];
    private readonly Dictionary<BehaviorBase, float> _cooldownTimes = [];      // seconds left
    private readonly List<RunnerBase> _runnersToRemove = new(3);
    private readonly List<CharacterGo> _actorsToRemove = new(3);
    private float _refreshTimer;

    public AmbientAnimations(LevelGo levelGo)
    {
        _levelGo = levelGo;
        SetupBehaviors();
    }

    private void SetupBehaviors()
    {
        const CombatMaths.TeamId enemies = CombatMaths.TeamId.Enemies;
        // No state stands in two of the three lists, so in any one state at most one of these
        // behaviours can run.
        _behaviors.Add(new GamePhaseTaunts(enemies, _tweaks.placementPhaseTaunts,
            [State.TeamSelection, State.LoadingHeroAssets, State.Placement, State.BoostVisuals, State.RoomTransitionAfterWin], [AnimationId.Taunt]));
        _behaviors.Add(new GamePhaseTaunts(enemies, _tweaks.losePhaseTaunts,
            [State.RoomTransitionAfterLoss, State.RoomFailed, State.RoomCompleted, State.DungeonFailed, State.DungeonCompleted],
            [AnimationId.Taunt, AnimationId.Victory]));
        _behaviors.Add(new ScaffoldTopTaunts(enemies, _tweaks.meleeSnorvelsOnScaffoldsTaunts, [State.Battle], [AnimationId.Taunt]));
    }

    /// Every simulation step, unless the battle stands still.
    public void Tick()
    {
        // Goes through the behaviours rather than the dictionary, whose entries are changed and
        // removed on the way.
        foreach (var behavior in _behaviors)
            if (_cooldownTimes.TryGetValue(behavior, out float left))
            {
                if (left > Dt.Fixed) _cooldownTimes[behavior] = left - Dt.Fixed;
                else _cooldownTimes.Remove(behavior);
            }

        // The timer begins at 0, so the first Tick refreshes at once. Runners started there are
        // stepped below in the same Tick.
        if (_refreshTimer > 0) _refreshTimer -= Dt.Fixed;
        else
        {
            Refresh();
            _refreshTimer = REFRESH_TIME;
        }

        foreach (var runner in _runners)
        {
            runner.Tick(this);
            // Dismissal comes before ShouldEnd, so a run that has just lost its principal ends in
            // this step. Finished runners are only collected here, because the list can't shrink
            // while it is looped over.
            DismissActors(runner);
            if (runner.ShouldEnd(this)) _runnersToRemove.Add(runner);
        }
        foreach (var runner in _runnersToRemove)
        {
            // OnEnd needs the actors still marked, to send them their last command; only then are
            // the marks cleared.
            runner.OnEnd(this);
            OnRunnerEnded(runner);
            _runners.Remove(runner);
        }
        _runnersToRemove.Clear();
    }

    private void DismissActors(RunnerBase runner)
    {
        foreach (var actor in runner.Actors)
            if (!runner.Behavior.CharacterCanKeepBeingActorForBehavior(actor, this)) _actorsToRemove.Add(actor);
        foreach (var actor in _actorsToRemove)
        {
            runner.RemoveActor(actor, this);
            OnActorRemovedFromRunner(actor, runner);
        }
        _actorsToRemove.Clear();
    }

    /// Whoever has nothing to do may begin something, now and then.
    public void Refresh()
    {
        // Characters are offered to the behaviours in this order, so shuffling keeps any of them
        // from having a fixed first try.
        Dice.Shuffle(_behaviors);
        var characters = _levelGo.LevelScene.Registry.AllCharacters;
        for (int i = 0; i < characters.Count; i++)
        {
            if (!characters[i].IsActiveAndNotDead() || !CharacterCanBeActor(characters[i])) continue;
            foreach (var behavior in _behaviors)
                if (MayStart(behavior, characters[i])) Start(behavior, characters[i]);
        }
    }

    private bool MayStart(BehaviorBase behavior, CharacterGo character)
    {
        if (_cooldownTimes.ContainsKey(behavior) || !behavior.CanRun(this) || !behavior.CharacterCanBeActorForBehavior(character, this)) return false;
        float average = behavior.GetAverageTimePerActivationPerCharacter(this);
        // Spreads the average over the refreshes: 10 seconds give 0.25 / 10 = 0.025, a chance of 1
        // in 40 each time. An average of 0.25 or less, 0 included, succeeds whenever the other
        // conditions hold.
        return average <= 0 || Dice.Value <= REFRESH_TIME / average;
    }

    private void Start(BehaviorBase behavior, CharacterGo character)
    {
        // Run has already registered the onlookers; the principal follows here, so that everyone
        // is marked before OnStart.
        var runner = behavior.Run(character, this);
        OnActorAddedToRunner(character, runner);
        _runners.Add(runner);
        runner.OnStart(this);
        // The taunts' 0.2 seconds are over before the next timed refresh at 0.25. Their effect is
        // within one Refresh: after one enemy has begun, the behaviour is closed to the rest.
        if (behavior.GetCooldownTime(this) is > 0 and var cooldown) _cooldownTimes[behavior] = cooldown;
    }

    public bool CharacterCanBeActor(CharacterGo character) => !_allActors.ContainsKey(character);

    public void OnActorAddedToRunner(CharacterGo actor, RunnerBase runner)
    {
        _allActors[actor] = runner;
        // Set before the reevaluation, so that the choice of a brain can already depend on it.
        actor.Blackboard.PlayingAmbientAnimations = true;
        actor.ReevaluateCurrentBrain("become actor in ambient animation");
    }

    public void OnActorRemovedFromRunner(CharacterGo actor, RunnerBase runner)
    {
        _allActors.Remove(actor);
        actor.Blackboard.PlayingAmbientAnimations = false;
        actor.ReevaluateCurrentBrain("no longer actor in ambient animation");
    }

    /// The brains notice by themselves.
    public void OnRunnerEnded(RunnerBase runner)
    {
        // Covers whoever stayed to the end; dismissed actors have left the list and were unmarked
        // by OnActorRemovedFromRunner.
        foreach (var actor in runner.Actors)
        {
            _allActors.Remove(actor);
            actor.Blackboard.PlayingAmbientAnimations = false;
        }
    }
}

/// How often enemies taunt.
[Authored]
public sealed class AmbientAnimationTweaks
{
    [Authored]
    public sealed class BehaviorTweaks
    {
        public float averageSecondsBetweenActivations = 10;      // of each enemy
    }

    public BehaviorTweaks placementPhaseTaunts = new(), losePhaseTaunts = new(), meleeSnorvelsOnScaffoldsTaunts = new();
}
