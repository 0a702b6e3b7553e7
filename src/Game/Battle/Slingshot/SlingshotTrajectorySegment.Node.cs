/*
 * Describes where a trajectory segment begins or ends, and carries that over the network. A node
 * stores position and altitude when it is made, and a character node keeps a reference to its
 * character as well. The Best properties prefer the character's present place and fall back to the
 * stored one. Serialize and Deserialize go through the same values in the same order, so a change
 * to one needs the same change in the other.
 */
namespace Game.Battle;

public sealed partial class SlingshotTrajectorySegment
{
    public enum NodeType { Position, Character }

    /// An end of a segment: a place, or a character wherever it goes. Altitudes in levels.
    public readonly struct Node
    {
        public readonly NodeType Type;
        public readonly Vector2 Position;
        public readonly float Altitude;
        public readonly CharacterGo? Character;

        public Node(Vector2 position, float altitude) : this(NodeType.Position, position, altitude, null) { }
        public Node(CharacterGo character) : this(NodeType.Character, character.Position, character.Altitude.SecondaryAltitude, character) { }
        private Node(NodeType type, Vector2 position, float altitude, CharacterGo? character) =>
            (Type, Position, Altitude, Character) = (type, position, altitude, character);

        /// <summary>
        /// Once the character is gone, or wasn't found on reading, the node drops back to the place
        /// stored when it was made, not to where the character was last.
        /// </summary>
        private bool FollowsCharacter => Type == NodeType.Character && Character.Exists();
        public Vector2 BestPosition => FollowsCharacter ? Character!.Position : Position;
        public float BestAltitude => FollowsCharacter ? Character!.Altitude.SecondaryAltitude : Altitude;

        public void Serialize(TypedBinaryWriter writer)
        {
            writer.WriteInt((int)Type);
            writer.WriteVector2AbsPos(Position);
            writer.WriteFloat(Altitude);
            // A vanished character still takes its slot, as Invalid, because Deserialize reads an
            // id for every character node.
            if (Type == NodeType.Character) writer.WriteSyncedObjectId(Character.Exists() ? Character.SyncedObjectId : SyncedObjectId.Invalid);
        }

        public static Node Deserialize(TypedBinaryReader reader, NetworkBehaviour resolver)
        {
            var type = (NodeType)reader.ReadInt();
            if (type is not (NodeType.Position or NodeType.Character)) return new Node(type, default, 0, null);

            var (position, altitude) = (reader.ReadVector2AbsPos(), reader.ReadFloat());
            return new Node(type, position, altitude,
                type == NodeType.Character ? resolver.FindSyncedObjectWithId<CharacterGo>(reader.ReadSyncedObjectId()) : null);
        }
    }
}
