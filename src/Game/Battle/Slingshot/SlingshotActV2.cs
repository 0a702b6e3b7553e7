using Game.Battle.Definitions;

namespace Game.Battle;

/// The flight of a hero that was fired from the slingshot.
public sealed partial class SlingshotActV2(CharacterGo character, SlingshotDef def) : ActBase(character, "Slingshot", null)
{
    private readonly SlingshotDef _def = def;

    public Vector2 CurrentVelocity => throw new NotImplementedException();
}
