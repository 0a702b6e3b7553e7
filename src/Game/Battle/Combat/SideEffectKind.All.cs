/*
 * Describes each side effect in one table: its looks, the numbers it changes and what it is worth
 * to bots. SideEffectComponent.Factor walks the table and multiplies the numbers of the active
 * effects, calling each function with the battle rules of the game mode. A number that an entry
 * leaves out is null and has no part in the product. WorthTo turns the bots' settings, and for
 * some effects the state of the target, into scores by purpose. AlsoIn names a place in the code
 * that deals with the effect beyond these numbers.
 */
using System.Collections.Frozen;
using static Game.Battle.CombatMaths;

namespace Game.Battle;

public sealed partial class SideEffectKind
{
    /// <summary>
    /// An effect missing here can still be active, but Factor would pass over it. The functions
    /// read the rules when called, so the table holds no multipliers itself. Most scores are the
    /// same for any target, but a few look at it. HealingCurse grows with missing health: a base of
    /// 2 and 4 per missing fraction give 2 + 4 * 0.75 = 5 at a quarter of health. HealDebuffs grows
    /// with the number of debuffs: 3 of them at 2 each give 6 for healing. Trapped adds to its
    /// position score if the target has a move ability.
    /// </summary>
    public static readonly FrozenDictionary<SideEffectId, SideEffectKind> All = new SideEffectKind[]
    {
        new(SideEffectId.Vulnerable)
        {
            // Numbers given by several kinds compound: if this multiplier is 1.25 and that of
            // Frailty is 1.2, a character under both has a factor of 1.5 for DamageTaken. The
            // parameter of WorthTo that is discarded here is the target, as this score doesn't
            // depend on it. Scores that are not named keep their default.
            Icon = "SideEffectIcons/icon_vulnerable.png", Effect = GlobalEffectId.CharacterVulnerable,
            DamageTaken = rules => rules.VulnerableDamageMultiplier,
            WorthTo = (bots, _) => new(Offensive: bots.VulnerableOffensiveSideEffectScore),
        },
        new(SideEffectId.Dazed)
        {
            Icon = "SideEffectIcons/icon_daze.png", Effect = GlobalEffectId.CharacterDazed, Color = Color.Parse("#5DBFDA"),
            WalkSpeed = rules => rules.DazedMoveSpeedMultiplier, AttackSpeed = rules => rules.DazedAttackSpeedMultiplier,
            WorthTo = (bots, _) => new(Defensive: bots.DazedDefensiveSideEffectScore, Position: bots.DazedPositionScore, Moving: bots.DazedPositionScoreMoving),
        },
        new(SideEffectId.Frozen)
        {
            Icon = "SideEffectIcons/icon_frozen.png", Effect = GlobalEffectId.CharacterFreeze, Color = Color.Parse("#D7FAF7"),
            AlsoIn = nameof(SideEffectId.CrowdControl),
            WorthTo = (bots, _) => new(Defensive: bots.FrozenDefensiveSideEffectScore, Position: bots.FrozenPositionScore,
                Moving: bots.FrozenPositionScoreMoving),
        },
        new(SideEffectId.Enraged)
        {
            Icon = "SideEffectIcons/icon_rage.png", Effect = GlobalEffectId.CharacterEnraged, Color = Color.Parse("#E0008F"),
            AttackSpeed = rules => rules.EnragedAttackSpeedMultiplier, DamageDealt = rules => rules.EnragedDamageMultiplier,
            WorthTo = (bots, _) => new(Offensive: bots.EnragedOffensiveSideEffectScore),
        },
        new(SideEffectId.Protected)
        {
            Icon = "SideEffectIcons/icon_protected.png", Effect = GlobalEffectId.CharacterInvincible, Color = Color.Parse("#A0CAF4"),
            AlsoIn = nameof(CalculateBaseDamage),
            WorthTo = (bots, _) => new(Defensive: bots.ProtectedDefensiveSideEffectScore),
        },
        new(SideEffectId.Taunted)
        {
            Icon = "SideEffectIcons/icon_taunt.png", Effect = GlobalEffectId.CharacterTaunted, AlsoIn = nameof(TargetFinder),
            WorthTo = (bots, _) => new(Defensive: bots.TauntedDefensiveSideEffectScore),
        },
        new(SideEffectId.Frightened)
        {
            Icon = "SideEffectIcons/icon_frightened.png", Effect = GlobalEffectId.CharacterFrightened, Color = Color.Parse("#7957CB"),
            AlsoIn = nameof(BrainExternalInfluence),
            WorthTo = (bots, _) => new(Defensive: bots.FrightenedDefensiveSideEffectScore, Position: bots.FrightenedPositionScore),
        },
        new(SideEffectId.Slowed)
        {
            Icon = "SideEffectIcons/icon_slow.png", Effect = GlobalEffectId.CharacterSlowed,
            WalkSpeed = rules => rules.SlowedMoveSpeedMultiplier,
            WorthTo = (bots, _) => new(Position: bots.SlowedPositionScore, Moving: bots.SlowedPositionScoreMoving),
        },
        new(SideEffectId.Revenge)
        {
            Icon = "SideEffectIcons/icon_revenge.png", Effect = GlobalEffectId.CharacterRevenge, AlsoIn = nameof(Combat),
            WorthTo = (bots, _) => new(Offensive: bots.RevengeOffensiveSideEffectScore),
        },
        new(SideEffectId.Weakened)
        {
            Text = "sts:se_ueakened",      // others know it by this name
            Icon = "SideEffectIcons/icon_weaken.png", Effect = GlobalEffectId.CharacterWeakened, AlsoIn = nameof(CharacterGo.CalculateAttack),
            DamageDealt = rules => rules.WeakenedDamageMultiplier,
            WorthTo = (bots, _) => new(Defensive: bots.WeakenedDefensiveSideEffectScore),
        },
        new(SideEffectId.Untargetable)
        {
            Icon = "", Effect = GlobalEffectId.None, AlsoIn = nameof(Targeting),
            WorthTo = (bots, _) => new(Defensive: bots.UntargetableDefensiveSideEffectScore),
        },
        new(SideEffectId.Stunned)
        {
            Icon = "SideEffectIcons/icon_stunned.png", Effect = GlobalEffectId.CharacterStunned, Color = Color.Parse("#E56F37"),
            AlsoIn = nameof(SideEffectId.CrowdControl),
            WorthTo = (bots, _) => new(Defensive: bots.StunnedDefensiveSideEffectScore, Position: bots.StunnedPositionScore,
                Moving: bots.StunnedPositionScoreMoving),
        },
        new(SideEffectId.Chilled)
        {
            Icon = "SideEffectIcons/icon_chilled.png", Effect = GlobalEffectId.CharacterChilled,
            WalkSpeed = rules => rules.ChilledMoveSpeedMultiplier, AttackSpeed = rules => rules.ChilledAttackSpeedMultiplier,
            DamageDealt = rules => rules.ChilledAttackDamageMultiplier,
            WorthTo = (bots, _) => new(Defensive: bots.ChilledDefensiveSideEffectScore, Position: bots.ChilledPositionScore,
                Moving: bots.ChilledPositionScoreMoving),
        },
        new(SideEffectId.HealingCurse)
        {
            Icon = "SideEffectIcons/icon_healingcurse.png", Effect = GlobalEffectId.CharacterHealingCurse,
            HealingTaken = rules => rules.HealingCurseMultiplier,
            WorthTo = (bots, target) => new(Offensive: bots.HealingCurseOffensiveSideEffectScore
                + bots.HealingCurseOffensiveSideEffectScorePerMissingHealthFraction * (1 - target.HealthNormalised)),
        },
        new(SideEffectId.Vampirism)
        {
            Text = "sts:se_ampirism",      // others know it by this name
            Icon = "SideEffectIcons/icon_vampirism.png", Effect = GlobalEffectId.CharacterVampirism, AlsoIn = nameof(Combat),
            WorthTo = (bots, _) => new(Defensive: bots.VampirismDefensiveSideEffectScore),
        },
        new(SideEffectId.Fortitude)
        {
            Icon = "SideEffectIcons/icon_fortitude.png", Effect = GlobalEffectId.CharacterFortitude,
            DamageDealt = rules => rules.FortitudeDamageMultiplier, Defense = rules => rules.FortitudeDefenseMultiplier,
            WorthTo = (bots, _) => new(Offensive: bots.FortitudeOffensiveSideEffectScore, Defensive: bots.FortitudeDefensiveSideEffectScore),
        },
        new(SideEffectId.Trapped)
        {
            Icon = "SideEffectIcons/icon_trapped.png", Effect = GlobalEffectId.CharacterTrapped, AlsoIn = nameof(CharacterGo.CanTeleport),
            WalkSpeed = rules => rules.TrappedMoveSpeedMultiplier, DamageTaken = rules => rules.TrappedDamageMultiplier,
            WorthTo = (bots, target) => new(Offensive: bots.TrappedOffensiveSideEffectScore, Moving: bots.TrappedPositionScoreMoving,
                Position: bots.TrappedPositionScore + (ActionScorer.HasMoveAbility(target) ? bots.TrappedPositionScoreMoveAbility : 0)),
        },
        new(SideEffectId.HealDebuffs)
        {
            Icon = "SideEffectIcons/icon_removedebuff.png", Effect = GlobalEffectId.CharacterHealDebuffs,
            AlsoIn = nameof(SideEffectComponent.IsImmuneToSideEffect),
            WorthTo = (bots, target) => new(Defensive: bots.HealDebuffsDefensiveSideEffectScore,
                Healing: bots.HealDebuffsHealingScorePerDebuff * target.SideEffectComponent.CountSideEffects(SideEffectId.Debuffs)),
        },
        new(SideEffectId.SummonCurse)
        {
            Icon = "SideEffectIcons/icon_bonecurse.png", Effect = GlobalEffectId.CharacterSummonCurse, AlsoIn = nameof(SideEffectComponent.OnCharacterDie),
            WorthTo = (_, _) => default,      // as much as whom it summons
        },
        new(SideEffectId.Speed)
        {
            Icon = "SideEffectIcons/icon_speed.png", Effect = GlobalEffectId.None,
            WalkSpeed = rules => rules.SpeedMoveSpeedMultiplier,
            WorthTo = (bots, _) => new(Position: bots.SpeedPositionSideEffectScore, Moving: bots.SpeedPositionSideEffectScoreMoving),
        },
        new(SideEffectId.Frailty)
        {
            Icon = "SideEffectIcons/icon_frailty.png", Effect = GlobalEffectId.CharacterFrailty,
            DamageDealt = rules => rules.FrailtyDamageDealtMultiplier, DamageTaken = rules => rules.FrailtyDamageTakenMultiplier,
            WorthTo = (bots, _) => new(Defensive: bots.FrailtyDefensiveSideEffectScore),
        },
    }.ToFrozenDictionary(kind => kind.Id);
}
