/*
 * Holds one thing to show at a given distance of the flight, and carries it over the network. The
 * type decides which of the other properties mean anything: each factory method fills in those of
 * its own type, and the rest keep their defaults. Serialize writes distance and type first and
 * then just the values of that type, and Deserialize uses the type to know what follows. The two
 * must therefore change together, value by value, as the data has no names or lengths to recover
 * by.
 */
namespace Game.Battle;

/// Something that clients show when their copy of the flight gets as far.
public sealed class SlingshotSyncTrigger
{
    /// <summary>
    /// The number of each entry is what is sent, from 0 for TriggerVfx to 4 for SetFaceDirection.
    /// Putting a new one in between shifts the later ones, and both ends must agree on them.
    /// </summary>
    public enum TriggerType { TriggerVfx, TriggerAnimation, TriggerImpactAnimation, FireProjectile, SetFaceDirection }

    public float TriggerAtDistance { get; private init; }
    public TriggerType Type { get; private init; }
    /// <summary>
    /// Unlike distance and type, the values from here on can be set after construction, because
    /// Deserialize learns which of them to read only once it has the type.
    /// </summary>
    public VfxSetupDef? Vfx { get; private set; }
    public AimResult PlayVfxAt { get; private set; }
    public AnimationId PlayAnimation { get; private set; } = AnimationId.Stand;
    public bool ForceAnimation { get; private set; }
    public Vector3 ImpactAnimationSourcePosition { get; private set; }
    public float ImpactAnimationStrength { get; private set; }
    public uint ProjectileTicket { get; private set; }
    public Vector2 FaceDirection { get; private set; }
    public bool FaceImmediately { get; private set; }

    public static SlingshotSyncTrigger CreateVfx(float distance, VfxSetupDef vfx, AimResult aim) =>
        new() { TriggerAtDistance = distance, Type = TriggerType.TriggerVfx, Vfx = vfx, PlayVfxAt = aim };

    public static SlingshotSyncTrigger CreateAnimation(float distance, AnimationId pose, bool force) =>
        new() { TriggerAtDistance = distance, Type = TriggerType.TriggerAnimation, PlayAnimation = pose, ForceAnimation = force };

    /// <summary>
    /// The position comes before the strength here, but the strength goes first in the data.
    /// </summary>
    public static SlingshotSyncTrigger CreateImpactAnimation(float distance, Vector3 sourcePosition, float strength) =>
        new() { TriggerAtDistance = distance, Type = TriggerType.TriggerImpactAnimation, ImpactAnimationSourcePosition = sourcePosition,
            ImpactAnimationStrength = strength };

    public static SlingshotSyncTrigger CreateFireProjectile(float distance, uint ticket) =>
        new() { TriggerAtDistance = distance, Type = TriggerType.FireProjectile, ProjectileTicket = ticket };

    public static SlingshotSyncTrigger CreateSetDirection(float distance, Vector2 direction, bool faceImmediately) =>
        new() { TriggerAtDistance = distance, Type = TriggerType.SetFaceDirection, FaceDirection = direction, FaceImmediately = faceImmediately };

    public override string ToString() => $"{TriggerAtDistance}-{Type}";

    /// <summary>
    /// `vfxSyncing` is used for TriggerVfx alone, and the reading end needs its own to turn the
    /// data back into an effect.
    /// </summary>
    public void Serialize(TypedBinaryWriter writer, VfxSyncingComponent vfxSyncing)
    {
        writer.WriteFloat(TriggerAtDistance);
        writer.WriteInt((int)Type);
        switch (Type)
        {
            case TriggerType.TriggerVfx:
                vfxSyncing.Serialize(Vfx, writer);
                AimResult.Serialize(PlayVfxAt, writer);
                break;
            case TriggerType.TriggerAnimation:
                PlayAnimation.Serialize(writer);
                writer.WriteBool(ForceAnimation);
                break;
            case TriggerType.TriggerImpactAnimation:
                writer.WriteFloat(ImpactAnimationStrength);
                writer.WriteVector3(ImpactAnimationSourcePosition);
                break;
            case TriggerType.FireProjectile:
                writer.WriteUInt(ProjectileTicket);
                break;
            case TriggerType.SetFaceDirection:
                // Written as a relative position, so it has to be read as one too.
                writer.WriteVector2RelPos(FaceDirection);
                writer.WriteBool(FaceImmediately);
                break;
        }
    }

    public static SlingshotSyncTrigger Deserialize(TypedBinaryReader reader, NetworkBehaviour resolver, VfxSyncingComponent vfxSyncing)
    {
        // Initializers run in the order they are written, so the distance is read before the type,
        // just as Serialize wrote them. Swapping the two would misread both.
        var made = new SlingshotSyncTrigger { TriggerAtDistance = reader.ReadFloat(), Type = (TriggerType)reader.ReadInt() };
        switch (made.Type)
        {
            case TriggerType.TriggerVfx:
                made.Vfx = vfxSyncing.Deserialize(reader);
                made.PlayVfxAt = AimResult.Deserialize(reader, resolver);
                break;
            case TriggerType.TriggerAnimation:
                made.PlayAnimation = AnimationId.Deserialize(reader);
                made.ForceAnimation = reader.ReadBool();
                break;
            case TriggerType.TriggerImpactAnimation:
                // The strength is read first, to match Serialize.
                made.ImpactAnimationStrength = reader.ReadFloat();
                made.ImpactAnimationSourcePosition = reader.ReadVector3();
                break;
            case TriggerType.FireProjectile:
                made.ProjectileTicket = reader.ReadUInt();
                break;
            case TriggerType.SetFaceDirection:
                made.FaceDirection = reader.ReadVector2RelPos();
                made.FaceImmediately = reader.ReadBool();
                break;
        }
        return made;
    }
}
