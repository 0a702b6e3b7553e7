/*
 * Pops the scene stack and ends without waiting for a load.
 */
namespace Game.App;

public sealed class GameActionPopScene : GameActionBase
{
    public override void OnStart() => Init.Instance!.PopSceneStack();
    public override bool OnTick() => false;
}
