namespace Game.Meta;

public sealed partial class LoadoutCard
{
    /// For players who choose their leader. Now the first who can lead does.
    public void SetPromoteLeaderCallback(Action<LoadoutCard> callback)
    {
        _leaderButton?.OnClick.RemoveAllListeners();
        _leaderButton?.OnClick.AddListener(() => { if (CanBeLeader) callback(this); });
    }

    public bool IsEmpty() => CardSetup is null;
}
