using System.Globalization;
using Game.Backend;
using Game.Floor;
using Proto.Api.Game;

namespace Game.App;

public sealed partial class Init
{
    private const float LongAbsence = 60;      // seconds

    public int CountOnLowMemory { get; set; }

    protected override void Update()
    {
        Rozaru.Profiling.Get()?.Update(Clock.UnscaledDelta);
        Rozaru.Time.Get()?.Update(true);
        Rozaru.GameTime.Get()?.Update();
        RunDelayedActions();
        Rozaru.Analytics.Get()?.Update();
        Rozaru.Orrish.Get()?.Update();
        ClientInterface.UpdateServices();
        GameActions.Update();
        Rozaru.Modals.Get()?.Update();
    }

    public void OnLowMemory()
    {
        CountOnLowMemory++;
        if (_hasFlushedSinceSceneLoad)
        {
            Log.Init?.Warning("Has flushed already since scene load, skipping");
            return;
        }
        Log.Init?.Warning("OnLowMemory, pre unload");
        FlushCaches();
        Log.Init?.Warning("OnLowMemory, post unload");
        _hasFlushedSinceSceneLoad = true;
    }

    private void OnPausedChanged(bool lostFocus)
    {
        CrashReporter.SetCustomKey("in_focus", lostFocus ? "false" : "true");
        Rozaru.Time.Get()?.Update(true);
        GlobalAudioHandler.Instance?.UpdateFocus(!lostFocus);
        Rozaru.Orrish.Get()?.OnApplicationFocus(!lostFocus);
        double now = Clock.RealTime;
        if (lostFocus)
        {
            _lastFocusEventAt = now;
            Rozaru.Profiling.Get()?.AppLostFocus();
            Log.Init?.Log($"Lost focus. Scenes: [{GetCurrentScenes()}]");
            Rozaru.SaveGame.Get()?.Save();
            BusySpinner.Show("AppFocus", true, false, true);
        }
        else
        {
            OnGotFocus(now);
            BusySpinner.Hide("AppFocus");
        }
    }

    /// After a long absence the backend may have forgotten the player.
    private void OnGotFocus(double now)
    {
        double away = now - _lastFocusEventAt;
        Log.Init?.Log($"Got focus. Time away: {(int)away}s, Scenes: [{GetCurrentScenes()}]");
        CrashReporter.SetCustomKey("last_focus_loss_duration", away.ToString(CultureInfo.InvariantCulture));
        var player = Rozaru.Player.Get();
        if (player is { CookieExpireTime: >= 1 } && away > player.CookieExpireTime)
        {
            Log.Init?.Log("Restarting game because the cookie expired, failed early check");
            RestartGame("cookie expired", true);
        }
        else if (away >= LongAbsence && player is { IsLoggedIn: true })
        {
            Log.Init?.Log("Check player login after wakeup.");
            _lastFocusEventAt = now;
            CrashReporter.SetCustomKey("restarting", "pinging");
            var ping = player.APIClient.Queue(Operations.Ping, new());
            ping.OnFailure = _ =>
            {
                Log.Init?.Log("Restarting game because the server confirmed that the cookie had expired");
                RestartGame("check player login after wakeup", true);
                return OnFailureResult.IgnoreError;
            };
            GameActions.QueueFront(GameActionWaitForServer.New(ping));
        }
    }
}
