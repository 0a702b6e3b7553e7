namespace Game.Backend;

/// The platform's own games service: who plays on this device. A device without one refuses every sign-in.
public class GamesPlatform
{
    public enum SignInStatus { Success, InternalError, Canceled, NotAvailable }

    public static GamesPlatform Active { get; set; } = new();

    public virtual bool IsAuthenticated => false;
    public virtual string IdToken => "";

    public virtual void EnableDebugLog() { }
    public virtual void Initialize(bool requestsIdToken) { }
    public virtual void SignIn(Action<SignInStatus> ended) => ended(SignInStatus.NotAvailable);
    public virtual void SignOut() { }
}
