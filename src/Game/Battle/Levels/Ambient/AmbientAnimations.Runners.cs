/*
 * Carries a group of actors through one ambient animation. AmbientAnimations calls OnStart once,
 * then at each step Tick, a check that may call RemoveActor, and ShouldEnd; once that is true,
 * OnEnd follows and the runner is dropped. A taunt lasts as long as the principal's emote, while
 * onlookers are kept facing it. Commands go only to actors whose current brain is
 * BrainAmbientAnimations.
 */
using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Who does something together.
public sealed partial class AmbientAnimations
{
    public abstract class RunnerBase
    {
        protected readonly BehaviorBase _behavior;
        protected CharacterGo? _principalActor;
        protected readonly List<CharacterGo> _actors;      // the principal first

        /// <summary>
        /// The principal enters the list without OnActorAddedToRunner, so whoever starts the runner
        /// has to register it.
        /// </summary>
        protected RunnerBase(BehaviorBase behavior, CharacterGo principalActor) =>
            (_behavior, _principalActor, _actors) = (behavior, principalActor, [principalActor]);

        public BehaviorBase Behavior => _behavior;
        public List<CharacterGo> Actors => _actors;

        public abstract void OnStart(AmbientAnimations animations);
        public abstract void OnEnd(AmbientAnimations animations);
        public abstract void Tick(AmbientAnimations animations);
        public virtual bool ShouldEnd(AmbientAnimations animations) => !_behavior.CanRun(animations);

        public virtual void AddSecondaryActor(CharacterGo actor, AmbientAnimations animations)
        {
            _actors.Add(actor);
            animations.OnActorAddedToRunner(actor, this);
        }

        public virtual void RemoveActor(CharacterGo actor, AmbientAnimations animations)
        {
            _actors.Remove(actor);
            // GamePhaseTauntsRunner ends without a principal, so losing the taunter stops the
            // onlookers as well, while losing an onlooker changes nothing for the rest.
            if (actor == _principalActor) _principalActor = null;
        }
    }

    /// One taunts once, the others watch.
    public sealed class GamePhaseTauntsRunner(BehaviorBase behavior, CharacterGo principalActor) : RunnerBase(behavior, principalActor)
    {
        private const float TowardsPlayer = 270;      // degrees

        private bool _principalActorHasStartedEmoting;

        public override void OnStart(AmbientAnimations animations) { }

        public override void Tick(AmbientAnimations animations)
        {
            if (ShouldEnd(animations)) return;
            foreach (var actor in _actors)
            {
                // Skips actors whose brain hasn't switched, and those still busy, as a new command
                // at every step would keep interrupting the last.
                if (actor.CurrentBrain is not BrainAmbientAnimations brain || brain.IsRunningCommand()) continue;
                if (actor != _principalActor)
                {
                    // Each onlooker draws its own delay, so they don't all turn at the same
                    // moment. When the command is over, the next Tick issues another.
                    brain.IssueCommand(new(ActSlotId.Emote,
                        new EmoteActParameters { EmoteAnim = AnimationId.Stand, Target = _principalActor, InitialDelay = Dice.Value }));
                    continue;
                }
                var pose = (_behavior as GamePhaseTaunts)?.GetAnimation() ?? AnimationId.Taunt;
                brain.IssueCommand(new(ActSlotId.Emote, new EmoteActParameters { EmoteAnim = pose, TurnToAngleDeg = TowardsPlayer }));
                _principalActorHasStartedEmoting = true;
            }
        }

        public override bool ShouldEnd(AmbientAnimations animations)
        {
            if (base.ShouldEnd(animations) || _principalActor is null) return true;
            // Before the principal gets its command it has no emote either; without the flag the
            // run would end in its first step.
            return _principalActorHasStartedEmoting && !(_principalActor.CurrentAct is EmoteAct emote && !emote.IsDone());
        }

        public override void OnEnd(AmbientAnimations animations)
        {
            // Reaches the actors still in the list, while they may still have the ambient brain:
            // OnRunnerEnded clears their blackboard flag only afterwards.
            foreach (var actor in _actors)
                if (actor.CurrentBrain is BrainAmbientAnimations brain)
                    brain.IssueCommand(new(ActSlotId.Idle, new IdleActParameters(Vector2.Zero, Vector2.Down)));
        }
    }
}
