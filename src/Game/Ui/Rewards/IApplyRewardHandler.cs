namespace Game.Ui;

/// A part of the screen that collects rewards.
public interface IApplyRewardHandler
{
    /// Where the pictures of the reward set out.
    Vector3 RewardWorldPoint { get; }

    /// Where those go that have no counter on the screen.
    Vector3 RewardFallbackCollectWorldPoint { get; }

    void OnRewardApplyFinished() { }
}
