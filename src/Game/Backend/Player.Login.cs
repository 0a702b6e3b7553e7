using Game.Floor;
using Game.Ui;
using Google.Protobuf;
using Proto;
using Proto.Analytics;
using Proto.Api.Game;
using ClientError = Game.Floor.ErrorBroker.ClientErrorCode;

namespace Game.Backend;

public sealed partial class Player
{
    private static LoginRequest.Types.PickDocument _loginPickDocument;

    /// Queues the login and returns at once.
    public void LoginAsync()
    {
        Log.Player?.Log("Login: called");
        double startTime = Clock.RealTime;
        var wrapper = _lastLoginRequest = new LoginReqWrapper();
        var request = MakeLoginRequest();

        double callTime = Clock.RealTime;
        Log.Player?.Log("Login: sending http request...");
        wrapper.State = LoginReqWrapper.EState.LOGIN_SENT;
        wrapper.Req = APIClient.Login(request);
        wrapper.Req.OnSuccess = reply =>
        {
            Log.Player?.Log($"Login: client:{callTime - startTime}s + server/rtt:{Clock.RealTime - callTime}");
            if (reply is null) throw ErrorBroker.FatalClientError(ClientError.IncompleteResponse, "The login was answered with an empty body.");
            OnLoginSuccess(wrapper, reply);
        };
        wrapper.Req.OnFailure = error => OnLoginFailure(wrapper, error);
    }

    private LoginRequest MakeLoginRequest()
    {
        var orrish = _orrish?.Get();
        var version = MirethalBuildInfo.Version.Split('.');
        var request = new LoginRequest
        {
            ClientVersion = new AppVersion { Major = Number(0), Minor = Number(1), Patch = Number(2), BuildRev = MirethalBuildInfo.BuildTag },
            ServerTag = GetServerTag(),
            Platform = Platform.Android,
            AnalyticsValues = new AnalyticsC2S
            {
                DeviceId = DeviceId, ClientVersion = Shell.GetLongVersion(), NotificationId = Rozaru.Analytics.Get()?.NotificationId ?? "",
            },
            PickDocument = _loginPickDocument,
            UtcOffset = (int)TimeZoneInfo.Local.BaseUtcOffset.TotalSeconds,
            Locale = Engine.Texts.Selected?.Code ?? "",
            OrrishAccessToken = orrish?.GetAccessToken() ?? "",
            DevShowAllPopups = SavedDevOptions?.ShowAllPopupsAtLogin ?? false,
            OrrishEncodedAppEnv = orrish?.GetEncodedAppEnv() ?? "",
            GameCfgDigest = DigestOfCache(),
            MapPakDigest = ByteString.CopyFrom(Game.Backend.MapPak.Instance.Digest ?? []),
            OrrishAppEnv = orrish?.GetAppEnv() ?? "",
        };
        _loginPickDocument = LoginRequest.Types.PickDocument.PickInvalid;
        return request;

        int Number(int part) => part < version.Length && int.TryParse(version[part], out int number) ? number : 0;
    }

    /// Made once for each installation: it tells nothing about the machine.
    private static string DeviceId
    {
        get
        {
            if (!Preferences.Has("deviceId")) Preferences.Set("deviceId", Guid.NewGuid().ToString("N"));
            return Preferences.Get("deviceId");
        }
    }

    private void OnLoginSuccess(LoginReqWrapper wrapper, LoginResponse reply)
    {
        Log.Player?.Log($"Login: OnLoginSuccess(). Error={reply.Error} ErrorReason={reply.ErrorReason}");
        if ((reply.Developer || reply.AllowCheats) && Shell.Instance!.MaybeOpenServerSelectionModal()) return;
        if (reply.Error != LoginError.Ok)
        {
            wrapper.State = LoginReqWrapper.EState.LOGIN_FAILED;
            wrapper.DevError = $"login failed: {reply.Error}\n{reply.ErrorReason}";
            HandleLoginError(reply);
            return;
        }
        if (reply.LoginAction is { } action && HandleLoginAction(action)) return;

        try { Enter(wrapper, reply); }
        catch (Exception error) when (error is not SomethingWentWrongException)
        {
            // A single bad record is enough, and nobody can play without the data.
            throw ErrorBroker.FatalClientError(ClientError.ResourceError, $"The login brought data that can't be used: {error}");
        }
    }

