/*
 * Blocks and frees cells by stamp and remembers on whose behalf. StampTiles writes the cells into
 * the map through SetBlocked and files the stamp in _activeDfStamps under its owner; IsCellStamped
 * looks through those records, not the map. DfStampOwner is the key, so its equality decides which
 * record a later call replaces or removes.
 */
using Proto.GameData.Dungeons;

namespace Game.Battle;

/// Buildings and blockers stamp the cells under them.
public sealed partial class AStar
{
    /// On whose behalf cells are blocked.
    public readonly partial record struct DfStampOwner(DfStampOwner.Type OwnerType, SyncedObjectId Sid, string MapCollisionName, RoomBlocker? Blocker)
    {
        public enum Type { Invalid, Character, SwitchableMapCollision, RoomBlocker }

        public static DfStampOwner Character(SyncedObjectId characterSid) => new(Type.Character, characterSid, "", null);
        public static DfStampOwner RoomBlocker(RoomBlocker roomBlocker) => new(Type.RoomBlocker, SyncedObjectId.Invalid, "", roomBlocker);

        public bool IsValid() => OwnerType switch
        {
            Type.Character => Sid != SyncedObjectId.Invalid,
            Type.SwitchableMapCollision => !string.IsNullOrEmpty(MapCollisionName),
            Type.RoomBlocker => Blocker is not null,
            _ => false,
        };

        /// Two blockers at one place are still two.
        public bool Equals(DfStampOwner other) =>
            OwnerType == other.OwnerType && Sid == other.Sid && MapCollisionName == other.MapCollisionName && ReferenceEquals(Blocker, other.Blocker);

        /// <summary>
        /// Has to agree with Equals, which compares blockers by reference, so it takes the identity
        /// hash and not the blocker's own.
        /// </summary>
        public override int GetHashCode() =>
            HashCode.Combine(OwnerType, Sid, MapCollisionName, Blocker is null ? 0 : System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(Blocker));

        public override string ToString() => OwnerType switch
        {
            Type.Invalid => "Invalid Stamp Owner",
            Type.Character => $"Character {Sid}",
            Type.SwitchableMapCollision => $"SwitchableMapCollision '{MapCollisionName}'",
            Type.RoomBlocker => $"Room blocker at {(RectInt)(Blocker?.GridSpacePosition ?? new Proto.Math.RectInt())}",
            _ => "Unknown Stamp Owner",
        };
    }

    /// Freed cells are free whatever else stands there.
    public void StampTiles(DistanceFieldStamp stamp, bool blocked, DfStampOwner owner)
    {
        for (int row = 0; row < stamp.height; row++)
            for (int column = 0; column < stamp.width; column++)
                if (stamp.blocked[column + row * stamp.width]) SetBlocked(stamp.x + column, stamp.y + row, blocked);
        _mapDirty = true;
        // Without a valid owner the cells have changed all the same, but no record tells that they
        // are stamped.
        if (!owner.IsValid()) return;
        // An owner has one record. A second stamp replaces it without freeing the cells of the
        // first, so free the old stamp before.
        if (blocked) _activeDfStamps[owner] = stamp;
        else _activeDfStamps.Remove(owner);
    }

    public bool IsCellStamped(Vector2Int pos) => IsCellStamped(pos.X, pos.Y);

    public bool IsCellStamped(int x, int y)
    {
        foreach (var stamp in _activeDfStamps.Values)
        {
            int column = x - stamp.x, row = y - stamp.y;
            // As uint a negative column turns huge, -1 into 4294967295, so one comparison covers
            // both sides. It has to come before the bit is read.
            if ((uint)column < (uint)stamp.width && (uint)row < (uint)stamp.height && stamp.blocked[column + stamp.width * row]) return true;
        }
        return false;
    }
}
