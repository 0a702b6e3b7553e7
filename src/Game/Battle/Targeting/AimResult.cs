/*
 * Describes an aim as a value that can be copied, changed and sent. The Create methods end in the
 * one that takes a mode, or in NoneResults when the target is gone. Mode says which fields count,
 * so look at it before Character. Serialize and Deserialize must keep to the same order of fields.
 * An aimed character can vanish after the aim was made, which is what IsValid finds out.
 */
namespace Game.Battle;

/// Where something is aimed: nowhere, at a character or at a position.
public struct AimResult
{
    public enum ModeType { None, Character, Position }

    public ModeType Mode;
    /// <summary>
    /// Can be null in mode Character too, when Deserialize didn't find the id.
    /// </summary>
    public CharacterGo? Character;
    /// <summary>
    /// Taken when the aim is made. They don't follow the character, so they stay usable after it
    /// has moved or gone.
    /// </summary>
    public Vector3 Position3D, Direction3D;
    public int Altitude;
    public CatchArea CustomCatchArea;       // travels with the aim

    /// <summary>
    /// The default works as no aim because None is the first mode and so has the value 0.
    /// </summary>
    public static readonly AimResult NoneResults = default;

    public readonly Vector2 Position => Position3D;
    /// <summary>
    /// Flattened first and normalized afterwards, so the length doesn't depend on the part that was
    /// dropped.
    /// </summary>
    public readonly Vector2 Direction => ((Vector2)Direction3D).Normalized;

    /// <summary>
    /// Reads the target's position before the test for its existence, so the target mustn't be null
    /// here.
    /// </summary>
    public static AimResult Create(CharacterGo target, CatchArea customCatchArea) => Create(target, target.Position, target.Forward, customCatchArea);

    /// <summary>
    /// A target that is gone gives no aim at all: the position and direction passed in are dropped,
    /// and it doesn't turn into an aim at a position.
    /// </summary>
    public static AimResult Create(CharacterGo? target, Vector3 pos, Vector3 dir, CatchArea customCatchArea) =>
        target.Exists() ? Create(ModeType.Character, target, pos, dir, target.Altitude.FundamentalAltitude, customCatchArea) : NoneResults;

    public static AimResult Create(ModeType mode, CharacterGo? target, Vector3 pos, Vector3 dir, int altitude, CatchArea customCatchArea) =>
        new() { Mode = mode, Character = target, Position3D = pos, Direction3D = dir, Altitude = altitude, CustomCatchArea = customCatchArea };

    /// <summary>
    /// With no character to take the altitude from, the caller has to give it.
    /// </summary>
    public static AimResult Create(Vector3 position, Vector3 direction, int altitude, CatchArea customCatchArea) =>
        Create(ModeType.Position, null, position, direction, altitude, customCatchArea);

    /// <summary>
    /// Mode and Character stay, so an aim at a character is still one, just with another position.
    /// </summary>
    public readonly AimResult CopyWithPosition(Vector3 pos) => this with { Position3D = pos };
    public readonly AimResult CopyWithCustomCatchArea(CatchArea catchArea) => this with { CustomCatchArea = catchArea };

    /// <summary>
    /// Not the opposite of IsValid: an aim at a character that has gone is neither none nor valid.
    /// </summary>
    public readonly bool IsNone() => Mode == ModeType.None;

    /// False once the aimed character is gone.
    public readonly bool IsValid() => Mode switch
    {
        ModeType.None => false,
        ModeType.Character => Character.Exists(),
        ModeType.Position => true,
        _ => throw new ArgumentOutOfRangeException(nameof(Mode), Mode, null),
    };

    public static void Serialize(AimResult aim, TypedBinaryWriter writer)
    {
        // The mode goes first because it decides what follows. For None nothing does, and the
        // reader stops at the same point.
        writer.WriteInt((int)aim.Mode);
        switch (aim.Mode)
        {
            case ModeType.None: return;
            case ModeType.Character or ModeType.Position:
                // The id is written in mode Character alone, and Invalid stands in for a missing
                // character, so the reader finds an id there in any case.
                if (aim.Mode == ModeType.Character) writer.WriteSyncedObjectId(aim.Character?.SyncedObjectId ?? SyncedObjectId.Invalid);
                writer.WriteVector3(aim.Position3D);
                writer.WriteVector3(aim.Direction3D);
                writer.WriteInt(aim.Altitude);
                break;
            default:
                Log.Combat?.Warning($"Unknown AimResult mode {aim.Mode}");
                break;
        }
        aim.CustomCatchArea.Serialize(writer);
    }

    /// The resolver's side of the network knows the aimed character.
    public static AimResult Deserialize(TypedBinaryReader reader, NetworkBehaviour resolver)
    {
        var mode = (ModeType)reader.ReadInt();
        if (mode == ModeType.None) return NoneResults;
        if (mode is not (ModeType.Character or ModeType.Position))
        {
            Log.Combat?.Warning($"Unknown AimResult mode {mode}");
            return NoneResults;
        }
        // An id that isn't known here gives null, but the mode stays Character. The aim then has
        // its position, and IsValid is false.
        var character = mode == ModeType.Character ? resolver.FindSyncedObjectWithId<CharacterGo>(reader.ReadSyncedObjectId()) : null;
        // C# evaluates arguments from left to right, so these reads follow the order of Serialize.
        // Changing the order of the arguments would change what is read.
        return Create(mode, character, reader.ReadVector3(), reader.ReadVector3(), reader.ReadInt(), CatchArea.Deserialize(reader));
    }
}
