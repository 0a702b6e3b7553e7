using Game.Backend;

namespace Game.Floor;

public abstract partial class Shell
{
    public IGameService? GameServices { get; protected set; }
    public OnboardingFunnel? Onboarding { get; set; }

    /// Asked once a login has succeeded. True while a dialog holds the login up.
    public abstract bool MaybeOpenServerSelectionModal();
}
