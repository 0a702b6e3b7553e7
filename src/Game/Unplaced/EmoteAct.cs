/*
 * Keeps an emote from being interrupted until `_done` is set.
 */
namespace Game.Battle;

public sealed partial class EmoteAct
{
    public override bool CanBeInterrupted() => _done;
}
