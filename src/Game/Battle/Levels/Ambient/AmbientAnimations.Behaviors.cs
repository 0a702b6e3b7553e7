/*
 * Decides which idle characters may begin an ambient animation, in which game states, and who
 * looks on. AmbientAnimations asks a behaviour CanRun and CharacterCanBeActorForBehavior, rolls
 * the dice against its average time and then calls Run, which returns a runner holding the
 * principal and its onlookers. From then on CharacterCanKeepBeingActorForBehavior is asked at
 * every step, and whoever fails it is dropped. Behaviours hold nothing about a single run, so one
 * instance can serve several runners at once.
 */
using AttackRangeType = Proto.AttackRangeType;
using static Game.Battle.CharacterGo;
using static Game.Battle.AmbientAnimationTweaks;
using static Game.Battle.CombatMaths;
using State = Game.Battle.IPlacementStateHandler.State;

namespace Game.Battle;

/// What enemies do when nobody fights them.
public sealed partial class AmbientAnimations
{
    public abstract class BehaviorBase
    {
        public abstract float GetAverageTimePerActivationPerCharacter(AmbientAnimations animations);      // seconds
        public abstract float GetCooldownTime(AmbientAnimations animations);
        public abstract bool CanRun(AmbientAnimations animations);
        public abstract bool CharacterCanBeActorForBehavior(CharacterGo character, AmbientAnimations animations);
        /// <summary>
        /// Asked once the actor has been told to reevaluate its brain, so an override must not
        /// repeat start conditions which that change breaks, such as the brain id.
        /// </summary>
        public virtual bool CharacterCanKeepBeingActorForBehavior(CharacterGo character, AmbientAnimations animations) =>
            character.Exists() && character.IsActiveAndNotDead();
        public abstract RunnerBase Run(CharacterGo principalActor, AmbientAnimations animations);
    }

    /// In some states of a run. Smaller neighbours look on.
    public class GamePhaseTaunts(TeamId teamMask, BehaviorTweaks tweaks, HashSet<State> applicableStates, List<AnimationId> animations) : BehaviorBase
    {
        private const float TURN_AND_LOOK_MAX_GS_DISTANCE_BETWEEN_SHAPES = 1.05f;      // cells
        private const float PROBABILITY_TURN_AND_LOOK_SMALLER = 0, PROBABILITY_TURN_AND_LOOK_SAME_SIZE = 0.1f,
            PROBABILITY_TURN_AND_LOOK_BIGGER = 0.6f;      // if the other is ...
        private const float MostInFront = 10;      // world units

        protected readonly TeamId _teamMask = teamMask;

        public override float GetAverageTimePerActivationPerCharacter(AmbientAnimations _) => tweaks.averageSecondsBetweenActivations;
        public override float GetCooldownTime(AmbientAnimations _) => 0.2f;
        public override bool CanRun(AmbientAnimations level) =>
            level._levelGo.GameMode is GameModePlacementRpg run && applicableStates.Contains(run.CurrentState);
        /// <summary>
        /// An empty list falls back to Taunt, so the dice have at least one entry to pick from.
        /// </summary>
        public AnimationId GetAnimation() => animations.Count > 0 ? Dice.Pick(animations) : AnimationId.Taunt;

        /// <summary>
        /// The `or` belongs to the pattern: the brain is None or Turnip, and the other conditions
        /// apply to both.
        /// </summary>
        public override bool CharacterCanBeActorForBehavior(CharacterGo character, AmbientAnimations _) =>
            IsTeamInMask(character.Team, _teamMask) && character.CurrentBrainId is BrainId.None or BrainId.Turnip
            && character.CurrentActSlotId == ActSlotId.Idle && !character.ScaffoldComponent.CanActAsScaffold;

        public override RunnerBase Run(CharacterGo principalActor, AmbientAnimations level)
        {
            var runner = new GamePhaseTauntsRunner(this, principalActor);
            var characters = level._levelGo.LevelScene.Registry.AllCharacters;
            for (int i = 0; i < characters.Count; i++)
                if (characters[i].IsActiveAndNotDead() && LooksOn(characters[i], principalActor, level)) runner.AddSecondaryActor(characters[i], level);
            return runner;
        }

