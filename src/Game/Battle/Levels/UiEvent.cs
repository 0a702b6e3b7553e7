using Game.Battle.Network;

namespace Game.Battle;

/// A short announcement to the players of some teams.
public sealed partial class UiEvent
{
    public void Serialize(TypedBinaryWriter writer) { }
    public static UiEvent Deserialize(TypedBinaryReader reader) => new();
}
