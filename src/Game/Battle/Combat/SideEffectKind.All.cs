using System.Collections.Frozen;
using static Game.Battle.CombatMaths;

namespace Game.Battle;

public sealed partial class SideEffectKind
{
    public static readonly FrozenDictionary<SideEffectId, SideEffectKind> All = new Dictionary<SideEffectId, SideEffectKind>
    {
        [SideEffectId.Vulnerable] = new()
        {
            Text = "sts:se_vulnerable", Icon = "vulnerable", Effect = GlobalEffectId.CharacterVulnerable,
            DamageTaken = rules => rules.VulnerableDamageMultiplier,
            WorthTo = (bots, _) => new(Offensive: bots.VulnerableOffensiveSideEffectScore),
        },
        [SideEffectId.Dazed] = new()
        {
            Text = "sts:se_dazed", Icon = "daze", Effect = GlobalEffectId.CharacterDazed, Color = Color.Parse("#5DBFDA"),
            WalkSpeed = rules => rules.DazedMoveSpeedMultiplier, AttackSpeed = rules => rules.DazedAttackSpeedMultiplier,
            WorthTo = (bots, _) => new(Defensive: bots.DazedDefensiveSideEffectScore, Position: bots.DazedPositionScore, Moving: bots.DazedPositionScoreMoving),
        },
        [SideEffectId.Frozen] = new()
        {
            Text = "sts:se_frozen", Icon = "frozen", Effect = GlobalEffectId.CharacterFreeze, Color = Color.Parse("#D7FAF7"), AlsoIn = nameof(SideEffectId.CrowdControl),
            WorthTo = (bots, _) => new(Defensive: bots.FrozenDefensiveSideEffectScore, Position: bots.FrozenPositionScore, Moving: bots.FrozenPositionScoreMoving),
        },
        [SideEffectId.Enraged] = new()
        {
            Text = "sts:se_enraged", Icon = "rage", Effect = GlobalEffectId.CharacterEnraged, Color = Color.Parse("#E0008F"),
            AttackSpeed = rules => rules.EnragedAttackSpeedMultiplier, DamageDealt = rules => rules.EnragedDamageMultiplier,
            WorthTo = (bots, _) => new(Offensive: bots.EnragedOffensiveSideEffectScore),
        },
        [SideEffectId.Protected] = new()
        {
            Text = "sts:se_protected", Icon = "protected", Effect = GlobalEffectId.CharacterInvincible, Color = Color.Parse("#A0CAF4"), AlsoIn = nameof(CalculateBaseDamage),
            WorthTo = (bots, _) => new(Defensive: bots.ProtectedDefensiveSideEffectScore),
        },
        [SideEffectId.Taunted] = new()
        {
            Text = "sts:se_taunted", Icon = "taunt", Effect = GlobalEffectId.CharacterTaunted, AlsoIn = nameof(TargetFinder),
            WorthTo = (bots, _) => new(Defensive: bots.TauntedDefensiveSideEffectScore),
        },
        [SideEffectId.Frightened] = new()
        {
            Text = "sts:se_frightened", Icon = "frightened", Effect = GlobalEffectId.CharacterFrightened, Color = Color.Parse("#7957CB"), AlsoIn = nameof(BrainExternalInfluence),
            WorthTo = (bots, _) => new(Defensive: bots.FrightenedDefensiveSideEffectScore, Position: bots.FrightenedPositionScore),
        },
        [SideEffectId.Slowed] = new()
        {
            Text = "sts:se_slowed", Icon = "slow", Effect = GlobalEffectId.CharacterSlowed,
            WalkSpeed = rules => rules.SlowedMoveSpeedMultiplier,
            WorthTo = (bots, _) => new(Position: bots.SlowedPositionScore, Moving: bots.SlowedPositionScoreMoving),
        },
        [SideEffectId.Revenge] = new()
        {
            Text = "sts:se_revenge", Icon = "revenge", Effect = GlobalEffectId.CharacterRevenge, AlsoIn = nameof(Combat),
            WorthTo = (bots, _) => new(Offensive: bots.RevengeOffensiveSideEffectScore),
        },
        [SideEffectId.Weakened] = new()
        {
            Text = "sts:se_ueakened", Icon = "weaken", Effect = GlobalEffectId.CharacterWeakened, AlsoIn = nameof(CharacterGo.CalculateAttack),
            DamageDealt = rules => rules.WeakenedDamageMultiplier,
            WorthTo = (bots, _) => new(Defensive: bots.WeakenedDefensiveSideEffectScore),
        },
        [SideEffectId.Untargetable] = new()
        {
            Text = "sts:se_untargetable", AlsoIn = nameof(Targeting),
            WorthTo = (bots, _) => new(Defensive: bots.UntargetableDefensiveSideEffectScore),
        },
        [SideEffectId.Stunned] = new()
        {
            Text = "sts:se_stunned", Icon = "stunned", Effect = GlobalEffectId.CharacterStunned, Color = Color.Parse("#E56F37"), AlsoIn = nameof(SideEffectId.CrowdControl),
            WorthTo = (bots, _) => new(Defensive: bots.StunnedDefensiveSideEffectScore, Position: bots.StunnedPositionScore, Moving: bots.StunnedPositionScoreMoving),
        },
        [SideEffectId.Chilled] = new()
        {
            Text = "sts:se_chilled", Icon = "chilled", Effect = GlobalEffectId.CharacterChilled,
            WalkSpeed = rules => rules.ChilledMoveSpeedMultiplier, AttackSpeed = rules => rules.ChilledAttackSpeedMultiplier, DamageDealt = rules => rules.ChilledAttackDamageMultiplier,
            WorthTo = (bots, _) => new(Defensive: bots.ChilledDefensiveSideEffectScore, Position: bots.ChilledPositionScore, Moving: bots.ChilledPositionScoreMoving),
        },
        [SideEffectId.HealingCurse] = new()
        {
            Text = "sts:se_healing_curse", Icon = "healingcurse", Effect = GlobalEffectId.CharacterHealingCurse,
            HealingTaken = rules => rules.HealingCurseMultiplier,
            WorthTo = (bots, target) => new(Offensive: bots.HealingCurseOffensiveSideEffectScore + bots.HealingCurseOffensiveSideEffectScorePerMissingHealthFraction * (1 - target.HealthNormalised)),
        },
        [SideEffectId.Vampirism] = new()
        {
            Text = "sts:se_ampirism", Icon = "vampirism", Effect = GlobalEffectId.CharacterVampirism, AlsoIn = nameof(Combat),
            WorthTo = (bots, _) => new(Defensive: bots.VampirismDefensiveSideEffectScore),
        },
        [SideEffectId.Fortitude] = new()
        {
            Text = "sts:se_fortitude", Icon = "fortitude", Effect = GlobalEffectId.CharacterFortitude,
            DamageDealt = rules => rules.FortitudeDamageMultiplier, Defense = rules => rules.FortitudeDefenseMultiplier,
            WorthTo = (bots, _) => new(Offensive: bots.FortitudeOffensiveSideEffectScore, Defensive: bots.FortitudeDefensiveSideEffectScore),
        },
        [SideEffectId.Trapped] = new()
        {
            Text = "sts:se_trapped", Icon = "trapped", Effect = GlobalEffectId.CharacterTrapped, AlsoIn = nameof(CharacterGo.CanTeleport),
            WalkSpeed = rules => rules.TrappedMoveSpeedMultiplier, DamageTaken = rules => rules.TrappedDamageMultiplier,
            WorthTo = (bots, target) => new(Offensive: bots.TrappedOffensiveSideEffectScore, Moving: bots.TrappedPositionScoreMoving,
                Position: bots.TrappedPositionScore + (ActionScorer.HasMoveAbility(target) ? bots.TrappedPositionScoreMoveAbility : 0)),
        },
        [SideEffectId.HealDebuffs] = new()
        {
            Text = "sts:se_heal_debuffs", Icon = "removedebuff", Effect = GlobalEffectId.CharacterHealDebuffs, AlsoIn = nameof(SideEffectComponent.IsImmuneToSideEffect),
            WorthTo = (bots, target) => new(Defensive: bots.HealDebuffsDefensiveSideEffectScore, Healing: bots.HealDebuffsHealingScorePerDebuff * target.SideEffectComponent.CountSideEffects(SideEffectId.Debuffs)),
        },
        [SideEffectId.SummonCurse] = new()
        {
            Text = "sts:se_summon_curse", Icon = "bonecurse", Effect = GlobalEffectId.CharacterSummonCurse, AlsoIn = nameof(SideEffectComponent.OnCharacterDie),
            WorthTo = (_, _) => default,      // as much as whom it summons
        },
        [SideEffectId.Speed] = new()
        {
            Text = "sts:se_speed", Icon = "speed",
            WalkSpeed = rules => rules.SpeedMoveSpeedMultiplier,
            WorthTo = (bots, _) => new(Position: bots.SpeedPositionSideEffectScore, Moving: bots.SpeedPositionSideEffectScoreMoving),
        },
        [SideEffectId.Frailty] = new()
        {
            Text = "sts:se_frailty", Icon = "frailty", Effect = GlobalEffectId.CharacterFrailty,
            DamageDealt = rules => rules.FrailtyDamageDealtMultiplier, DamageTaken = rules => rules.FrailtyDamageTakenMultiplier,
            WorthTo = (bots, _) => new(Defensive: bots.FrailtyDefensiveSideEffectScore),
        },
    }.ToFrozenDictionary();
}
