/*
 * Resolves powers that look for their targets themselves. For each entry it settles an area, aims,
 * lets the aim be processed, gathers the characters in the area and resolves every power of the
 * entry against each of them. An entry without a valid aim is dropped whole, its summons included.
 * One parcel and one borrowed target list serve all entries.
 */
namespace Game.Battle;

/// Powers that choose their own targets.
public partial class Combat
{
    private static readonly TargetFilterDef _defaultTargets = new();

    public void ResolveAimedPowers(CharacterGo attacker, CharacterGo? focusTarget, IReadOnlyList<AimedPowerDef> aimedPowers, PowerTags powerTags,
        uint powerClusterTicket)
    {
        _timeSinceLastCombatEvent = 0;
        var targets = TakeTargetList();

        var parcel = new ResolvePowerParcel(PowerEffects.Everything)
        {
            Attacker = attacker, AttackerLevel = attacker.Level, AttackerTeam = attacker.Team, PowerTags = powerTags, PowerCluster = powerClusterTicket,
        };
        // Entries without powers are left out here, since the area below may be taken from the
        // first power.
        foreach (var aimed in aimedPowers)
            if (aimed.Powers is { Length: > 0 }) ResolveAimedPower(parcel, aimed, focusTarget, targets);

        ReturnTargetList(targets);
    }

    private void ResolveAimedPower(ResolvePowerParcel parcel, AimedPowerDef aimed, CharacterGo? focusTarget, List<CharacterGo> targets)
    {
        var attacker = parcel.Attacker!;
        // The entry's own area comes first, then that of its first power, then the aimed target
        // alone.
        var area = aimed.CatchArea?.Convert() ?? CatchArea.None;
        if (area.IsNone()) area = Targeting.GetCatchAreaForPower(aimed.Powers![0]);
        if (area.IsNone()) area = CatchArea.AimTarget;

        var (aim, filter) = (AimResult.NoneResults, aimed.AimFilters ?? AimFilterDef.Default);
        // Aim assist rules win over the focus target, which is used only when there are none. With
        // neither, the aim stays invalid.
        if (aimed.AimAssist is { Length: > 0 } rules) Targeting.DoAimAssist(attacker, rules, filter, area, 0, ref aim, null, null, false);
        else if (focusTarget is not null) Targeting.GetAimForSpecificTarget(attacker, filter, area, focusTarget, ref aim);
        if (!aim.IsValid()) return;

        Targeting.ProcessAimResult(attacker, aimed.TargetProcessing, aim, out var processed);
        // Processing may replace the area, so this must come before the characters are gathered.
        if (!processed.CustomCatchArea.IsNone()) area = processed.CustomCatchArea;

        Targeting.GetCharactersInCatchArea(attacker, aimed.TargetFilters ?? _defaultTargets, processed, area, true, targets);
        foreach (var target in targets)
        {
            var direction = (target.Position - attacker.Position).Normalized;
            // A target on the attacker's very spot gives no direction, so the aim's own is used.
            if (direction == Vector2.Zero) direction = processed.Direction;
            // Target and aim are overwritten before each use, and the power goes into a copy, so
            // nothing carries over from the target before.
            parcel.Target = target;
            parcel.Aim = AimResult.Create(processed.Mode, processed.Character, processed.Position3D, direction, processed.Altitude, processed.CustomCatchArea);
            foreach (var power in aimed.Powers!) ResolvePower(parcel with { Power = power });
        }
        if (targets.Count > 0) return;

        // Summons come also when nobody is there.
        parcel.Target = focusTarget;
        parcel.Aim = AimResult.Create(processed.Mode, processed.Character, processed.Position3D, attacker.Forward3D, processed.Altitude,
            processed.CustomCatchArea);
        foreach (var power in aimed.Powers!)
            if (power.Summon is not null) ResolvePower(parcel with { Power = power });
    }
}
