using Game.Floor;

namespace Game.Battle;

public sealed partial class AbilityDef
{
    public LocalizedKey LocalizedName =>
        _localizedName ??= string.IsNullOrEmpty(DisplayName) ? LocalizedKey.Empty : LocalizationGlobals.MetaGame(DisplayName);

    /// The kinds that are set, in their fixed order.
    public IEnumerable<IAbilityDefSpecialisation> GetAllSpecializations() =>
        new IAbilityDefSpecialisation?[]
        {
            CloseCombat, RangedCombat, Incantation, Suicide, GoldenFist, Charge, ChargeChain, Beam, TargetedBeam, LineAttack, CastMagic,
            Transform, JumpAttack, MoveAttack, TeleportAttack, GeminiAttack,
        }.OfType<IAbilityDefSpecialisation>();

    public PowerDef? GetPowerDef() => MainKind.GetPowerDef();
    public CatchArea GetCatchArea() => MainKind.GetCatchArea();
    public IEnumerable<PowerDef?> GetAllPowerDefs() => GetAllSpecializations().SelectMany(kind => kind.GetAllPowerDefs());

    // Battles ask all the time, so this costs no memory.
    private IAbilityDefSpecialisation MainKind =>
        (IAbilityDefSpecialisation?)CloseCombat
            ?? RangedCombat ?? Incantation ?? Suicide ?? GoldenFist ?? Charge ?? ChargeChain ?? Beam ?? TargetedBeam ?? LineAttack ??
        CastMagic ?? Transform ?? JumpAttack ?? MoveAttack ?? TeleportAttack ?? (IAbilityDefSpecialisation?)GeminiAttack ??
        throw new NotImplementedException($"Ability \"{Id}\" has no kind.");

    public AbilityTags GetAbilityTags()
    {
        var all = TagsOf(CloseCombat) | TagsOf(RangedCombat) | TagsOf(Incantation) | TagsOf(Suicide) | TagsOf(GoldenFist) | TagsOf(Charge) | TagsOf(ChargeChain)
            | TagsOf(Beam) | TagsOf(TargetedBeam) | TagsOf(LineAttack) | TagsOf(CastMagic) | TagsOf(Transform) | TagsOf(JumpAttack) | TagsOf(MoveAttack)
            | TagsOf(TeleportAttack) | TagsOf(GeminiAttack);
        foreach (var tags in AdditionalTags ?? []) all |= tags;
        return all;
    }

    private static AbilityTags TagsOf(IAbilityDefSpecialisation? kind) => kind?.GetAbilityTags() ?? 0;

    /// A manual aim goes to the character next to the finger.
    public bool SnapToTarget =>
        AimFilters is { ManualAimSnap: not AimFilterDef.ManualAimSnapType.Off } or { TargetRestrictions: AimFilterDef.AimTargetRestrictions.MustHaveTarget };

    public bool AllowManualAimPositionInInvalidAreas =>
        AimFilters is { AimUsage: AimFilterDef.AimUsageModifier.AsAimDirection or AimFilterDef.AimUsageModifier.ScaleCatchArea };
}
