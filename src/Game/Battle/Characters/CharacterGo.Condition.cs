/*
 * Answers questions about a character for brains, acts, combat and the interface, mostly straight
 * from fields that the class's other code changes. Some answers are put together: an act counts as
 * running only if its slot is current and it isn't done, and abilities fall back from an override
 * to the definition. A few depend on the side, such as the targeting priority, or on the squad,
 * such as the special charge. Asking changes nothing, save that the rule trigger is created when
 * first asked for.
 */
using Game.Client;
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// What state a character is in: alive, busy, healthy, ready.
public abstract partial class CharacterGo
{
    /// <summary>
    /// Dying counts as dead too, so this turns true as soon as DieOnServer has changed the state,
    /// before the death has played out.
    /// </summary>
    public bool IsDead() => _alive != AliveState.Alive;
    public bool IsActive() => Object.IsActive;
    public bool IsActiveAndNotDead() => !IsDestroyed && _alive == AliveState.Alive && IsActive();
    /// <summary>
    /// Unlike IsActiveAndNotDead this doesn't ask whether the object was destroyed, so the two are
    /// not exact opposites.
    /// </summary>
    public bool IsInactiveOrDead() => !IsActive() || IsDead();

    public float Hitpoints => _health.Hitpoints;
    public float MaxHitpoints => _health.Capacity;
    public float Armor => _armor.Hitpoints;
    public float HealthNormalised => _health.HitpointsNormalised;
    public float HealthMissing => _health.Capacity - _health.Hitpoints;
    public float TotalHealthAndArmor => Hitpoints + Armor;
    public float ReflectedDmgPct => _reflectedDmgPct;
    public void SetReflectedDamagePct(float pct) => _reflectedDmgPct = pct;

    public ActBase? CurrentAct => _currentAct;
    public ActSlotId CurrentActSlotId => _currentActSlotId;
    public GridBasedMovementAct? GridBasedMovementAct => _actSlots.GetValueOrDefault(ActSlotId.GridBasedMovement) as GridBasedMovementAct;
    public DeathAct? DeathAct => _actSlots.GetValueOrDefault(ActSlotId.DeathAct) as DeathAct;
    /// <summary>
    /// The pattern takes in both slots before the &amp;&amp; applies, so IsActing is required for
    /// either kind of movement.
    /// </summary>
    public bool IsMoving() => _currentActSlotId is ActSlotId.Movement or ActSlotId.GridBasedMovement && IsActing();
    public bool IsRegularAttacking() => IsPerforming(ActSlotId.RegularAttack);
    public bool IsPerformingGenericAction() => IsPerforming(ActSlotId.GenericAction);
    public bool IsSpecialAbilityRunning() => IsPerforming(ActSlotId.SpecialAbility);
    public bool IsPassiveAbilityRunning() => IsPerforming(ActSlotId.PassiveAbility);
    private bool IsPerforming(ActSlotId slot) => _currentActSlotId == slot && IsActing();
    /// <summary>
    /// The current act can already be done while its slot is still set, which is why the slot alone
    /// proves nothing.
    /// </summary>
    private bool IsActing() => _currentAct is { } act && !act.IsDone();

    public bool HasRegularAttack() => _actSlots.ContainsKey(ActSlotId.RegularAttack);
    public bool HasSpecialAbility() => _actSlots.ContainsKey(ActSlotId.SpecialAbility);
    /// <summary>
    /// Tells whether the character is made for walking: it needs a movement act, a walk speed above
    /// zero and a body that isn't immovable. Passing effects don't count here; CanMove adds them
    /// through the speed multiplier, so a character slowed to 0 has locomotion but can't move.
    /// </summary>
    public bool HasLocomotion() =>
        (_actSlots.ContainsKey(ActSlotId.Movement) || _actSlots.ContainsKey(ActSlotId.GridBasedMovement))
        && _def.GetWalkSpeed(null) > 0 && _def.CollisionCategory != CollisionCategory.Immovable;
    public bool CanMove() => HasLocomotion() && CalculateWalkSpeedMultiplier() > 0;
    public bool CanTeleport() => !SideEffectComponent.HasSideEffect(SideEffectId.Trapped);

