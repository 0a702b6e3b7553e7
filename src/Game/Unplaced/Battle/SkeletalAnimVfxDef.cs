/*
 * Gives the effect definition a public, writable offset, which isn't checked here.
 */
namespace Game.Battle.MiniCuts;

public sealed partial class SkeletalAnimVfxDef
{
    public Vector2 Offset;
}
