/*
 * Pops the scene stack on start and is finished at its first tick.
 */
namespace Game.Floor;

public sealed class GameActionPopScene : GameActionBase
{
    public override void OnStart() => Shell.Instance!.PopSceneStack();
    public override bool OnTick() => false;
}
