namespace Game.Backend.Sdk;

/// Advertising. This device has none.
public sealed class Ads
{
    public enum State { Hidden, Shown, Expanded, Ready, Failed }
    public enum RewardResult { RewardCanceled, RewardCompleted, RewardConfirmed, RewardFailed }
    public enum EventType { Impression, Click, Available, Unavailable }
}
