/*
 * Adds to three rendering types: stopping the effects attached to a character, passing shader
 * values to all of a model's materials, and turning an offset in character space into one on the
 * screen.
 */
using Game.Battle;

namespace Game.Client;

public abstract partial class CharacterRendererBase
{
    public virtual void StopAllAttachedVfx()
    {
        foreach (var running in _runningVfx) running.Vfx.Stop();
    }
}

public sealed partial class ScaffoldModel
{
    public void SetShaderVector(string name, Vector4 value) => AllMaterials().ForEach(material => material[name] = value);

    public void SetShaderKeyword(string keyword, bool enable) => AllMaterials().ForEach(material => material.Switch(keyword, enable));
    public void SetShaderFloat(string name, float value) => AllMaterials().ForEach(material => material.Set(name, value));
}

public sealed partial class CharacterRenderOffsets
{
    public void ValidateEntries() { }

    private partial record struct OffsetEntry
    {
        /// As the battle's camera sees it.
        public readonly Vector2 GetScreenSpaceOffset(CharacterRenderOffsets offsets)
        {
            var offset = offsets.GetCharacterSpaceOffset(this);
            // The camera's tilt shortens heights but not widths. At an angle of -30 degrees the
            // factor is sin(30) = 0.5, so (4, 10) becomes (4, 5).
            return new Vector2(offset.X, offset.Y * MathF.Sin(-BattleView.CameraAngle * Maths.Deg2Rad));
        }
    }
}
