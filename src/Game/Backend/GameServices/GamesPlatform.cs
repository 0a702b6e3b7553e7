using Game.Floor;

namespace Game.Backend;

/// The platform's own games service: who plays on this device. A device without one refuses every sign-in.
public class GamesPlatform
{
    public enum SignInStatus { Success, InternalError, Canceled, NotAvailable }

    private static GamesPlatform? _active;

    public static GamesPlatform Active
    {
        get => _active ??= Settings.SimulatedAccounts.Length > 0 ? new SimulatedGamesPlatform() : new GamesPlatform();
        set => _active = value;
    }

    public virtual bool IsAvailable => false;
    public virtual bool IsAuthenticated => false;
    public virtual string IdToken => "";

    public virtual void EnableDebugLog() { }
    public virtual void Initialize(bool requestsIdToken) { }
    public virtual void SignIn(Action<SignInStatus> ended) => ended(SignInStatus.NotAvailable);
    public virtual void SignOut() { }
}
