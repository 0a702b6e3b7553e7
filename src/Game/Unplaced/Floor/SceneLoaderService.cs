namespace Game.Floor;

/// Not in use: scenes are loaded by the start-up object.
public sealed class SceneLoaderService : Service
{
    public override void OnInitService() => throw new NotImplementedException();
    public override void OnDestroyService() => throw new NotImplementedException();
}
