/*
 * Keeps the consents with the player's answers, and decides from them which features are allowed.
 * GetConsents fills the static cache, and its callback must have come before an answer can be
 * stored or a feature allowed. UpdateAnswer and SetPlayerAge change the cached consent and return
 * the whole list. Answers arrive through Application's queue, while IsFeatureEligible and
 * ShouldPromptForAgeCheck read the cache at once.
 */
using Game.Floor;

namespace Game.Backend.Sdk;

/// What the player has agreed to, and what the game may therefore do.
public sealed partial class Consents : AsyncService
{
    public enum Answer { NotAnswered, Obsolete, Yes, No }
    public enum ErrorCode { NetworkError, InvalidParameters, OtherError }

    /// Features that need a consent.
    public enum Fev
    {
        AccountMarketing, AccountReadable, ATT, Login3rdParty, PushMessages, MlExperiments, SocialSharing, Surveys, TextChat, TextInput, PersonalizedOffers,
    }

    public delegate void ConsentsSuccessCallback(IReadOnlyList<Consent> consents);
    public delegate void ErrorCallback(ErrorCode error, string message);

    public const string AgeConsentKey = "agecheck", TosConsentKey = "tos";
    private const string DefaultAnswer = "default-answer", AnswerYes = "answer-yes", AgeProperty = "age";

    /// <summary>
    /// Indexed by the number of the Fev value, so both lists must keep the same order and length.
    /// </summary>
    private static readonly string[] IdsByFeature =
    [
        "account-marketing", "account-readable", "att", "login-3rd-party", "push-messages", "ml-experiments", "social-sharing", "surveys", "text-chat",
        "text-input", "personalized-offers",
    ];

    /// What the publisher asks for. Nobody asks for anything on a device that is alone.
    public static List<Consent> Asked { get => field ??= SimulatedConsents.Create(Settings.SimulatedConsents); set; }

    // Shared by all sessions.
    private static List<Consent>? _cache;
    private readonly Session _session;

    public Consents(Session session)
    {
        ArgumentNullException.ThrowIfNull(session);
        _session = session;
    }

    public static string IdOf(Fev fev) => IdsByFeature[(int)fev];

    public void GetConsents(string locale, ConsentsSuccessCallback onSuccess, ErrorCallback onError)
    {
        Check(onSuccess, onError, nameof(onError));
        if (!IsAlive(onError)) return;
        Application.Post(() =>
        {
            // The list is new but the Consent objects are those in Asked, so answers already given
            // survive another GetConsents.
            _cache = [.. Asked];
            onSuccess(_cache);
        });
    }

    public void UpdateAnswer(string consentId, string consentVersion, Answer answer, ConsentsSuccessCallback onSuccess, ErrorCallback onError) =>
        UpdateAnswer(consentId, consentVersion, answer, [], onSuccess, onError);

    /// <summary>
    /// An age of 17 is stored as the property "age" with the text "17", and the age consent becomes
    /// Yes. The version is looked up now, not when the posted update runs.
    /// </summary>
    public void SetPlayerAge(int age, string locale, ConsentsSuccessCallback onSuccess, ErrorCallback onError) =>
        UpdateAnswer(AgeConsentKey, Find(AgeConsentKey)?.Version ?? "", Answer.Yes,
            new() { [AgeProperty] = age.ToString(System.Globalization.CultureInfo.InvariantCulture) }, onSuccess, onError);

    private void UpdateAnswer(string id, string version, Answer answer, Dictionary<string, string> properties, ConsentsSuccessCallback onSuccess,
        ErrorCallback onError)
    {
        Check(onSuccess, onError, nameof(onError));
        if (!IsAlive(onError)) return;
        Application.Post(() =>
        {
            // Also taken when the consents were never fetched, as Find has no cache to search. An
            // answer to another version is refused, so it can't count for a text the player wasn't
            // asked about.
            if (Find(id) is not { } consent || consent.Version != version)
            {
                onError(ErrorCode.InvalidParameters, $"There is no consent {id} of version {version}.");
                return;
            }
            (consent.Answer, consent.AnswerProperties, consent.Modified) = (answer, properties, Session.GetTime());
            onSuccess(_cache!);
        });
    }

    private bool IsAlive(ErrorCallback onError)
    {
        // A disposed session is reported through onError, whereas Check throws when this service
        // itself is disposed.
        if (!_session.IsDisposed) return true;
        Application.LogError("Consents", "Can't perform request - session was disposed!");
        Application.Post(() => onError(ErrorCode.OtherError, "session was disposed"));
        return false;
    }

    private static Consent? Find(string id) => _cache?.Find(consent => consent.Id == id);

    /// <summary>
    /// False while the consents are not loaded, and also when none of them is the age check.
    /// </summary>
    public static bool ShouldPromptForAgeCheck() => Find(AgeConsentKey) is { Answer: Answer.NotAnswered };

    public static bool IsFeatureEligible(Fev fev)
    {
        // Nothing is allowed until the consents are known.
        if (_cache is null) return false;
        // Where no age check is asked for, every feature is allowed, whatever its own consent
        // says.
        if (Find(AgeConsentKey) is null) return true;
        // Where there is an age check, a feature without a consent of its own is denied.
        if (Find(IdOf(fev)) is not { } consent) return false;
        // NotAnswered and Obsolete fall back to the consent's own default: "answer-yes" allows the
        // feature, and a missing or different default denies it.
        return consent.Answer switch
        {
            Answer.Yes => true,
            Answer.No => false,
            _ => consent.Properties.GetValueOrDefault(DefaultAnswer) == AnswerYes,
        };
    }
}
