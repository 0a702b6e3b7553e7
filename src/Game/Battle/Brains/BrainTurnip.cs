/*
 * Idles from entering on, with the target finder off and no Tick of its own.
 */
using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Does nothing.
public sealed class BrainTurnip : BrainBase
{
    public BrainTurnip(CharacterGo character) : base(character, BrainId.Turnip) => _enableTargetFinder = false;

    public override void OnEnterState() => Idle("Enter turnip state");
}
