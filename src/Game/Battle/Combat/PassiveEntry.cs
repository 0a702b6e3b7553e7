using static Game.Battle.Combat;
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// One passive of one owner in battle: its values at the owner's level, and what is left of it.
public sealed class PassiveEntry(PassiveDef def, CharacterGo? owner, PlayerGo? ownerPlayer)
{
    public readonly PassiveDef Def = def;
    public readonly CharacterGo? Owner = owner;             // none for a player's passive
    public readonly PlayerGo? OwnerPlayer = ownerPlayer;
    public TeamId OwnerTeam;
    public float OwnerLevel = 1, OwnerStarRank = 1;
    public BoostDef? TriggeredFromBoost;

    public PassiveCooldown? CooldownTimer;
    public float ContinuousTriggerTimer;                    // seconds
    public int EffectPowerIndex;                            // the level, from 0
    public int TriggerStock;                                // negative: any number
    public int TriggerEveryCount, TriggerAttemptCounter, TriggerSameTargetCount;
    public float TriggerChance, TriggerValue, ContinuousTriggerTickTime;
    public PowerTags TriggerPowerTagsRequired, TriggerPowerTagsForbidden;
    public TeamId SourceTeamMask;
    public PowerDef? PowerDef;
    public StatBonusDef? StatBonus;
    public SideEffectId DebuffType, BuffType;
    public bool CanBeDisabled;                              // its bonus is in force, until the owner recovers

    public void RestartTimer() => ContinuousTriggerTimer = MathF.Max(ContinuousTriggerTickTime, 0);
}

/// Of a single entry, or of all with the same passive.
public sealed class PassiveCooldown(PassiveDef.CooldownType type, float cooldownTime)
{
    private float _timer;

    public PassiveDef.CooldownType Type { get; } = type;
    public bool CoolingDown => _timer > 0;
    public void StartCooldown() => _timer = cooldownTime;
    public void Tick() => _timer = MathF.Max(_timer - Dt.Fixed, 0);
}
