using Game.Backend.Sdk;
using Game.Floor;
using static Game.Backend.IOrrishBase;
using Analytics = Game.Backend.Sdk.Analytics;
using SdkSession = Game.Backend.Sdk.Session;

namespace Game.Backend;

/// Reaches the publisher's services through its SDK.
public partial class OrrishIntegration : Service<TimeService>, IOrrishBase
{
    private ServiceRef<TimeService>? _time;
    private Task<InitResult>? _initTask;
    private SdkSession? _session;
    private Billing? _billing;
    private Analytics? _analytics;
    private IdentitySessionParameters _sessionParameters = new();
    private string _orrishPayload = "";
    private bool _requestedPayloadAttach, _ready;
    private readonly Lock _requestedPayloadAttachLock = new();

    // News and push messages
    private PlayerComm? _playerComm;
    private PushNotifications? _push;

    // Billing
    private bool _billingReady, _retryBillingInit;
    private int _numBillingInitRetries;
    private long _billingAutoReInitTime, _lastPendingPurchaseCallbackTimestamp;      // unix seconds; 0 for never
    private PurchaseInfo? _lastPendingPurchaseCallback;
    private Dictionary<string, string>? _catalogTagToProductId;

    // Advertising
    private Ads? _ads;
    private readonly List<string> _adPlacements = [];
    private readonly Dictionary<string, Ads.RewardResult> _adRewardResults = [];
    private readonly HashSet<string> _completedPlacements = [];

    public override void OnInitService(ServiceRef<TimeService> time)
    {
        _time = time;
        SignalReady();
    }

    public static string DistChannel => Settings.OrrishDistributionChannel;
    public bool Ready => _ready;
    public IdentitySessionParameters Parameters => _sessionParameters;
    public Analytics? Analytics => _analytics;
    public SdkSession? Session => _session;
    public Consents? Consents { get; set; }

    public void Configure(string version, string buildId, IdentitySessionParameters templateParams) => _sessionParameters = templateParams with
    {
        ClientVersion = version, BuildId = buildId,
        ServerUrl = Settings.OrrishServerUrl, DistributionChannel = DistChannel,
    };

    /// Tries again only after an attempt that ended with `Retry`.
    public Task<InitResult> InitAsync() =>
        _initTask is null or { IsCompletedSuccessfully: true, Result: InitResult.Retry } ? _initTask = InitOnce() : _initTask;

    private async Task<InitResult> InitOnce()
    {
        _logger?.Log("Init called...");
        Application.Initialize();
#if DEBUG
        Application.EnableInternalLogger(false);
#endif
        _session = new SdkSession(_sessionParameters);
        Consents = new Consents(_session);
        if (!SdkSession.HasRestorableSession()) await RegisterNewPlayer();
        else
        {
            _logger?.Log("HasRestorableSession");
            var error = await OrrishRestore();
            _logger?.Log(error is null ? "Restore session succeeded" : $"Restore session failed: {error}");
            switch (error)
            {
                case null: break;
                case SdkSession.ErrorCode.ErrorPlayerDeleted: await RegisterNewPlayer(); break;
                case SdkSession.ErrorCode.ErrorNetworkFailure or SdkSession.ErrorCode.ErrorOtherReason: return InitResult.Retry;
                case SdkSession.ErrorCode.ErrorBanned: return InitResult.Banned;
                default: throw new InvalidOperationException($"Orrish session restore internal error: {error}");
            }
        }
        _billing = new Billing(_session, Provider, false);
        _analytics = new Analytics(_session);
        StartNews(_session);
        _ready = true;
        InitializeBilling();
        return InitResult.Ok;
    }

    private async Task RegisterNewPlayer()
    {
        _logger?.Log("Creating new player without network credentials...");
        var error = await OrrishRegisterPlayer();
        _logger?.Log($"Creating new player without network credentials: {error?.ToString() ?? "success"}");
        if (error is not null) throw new InvalidOperationException($"Orrish RegisterPlayer failed with unhandled error: {error}");
    }

    /// All answers of the SDK arrive in here.
    public void Update()
    {
        Application.Update();
        if (!BillingReady && _billingAutoReInitTime >= 1 && UnixTime >= _billingAutoReInitTime)
        {
            _billingAutoReInitTime = 0;
            CheckForBillingReinitialization();
        }
        lock (_requestedPayloadAttachLock)
        {
            if (!_requestedPayloadAttach) return;
            _requestedPayloadAttach = false;
        }
        try { _session?.Attach(_orrishPayload); }
        catch (Exception error)
        {
            CrashReporter.Log($"Attach: {error}");
            ErrorBroker.FatalClientError(ErrorBroker.ClientErrorCode.OrrishLoginError, error.Message);
            throw;
        }
    }

    public void OnApplicationFocus(bool focused)
    {
        if (focused) Application.Activate();
        else Application.Suspend();
    }

    public override void OnDestroyService()
    {
        _playerComm?.Dispose();
        _push?.Dispose();
        _ads?.Dispose();
        _billing?.Dispose();
        _analytics?.Dispose();
        _session?.Dispose();
        (_playerComm, _push, _ads, _billing, _analytics, _session, _orrishPayload) = (null, null, null, null, null, null, "");
        _billingReady = false;
    }
}
