/*
 * Holds what an attack needs to start, and carries it over the network.
 * CreateFromAbilityAndAimResult builds on CreateFromAimResult and adds the warning time for
 * signposted abilities on the server. Pack and Unpack transfer the aim and both times, but not
 * ChargePaid. An attack without an aim is represented by the one shared NoneParameters.
 */
namespace Game.Battle;

/// Where an attack aims, and how early it may hit.
public sealed class AttackActParameters : ActParameters
{
    /// An attack without an aim. Shared: never changed.
    public static readonly AttackActParameters NoneParameters = new();

    public AimResult AimResult = AimResult.NoneResults;
    public bool ChargePaid;                                 // the server's only
    public float MinTimeBeforePower, RoundTripTime;         // seconds

    public AttackActParameters() => TheType = Type.AttackActs;

    public bool IsValid => !AimResult.IsNone() && AimResult.IsValid();
    public CharacterGo? GetFirstCharacter() => AimResult.IsNone() ? null : AimResult.Character;

    public static AttackActParameters CreateFromAimResult(CharacterGo source, AimResult aimResult) =>
        aimResult.IsNone() ? NoneParameters : new AttackActParameters { AimResult = aimResult, RoundTripTime = CalculateRoundTripTime(source) };

    /// Players get to see the marker of a signposted ability before it hits.
    public static AttackActParameters CreateFromAbilityAndAimResult(CharacterGo source, AbilityDef ability, AimResult aimResult)
    {
        var parameters = CreateFromAimResult(source, aimResult);
        // The comparison keeps the shared NoneParameters from being written to. Without a
        // signpost, or on a client, the minimum time stays 0.
        if (parameters != NoneParameters && ability.Signposting is { } marker && source.IsServer && source.LevelGo?.AbilitySignposting is { } signposting)
            parameters.MinTimeBeforePower = signposting.CalculateMinTimeBeforeAbilityPower(marker, parameters.RoundTripTime);
        return parameters;
    }

    /// <summary>
    /// Only a remote server has a round trip to allow for; everywhere else the result is 0.
    /// </summary>
    public static float CalculateRoundTripTime(CharacterGo source) =>
        source.IsServer && source.LevelScene.IsRemoteServer && source.Endpoint is ServerEndpoint server ? server.GetMaxClientRtt() : 0;

    public override void Pack(TypedBinaryWriter w)
    {
        // Without an aim the flag is all that is sent, and the times are left out.
        bool hasAim = !AimResult.IsNone();
        w.WriteBool(hasAim);
        if (!hasAim) return;
        AimResult.Serialize(AimResult, w);
        w.WriteFloat(MinTimeBeforePower);
        w.WriteFloat(RoundTripTime);
    }

    public override void Unpack(TypedBinaryReader r, NetworkBehaviour resolver)
    {
        // Reads in the order of Pack and overwrites this instance, which therefore must not be
        // NoneParameters.
        AimResult = AimResult.NoneResults;
        if (!r.ReadBool()) return;
        AimResult = AimResult.Deserialize(r, resolver);
        MinTimeBeforePower = r.ReadFloat();
        RoundTripTime = r.ReadFloat();
    }
}
