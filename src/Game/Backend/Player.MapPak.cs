using System.Collections;
using Game.Battle.Definitions;
using Game.Battle.Levels;

namespace Game.Backend;

public sealed partial class Player
{
    public bool IsDownloadingMapPak => _isDownloadingMapPak;
    public bool IsMapPakReady => MapPak.Instance.HasPak && !_isDownloadingMapPak;

    /// Brings the maps that the login named; one download at a time.
    public IEnumerator DownloadMapPak(string url, bool devFailOnPurpose, bool devSlowDownload)
    {
        if (_isDownloadingMapPak) yield break;
        _isDownloadingMapPak = true;
        try { yield return MapPak.Instance.DownloadPakAsync(url, devSlowDownload); }
        finally { _isDownloadingMapPak = false; }
        if (devFailOnPurpose) MapPak.Instance.DevClearPak();
    }

    public IEnumerator ReDownloadMapPak(bool devFailOnPurpose, bool devSlowDownload) => DownloadMapPak("", devFailOnPurpose, devSlowDownload);

    /// The game's rules, for the data of the last login; none before it.
    public MetaGameTools? MetaGame { get; private set; }

    /// The static data is there: whoever builds on it does so now.
    private void OnConfigurationTaken()
    {
        World.LoadWorld();
        MetaGame = new MetaGameTools(this);
        CardSetup.PreloadPortraits(MetaGame.KnownHeroes);
        Init.Instance!.Onboarding = new OnboardingFunnel();

        var world = GameConfiguration.World;
        Init.ClientInterface.SetTutorials(world.Tutorials);
        Init.ClientInterface.SetReminders(world.Reminders);
        Init.ClientInterface.SetDialogues(world.Dialogues);
        Init.ClientInterface.SetInventoryEventListener();
    }
}
