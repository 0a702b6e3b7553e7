/*
 * Accepts every candidate, even when there is no source.
 */
namespace Game.Battle;

public sealed class AnyTargetFilter : TargetingFilter
{
    public override bool Accept(CharacterGo? source, CharacterGo candidate) => true;
}
