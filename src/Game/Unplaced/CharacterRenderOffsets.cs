/*
 * Turns a character's render offsets into screen space for the tilted battle camera.
 */
using Game.Battle;

namespace Game.Client;

public sealed partial class CharacterRenderOffsets
{
    public void ValidateEntries() { }

    private partial record struct OffsetEntry
    {
        /// As the battle's camera sees it.
        public readonly Vector2 GetScreenSpaceOffset(CharacterRenderOffsets offsets)
        {
            var offset = offsets.GetCharacterSpaceOffset(this);
            // Only the Y part is foreshortened: at a camera angle of -30 degrees the factor is
            // 0.5, so 10 becomes 5.
            return new Vector2(offset.X, offset.Y * MathF.Sin(-BattleView.CameraAngle * Maths.Deg2Rad));
        }
    }
}