        private bool LooksOn(CharacterGo neighbour, CharacterGo principal, AmbientAnimations level)
        {
            // The principal is registered as an actor only after Run has returned, so
            // CharacterCanBeActor would still accept it here; without the first test it would be
            // added twice.
            if (neighbour == principal || !IsTeamInMask(neighbour.Team, _teamMask)
                || neighbour.Altitude.FundamentalAltitude != principal.Altitude.FundamentalAltitude)
                return false;
            // Y may be at most 10 below the principal's: with the principal at 200, a neighbour at
            // 190 can look on, one at 189 can't. The behaviour's test is virtual, so onlookers of
            // a ScaffoldTopTaunts must meet its conditions too.
            if (!level.CharacterCanBeActor(neighbour) || !CharacterCanBeActorForBehavior(neighbour, level)
                || neighbour.Position.Y < principal.Position.Y - MostInFront)
                return false;
            if (GridSpaceTools.GetMinDistanceBetweenShapes(neighbour.LocatedGridSpaceShape, principal.LocatedGridSpaceShape)
                > TURN_AND_LOOK_MAX_GS_DISTANCE_BETWEEN_SHAPES)
                return false;

            // Positive if the principal is the bigger one. Radii of 60 against 40 give 20 and so a
            // chance of 0.6, equal radii 0.1, and a smaller principal draws no looks.
            float bigger = SizeOf(principal) - SizeOf(neighbour);
            float probability = bigger > 0
                ? PROBABILITY_TURN_AND_LOOK_BIGGER : bigger < 0 ? PROBABILITY_TURN_AND_LOOK_SMALLER : PROBABILITY_TURN_AND_LOOK_SAME_SIZE;
            // The first test keeps a chance of 0 from succeeding on a roll of exactly 0.
            return probability > 0 && Dice.Value <= probability;
        }

        private static float SizeOf(CharacterGo character) => character.SizeComponent.Shape[SizeComponent.HitTest.Shape].EnclosingCircleRadius();
    }

    /// Whoever fights at arm's length, and stands too high for that.
    public sealed class ScaffoldTopTaunts(TeamId teamMask, BehaviorTweaks tweaks, HashSet<State> applicableStates, List<AnimationId> animations)
        : GamePhaseTaunts(teamMask, tweaks, applicableStates, animations)
    {
        private const float TIME_WITH_NO_TARGET_BEFORE_TAUNT = 1;      // seconds

        /// <summary>
        /// Replaces the base test instead of adding to it: these characters have a fighting brain
        /// that has idled for a second or more, which the base would turn down.
        /// </summary>
        public override bool CharacterCanBeActorForBehavior(CharacterGo character, AmbientAnimations _) =>
            IsTeamInMask(character.Team, _teamMask) && character.ScaffoldComponent.StandingOnScaffoldStack
            && character.Def.CalculateAttackRangeType(character.GetCurVariation()) == AttackRangeType.AttackMelee
            && character.CurrentBrain is BrainLookForFight brain && brain.GetTimeIdling() >= TIME_WITH_NO_TARGET_BEFORE_TAUNT
            && !character.TargetFinder.HasAnyTargetsInHierarchy() && character.CurrentActSlotId == ActSlotId.Idle;

        /// <summary>
        /// The start needs BrainLookForFight, staying needs the ambient brain. The switch must
        /// therefore have happened by the first dismissal check, in the same step as the start, or
        /// the actor is dropped at once.
        /// </summary>
        public override bool CharacterCanKeepBeingActorForBehavior(CharacterGo character, AmbientAnimations animations) =>
            base.CharacterCanKeepBeingActorForBehavior(character, animations) && character.ScaffoldComponent.StandingOnScaffoldStack
            && !character.TargetFinder.HasAnyTargetsInHierarchy() && character.CurrentBrainId == BrainId.AmbientAnimations;
    }
}
