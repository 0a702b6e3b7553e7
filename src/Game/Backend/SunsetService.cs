using System.Collections;
using Game.Floor;
using static Proto.Orrish.AppConfiguration.Types.Client.Types;
using SunsetState = Proto.Orrish.AppConfiguration.Types.Client.Types.Sunset.Types.SunsetState;

namespace Game.Backend;

/// Knows when the game closes for good. The plan lies in the save game too: once the servers are gone, nobody else can tell.
public sealed partial class SunsetService : Service<SaveGameService>
{
    private const string _sunsetWarn = @"I guess this is goodbye. :'(  Thanks for playing.   \\   ";

    private Sunset? _sunsetData;
    private ServiceRef<SaveGameService>? _savegame;

    public override void OnInitService(ServiceRef<SaveGameService> saveGame) => _savegame = saveGame;

    public override void OnAllDependenciesReady()
    {
        _sunsetData = _savegame!.Get()!.Load().LastSeenSunsetConfig;
        SignalReady();
    }

    public override void OnDestroyService() => _sunsetData = null;

    /// None when the servers no longer plan to close.
    public void OnSunsetConfigAvailable(Sunset? config)
    {
        _sunsetData = config;
        if (_savegame?.Get() is not { } savegame) return;
        savegame.Load().LastSeenSunsetConfig = config;
        savegame.Save();
    }

    public bool ShouldBlockAtStartScreen() => ShouldBlockAtStartScreenInternal(_sunsetData);
    public static bool ShouldBlockAtStartScreenInternal(Sunset? sunset) => sunset?.BlockAtStart ?? false;
    public bool ShouldDisableIap() => _sunsetData?.DisableIap ?? false;
    public bool IsAfterServerExpiryDate() => _sunsetData?.ExpectedShutdownDate is { } end && TimeService.Device.GetUtcNow().ToUnixTimeSeconds() > end.Seconds;

    /// The last notice, whatever stage the plan had reached when it was last seen.
    public void OnFailHelloAfterServerShutdown()
    {
        var last = _sunsetData?.Clone() ?? new Sunset();
        (last.State, last.BlockAtStart) = (SunsetState.SunsetNotice3, true);
        CreateAndShowModal(last);
    }

    /// Goes on when the player has read the notice.
    public IEnumerator OnStartGame()
    {
        _logger?.Log("Checking sunset ...");
        if (_sunsetData is not { State: not SunsetState.SunsetNone } sunset)
        {
            _logger?.Log("... but it's not time yet");
            yield break;
        }
        _logger?.Log($"... here we go. State = {sunset.State}");
        var modal = CreateAndShowModal(sunset);
        for (int second = 0; modal.Exists() && !modal.IsClosing; second++)
        {
            int start = Math.Max(0, second - 1) % _sunsetWarn.Length;
            EngineConsole.Info(_sunsetWarn[start..] + _sunsetWarn[..start]);
            yield return Wait.Seconds(1);
        }
    }
}
