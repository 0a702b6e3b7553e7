/*
 * Has the shell pop the scene stack and load, and ends at its first tick without waiting.
 */
using Game.Floor;

namespace Game.Ui;

public sealed class GameActionPopSceneStackAndLoad : GameActionBase
{
    public override void OnStart() => Shell.Instance!.PopSceneStackAndLoad();
    public override bool OnTick() => false;
}
