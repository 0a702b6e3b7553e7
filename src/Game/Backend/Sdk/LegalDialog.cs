/*
 * Gives the legal dialogs their shared state and guards: a subclass calls CheckAlive before it
 * works, sets IsInitialized once it has its data, and asks CheckInitialized before it shows
 * anything.
 */
namespace Game.Backend.Sdk;

/// What the dialogs about rights have in common.
public abstract partial class LegalDialog(Session session, string locale) : AsyncService
{
    protected Session Session { get; } = session;
    protected string Locale { get; } = locale.Length > 0 ? locale : System.Globalization.CultureInfo.InstalledUICulture.Name;
    protected bool IsInitialized { get; set; }

    protected void CheckAlive()
    {
        if (IsDisposed) throw new ObjectDisposedException(null, $"{GetType().Name} was disposed!");
    }

    protected bool CheckInitialized()
    {
        // Only logs; the caller has to act on the false.
        if (!IsInitialized) Application.LogError(GetType().Name, "Attempt to show without prior init");
        return IsInitialized;
    }

    protected void LogShown(string happening) => Analytics.LogStatic("gdpr_api", ("gdpr_event", happening), ("locale", Locale));
}
