using Proto;

namespace Game.Ui;

/// Texts for the values of enumerations and for error codes.
public static partial class LocalizationGlobals
{
    public const string LOC_GENERAL_TEXTS = "GeneralTexts";

    public static readonly Dictionary<ErrorBroker.ClientErrorCode, LocalizedKey> ClientErrorMessages = [];
    public static readonly Dictionary<Session.Error, LocalizedKey> RequestErrorMessages = [];
    public static readonly Dictionary<Error, LocalizedKey> SessionErrorMessages = [];
}
