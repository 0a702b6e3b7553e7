/*
 * Sums up a fight for its result message by walking the authored stages up to the current one,
 * with the main actor's hitpoints as the measure.
 */
namespace Game.Battle;

public sealed partial class StagedFightDirector
{
    /// How far a fight got. Stages before the present one count as fought to their end.
    public sealed class StagedFightResult
    {
        public int DamageDealt { get; }
        public int StagesCompleted { get; }

        public StagedFightResult(int damageDealt, int stagesCompleted) => (DamageDealt, StagesCompleted) = (damageDealt, stagesCompleted);

        public StagedFightResult(StagedFightDirector? director)
        {
            if (director is not { _mainActor: { } boss } || director._currentServerState == State.Intro) return;
            foreach (var stage in director.Stages)
            {
                // The health the boss had when the stage began. With 1000 hitpoints at most and an
                // override of 0.4 that is 400; standing at 150 now, he has taken 250.
                float full = boss.MaxHitpoints * (director._stageDefOverrides.GetValueOrDefault(stage.Tag ?? "")?.HealUpFraction ?? 1);
                if (stage == director._currentStage)
                {
                    DamageDealt += (int)(full - boss.Hitpoints);
                    break;
                }
                DamageDealt += (int)full;
                StagesCompleted++;
            }
        }
    }
}
