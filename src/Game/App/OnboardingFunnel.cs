namespace Game.App;

/// Reports how far new players come.
public sealed partial class OnboardingFunnel
{
    public void OnStartGame() { }
    public void OnAcceptTerms() { }
}