    private void Enter(LoginReqWrapper wrapper, LoginResponse reply)
    {
        _savegame!.Get()!.Save();
        TakeDocuments(reply);

        long now = _time!.Get()!.GetUnixTime();
        _totalNumLogins = reply.TotalNumLogins;
        _playerConstants = reply.PlayerConstants;
        _lastPendingNotificationCheck = now;
        _cookieExpireTime = reply.CookieTimeout;
        if (reply.PendingGameResult is { } result) Pending.GameResults.Add(result);
        DisplayName = reply.DisplayName;
        _secondsSinceStartupAtLogin = Clock.RealTime;
        SetServerClock(reply.ServerNow, reply.UtcOffset, reply.CreateTime, now);
        if (_savegame!.Get()!.Load().PlayTime is { } played && now < played.ResetAtTime)
            played.ResetAtTime = SaveGameWrapper.NextMidnight(now);      // midnight travels along
        CalcSnapshotJitter();
        foreach (var refresh in Snapshot.SubsystemRefreshTimes) ScheduleSnapshotRefresh(refresh);

        TakeConfiguration(reply);
        if (reply.MapPakUrl.Length > 0) Shell.Instance?.StartRoutine(DownloadMapPak(new Uri(APIClient.Uri, reply.MapPakUrl).AbsoluteUri, false, false));

        NewPlayer = reply.NewPlayer;
        FindFreeDeals();
        HasShopInventoryBeenSet = true;
        Pending.ProductGifts.Add(reply.ResolvedProductGifts);
        Inventory.Rewards ??= new();
        InboxItemCount = reply.InboxItemCount;
        wrapper.State = LoginReqWrapper.EState.LOGIN_SUCCESS;

        if (Rozaru.Analytics.Get() is { } analytics)
        {
            analytics.SetValues(reply.AnalyticsValues, reply.Developer);
            analytics.HelpDeskSetupLoginCustomFields(_orrish?.Get()?.GetPlayerId() ?? "", Shell.GetShortVersion(), MirethalBuildInfo.BuildTag,
                _orrish?.Get()?.GetAccessToken() ?? "", _orrish?.Get()?.GetEncodedAppEnv() ?? "");
        }
        if (reply.PlanTickError is { Error: not Error.Ok } planError) WaitFor(ErrorBroker.ReportServerError(planError, wrapper.Req!), startRightAway: false);

        OnConfigurationTaken();
        if (reply.ProductPlacement is { } placement) Pending.PlacementsToShow.Add(placement.Placements);
        PlayerLoggedInEvent.SafeInvokeComponentDelegates();
        InvokeInventoryChanged();
    }

    /// The lists that later updates refill in place are there, whatever the reply left out.
    private void TakeDocuments(LoginResponse reply)
    {
        _clientStateSnapshot = reply.ClientState ?? new();
        var snapshot = _clientStateSnapshot.SnapshotUpdate ??= new();
        snapshot.Inventory ??= new();
        snapshot.Progress ??= new();
        snapshot.ShopInventory ??= new();
        snapshot.AdBanners ??= new();
        snapshot.ModifierInfo ??= new();
        snapshot.LoadoutInfo ??= new();
        IndexCityElements(snapshot.HomeBase);
    }

    private static void WaitFor(Modal modal, bool startRightAway)
    {
        Shell.Instance!.GameActions.Queue(new GameActionWaitForModal(modal));
        Shell.Instance.GameActions.Start(startRightAway);
    }

    private static void HandleLoginError(LoginResponse reply)
    {
        string message = $"Error: {reply.Error}\nMsg: {reply.ErrorReason}";
        switch (reply.Error)
        {
            case LoginError.AuthFailed: RestartAfter(ErrorBroker.ReportClientError(ClientError.LoginAuthFailed, message), "auth failed"); break;
            case LoginError.TempAuthFailed: RestartAfter(ErrorBroker.ReportClientError(ClientError.LoginErrorTemp, message), "temp auth failed"); break;
            case LoginError.BadDevOverrides:
                Log.Player?.Warning("Bad dev overrides");
                Log.Player?.Warning(reply.ErrorReason);
                RestartAfter(MessageBoxLargeModal.Open().SetScrollable(true).SetMessage("Error Detected in Dev Overrides", reply.ErrorReason),
                    "bad dev overrides");
                break;
            case LoginError.MultiplePlayerDocuments:
                LoginDialogs.PickDocument(reply.MultiplePlayerDocuments ?? new(), keepsGuest =>
                {
                    _loginPickDocument = keepsGuest ? LoginRequest.Types.PickDocument.PickGuest : LoginRequest.Types.PickDocument.PickGameservice;
                    Shell.RestartGame("multiple documents", true);
                });
                break;
            case LoginError.FailedMigration: throw ErrorBroker.FatalClientError(ClientError.LoginFailedMigration, message);
            default: throw ErrorBroker.FatalClientError(ClientError.LoginError, message);
        }

        static void RestartAfter(Modal modal, string reason)
        {
            LoginDialogs.BringForward(modal);
            modal.OnClosedCallback += () => Shell.RestartGame(reason, true);
        }
    }

    private static OnFailureResult OnLoginFailure(LoginReqWrapper wrapper, Session.Error error)
    {
        Log.Player?.Log($"Login: OnLoginFailure(). Error={error}");
        throw ErrorBroker.FatalSessionRequestError(error, wrapper.Req!, $"Error: {error}");
    }
}
