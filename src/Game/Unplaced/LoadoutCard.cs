namespace Game.Meta;

public sealed partial class LoadoutCard
{
    public void SetPromoteLeaderCallback(Action<LoadoutCard> callback) => _onPromoteLeaderCallback = callback;
}
