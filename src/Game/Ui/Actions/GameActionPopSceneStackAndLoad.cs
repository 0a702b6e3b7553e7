namespace Game.App;

public sealed class GameActionPopSceneStackAndLoad : GameActionBase
{
    public override void OnStart() => Shell.Instance!.PopSceneStackAndLoad();
    public override bool OnTick() => false;
}
