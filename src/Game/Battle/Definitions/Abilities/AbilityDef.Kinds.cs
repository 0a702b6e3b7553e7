/*
 * Answers questions about an ability by asking the kinds that are set on it. Kinds lists them in
 * order, and FirstKind takes the first that is not null. Power and catch area come from that one
 * alone, while tags and the list of all powers gather from every kind set.
 */
using Game.Floor;

namespace Game.Battle;

public sealed partial class AbilityDef
{
    /// <summary>
    /// Worked out on first read and then kept, so a later change of DisplayName does not show.
    /// </summary>
    public LocalizedKey LocalizedName =>
        _localizedName ??= string.IsNullOrEmpty(DisplayName) ? LocalizedKey.Empty : LocalizationGlobals.MetaGame(DisplayName);

    /// In their fixed order: a new kind joins here.
    private static readonly Func<AbilityDef, IAbilityDefSpecialisation?>[] Kinds =
    [
        static ability => ability.CloseCombat, static ability => ability.RangedCombat, static ability => ability.Incantation,
        static ability => ability.Suicide, static ability => ability.GoldenFist, static ability => ability.Charge, static ability => ability.ChargeChain,
        static ability => ability.Beam, static ability => ability.TargetedBeam, static ability => ability.LineAttack, static ability => ability.CastMagic,
        static ability => ability.Transform, static ability => ability.JumpAttack, static ability => ability.MoveAttack,
        static ability => ability.TeleportAttack, static ability => ability.GeminiAttack,
    ];

    /// Those that are set.
    public IEnumerable<IAbilityDefSpecialisation> GetAllSpecializations() => Kinds.Select(kind => kind(this)).OfType<IAbilityDefSpecialisation>();

    /// The first of them decides what the ability does. Battles ask all the time, so this costs no memory.
    public IAbilityDefSpecialisation? FirstKind
    {
        get
        {
            // With both CloseCombat and Beam set, CloseCombat wins because it stands earlier in
            // Kinds.
            foreach (var kind in Kinds)
                if (kind(this) is { } own) return own;
            return null;
        }
    }

    public PowerDef? GetPowerDef() => MainKind.GetPowerDef();
    public CatchArea GetCatchArea() => MainKind.GetCatchArea();
    /// <summary>
    /// May contain nulls, and is empty without a kind, where GetPowerDef throws.
    /// </summary>
    public IEnumerable<PowerDef?> GetAllPowerDefs() => GetAllSpecializations().SelectMany(kind => kind.GetAllPowerDefs());

    /// <summary>
    /// For callers that cannot go on without a kind; use FirstKind where null is acceptable.
    /// </summary>
    private IAbilityDefSpecialisation MainKind => FirstKind ?? throw new NotImplementedException($"Ability \"{Id}\" has no kind.");

    public AbilityTags GetAbilityTags()
    {
        AbilityTags all = 0;
        // A union: one kind with MovesUser is enough to set it for the ability.
        foreach (var kind in Kinds) all |= kind(this)?.GetAbilityTags() ?? 0;
        foreach (var tags in AdditionalTags ?? []) all |= tags;
        return all;
    }

    /// A manual aim goes to the character next to the finger.
    public bool SnapToTarget =>
        AimFilters is { ManualAimSnap: not AimFilterDef.ManualAimSnapType.Off } or { TargetRestrictions: AimFilterDef.AimTargetRestrictions.MustHaveTarget };

    /// <summary>
    /// False without AimFilters, as the pattern does not match null.
    /// </summary>
    public bool AllowManualAimPositionInInvalidAreas =>
        AimFilters is { AimUsage: AimFilterDef.AimUsageModifier.AsAimDirection or AimFilterDef.AimUsageModifier.ScaleCatchArea };
}