    public BrainBase? CurrentBrain => _currentBrain;
    public BrainId CurrentBrainId => _currentBrain?.Id ?? BrainId.None;
    public BrainId DefaultBrain => _defaultBrain;
    public BrainSpecialAbility? SpecialAbilityBrain => BrainIn<BrainSpecialAbility>(BrainId.SpecialAbility);
    public BrainPassiveAbility? PassiveAbilityBrain => BrainIn<BrainPassiveAbility>(BrainId.PassiveAbility);
    public BrainMiniCutActor? MiniCutActorBrain => BrainIn<BrainMiniCutActor>(BrainId.MiniCutActor);
    public BrainSlingshot? SlingshotBrain => BrainIn<BrainSlingshot>(BrainId.Slingshot);
    /// <summary>
    /// Gives null for an id beyond the array, for an empty place and for a brain of another type,
    /// so callers need only one check.
    /// </summary>
    private T? BrainIn<T>(BrainId id) where T : BrainBase => (int)id < _brains.Length ? _brains[(int)id] as T : null;

    public TargetFinder TargetFinder => _targetFinder;
    public CharacterGo? CurrentTarget => _targetFinder.CurrentTarget;
    public bool HasTarget => CurrentTarget is not null;
    /// <summary>
    /// The gate is what SetInvulnerable opens and closes, and it does so on the server only; a
    /// client answers from its own field instead.
    /// </summary>
    public CharacterDef.PriorityType PriorityType => IsClient ? _clientSidePriorityType : _targetingPriorityGate.Value;
    /// <summary>
    /// Without an ability the answer is -1, so callers must not take the result for a range
    /// unchecked.
    /// </summary>
    public float GetEffectParameter(AbilityDef? ability, bool isSpecialAbility) =>
        ability is null ? -1 : GetModifiedAbilityCatchAreaForAiming(ability, isSpecialAbility).GetEffectParameter();

    /// A pair of heroes shares one charge.
    public SpecialCharger GetSpecialCharger() => (_ownedBySquad as GeminiSquad)?.SpecialCharger ?? _specialCharger;
    /// <summary>
    /// A full charge is 1. The &amp;&amp; binds first, so the cheat helps only characters under a
    /// player's control, while a full charge is enough for anyone.
    /// </summary>
    public bool IsSpecialAbilityReady() =>
        GetSpecialCharger().ChargeNormalized >= 1 || _isPlayerControlled && HasCheat(CheatManagerGo.StateCheats.FreeSpecialAbilities);

    /// <summary>
    /// Setting null drops the override and brings back the definition's attack.
    /// </summary>
    [NotAuthored] public AbilityDef? RegularAttack { get => _regularAttack ?? _def.RegularAttack; set => _regularAttack = value; }
    /// <summary>
    /// The fallback may come from another character's definition, and is null if that one can't be
    /// found.
    /// </summary>
    [NotAuthored]
    public AbilityDef? SpecialAbility { get => _specialAbility ?? GetCharacterDefToBuildSpecialFrom()?.SpecialAbility; set => _specialAbility = value; }
    public PowerDef? GetRegularAttackPower() => RegularAttack?.GetPowerDef();
    /// <summary>
    /// Zero means that the character uses its own special ability. Any other value is looked up in
    /// the character assets, which gives null while these have no instance.
    /// </summary>
    public CharacterDef? GetCharacterDefToBuildSpecialFrom() =>
        _def.CopySpecialAbilityFrom == 0 ? _def : NewCharacterAssets.Instance?.GetCharacterDef(_def.CopySpecialAbilityFrom, "");

    /// <summary>
    /// Created on first use. ReceiveDamage goes by the field and not by this property, so a
    /// character whose trigger nobody asked for reports no damage to it and creates none.
    /// </summary>
    public RuleTriggerComponent RuleTrigger => _ruleTrigger ??= new RuleTriggerComponent(this);

    public float TargetDetectionRange => _targetDetectionRange;
    public float StayInsideRadius => _stayInsideRadius;
    public bool CombatStance => _combatStance;
    public CharacterVariationsDef? GetCurVariation() => _curVariation;
    public IReadOnlyCollection<MagicInstanceGo> GetAttachedMagicInstances() => _attachedMagics;

    public UiOwnerTypes UiOwnerType => _uiOwnerType;
    public UiOwnerAttitude UiOwnershipAttitude => _uiOwnerAttitude;
    public CharacterRendererBase? Renderer => _charRender;
    public HealthBar? HealthBar => _healthbar;
    public LogicalPose CurrentLogicalPose => _logicalPose;
}
