/*
 * Fills the dialog with the buttons of its mode. AddButtons runs from OnFirstFrame, hides the rows
 * that the mode has no use for and then branches; the battle page and the account page are left to
 * TakeBreak and AddAccountButtons. Buttons for a further page open another dialog over this one
 * with a different mode. Switches that go through Keep are saved at once, and links to pages
 * depend on configured addresses or on an answer from the backend.
 */
using Game.Backend;
using Game.Backend.Sdk;
using Game.Client;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public sealed partial class SettingsModal
{
    private static LocalizedKey TitleOf(Mode mode) => mode switch
    {
        Mode.Support => LocalizationEntries.UI_SUPPORT,
        Mode.Advanced => LocalizationEntries.UI_ADVANCED,
        Mode.Account => LocalizationEntries.MENU_ACCOUNT,
        _ => LocalizationEntries.UI_SETTINGS,
    };

    /// <summary>
    /// Needs the widgets from Build, the mode from Open and the loaded save game, whose options the
    /// advanced page reads.
    /// </summary>
    private void AddButtons()
    {
        _title.SetLocalizationReference(TitleOf(_mode));
        // Level counts as a main page so that its sound switches stay; TakeBreak hides the
        // language row itself once it has found a battle.
        bool isMain = _mode is Mode.Standard or Mode.Level;
        _languageRow.ActiveSelf = isMain;
        // Has to stand before the block for the other pages: that block hides this row again, and
        // in the reverse order a device with haptics would show it on each of them.
        RowOf(_hapticsDisableImage).Object.ActiveSelf = Haptics.IsAvailable;
        if (!isMain)
        {
            (_buttons.Columns, _buttons.Cell) = (1, new Vector2(616, ButtonHeight));
            foreach (var mark in new[] { _soundMuteImage, _musicMuteImage, _hapticsDisableImage }) RowOf(mark).Object.ActiveSelf = false;
        }
        switch (_mode)
        {
            case Mode.Standard:
                if (GamesPlatform.Active.IsAvailable) AddButton(LocalizationEntries.MENU_ACCOUNT, () => Open(Mode.Account));
                if (Rozaru.Player.Get() is { Developer: true })
                    AddButton("DEV: Change Server", () => Shell.ClientInterface.ShowDevServerSelectionModal("", true));
                AddButtonWithBadge(LocalizationEntries.UI_SUPPORT, () => Open(Mode.Support), SettingsButton.CountMessages);
                AddButton(LocalizationEntries.UI_ADVANCED, () => Open(Mode.Advanced));
                AddButton(LocalizationEntries.UI_CREDITS, () => CreditsModal.Open());
                // The grid has two columns. With an even number of buttons the next would stand
                // alone in its row, so quitting gets a wide button below the grid; with an odd
                // number it fills the free cell. Account, support, advanced and credits make 4,
                // hence wide; without the account button there are 3, and it becomes the fourth
                // cell.
                if (_buttonGroup.Transform.Children.Count % 2 == 0) AddWideButton("stop", LocalizationEntries.UI_QUIT, AskToQuit);
                else GameKit.Button(_buttonGroup.Transform, "stop", LocalizationEntries.UI_QUIT, AskToQuit, 36);
                break;
            case Mode.Level:
                if (Rozaru.SmokeTest.IsReady()) AddButton("Stop Smoketest", StopSmokeTest);
                else TakeBreak();
                break;
            case Mode.Support:
                // A trailing slash is trimmed off the configured address so that the path is
                // joined with exactly one.
                if (Settings.HelpDeskUrl.Length > 0)      // some deployments have no such pages: then nothing leads there
                    AddButton(LocalizationEntries.UI_SUPPORT, () => Links.Open(Settings.HelpDeskUrl.TrimEnd('/') + "/hc/en-us"));
                AddTerms();
                AddButton(LocalizationEntries.UI_SHOW_LICENSES, ShowLicences);
                if (Settings.PrivacyPageUrl.Length > 0) AddButton(LocalizationEntries.UI_SHOW_PRIVACY, ShowPrivacy);
                break;
            case Mode.Advanced:
                // The options store what is hidden while the switches show what is visible, so the
                // value is negated both when read and when written. HideDamageNumbers = false
                // shows as on; a press passes isShown = false and stores true.
                AddButtonCheck(LocalizationEntries.UI_ICON_ON_HEALTH_BARS, !_saveGame.Options.HideSideEffectIconOnHeroHealthBar,
                    isShown => Keep(() => _saveGame.Options.HideSideEffectIconOnHeroHealthBar = !isShown));
                AddButtonCheck(LocalizationEntries.MENU_DAMAGE_NUMBERS, !_saveGame.Options.HideDamageNumbers,
                    isShown => Keep(() => _saveGame.Options.HideDamageNumbers = !isShown));
                // Flips the real state of the screen instead of using the passed value, which goes
                // stale when full screen changes by other means. The button is kept so that Update
                // can make it follow.
                _fullScreen = AddButtonCheck(LocalizationEntries.MENU_FULL_SCREEN, Host.Screen.IsFull, _ => Host.Screen.IsFull = !Host.Screen.IsFull);
                if (DynamicResolution.IsSupported)
                    AddButtonCheck(LocalizationEntries.MENU_COARSE_WHEN_SLOW, DynamicResolution.IsAllowed, isAllowed => DynamicResolution.IsAllowed = isAllowed);
                if (DeviceNotifications.Active is DesktopNotifications { AreShown: true })
                    AddButtonCheck(LocalizationEntries.MENU_REMINDERS, DesktopNotifications.AreWanted, areWanted => DesktopNotifications.AreWanted = areWanted);
                break;
            case Mode.Account:
                AddAccountButtons();
                break;
        }
    }

    private static void AskToQuit() => QuitModal.Open();

    /// <summary>
    /// Writes the change to disk right away, unlike the sound switches, which wait for OnClosing.
    /// Without a save service the change stays in memory.
    /// </summary>
    private static void Keep(Action change)
    {
        change();
        Rozaru.SaveGame.Get()?.Save();
    }

    private void StopSmokeTest()
    {
        Rozaru.SmokeTest.DestroyService();
        Close();
    }

    /// The deployment's page, or what came with the game.
    private static void ShowLicences()
    {
        if (Rozaru.Player.Get()?.MetaGameSetup?.LicensesAndTerms?.OssLicensesUrl is { Length: > 0 } page) Links.Open(page);
        else LicencesModal.Open();
    }

    /// Keeps its place until the page's address has come.
    private void AddTerms()
    {
        // The click handler captures the variable, not its value, so the address assigned later in
        // the callback is the one that opens.
        string address = "";
        var button = AddButton(LocalizationEntries.UI_SHOW_TOS, () => Links.Open(address));
        button.Object.ActiveSelf = false;
        // Without a session nobody can be asked for the address, and the button stays hidden.
        if (Rozaru.Orrish.Get()?.Session is not { } session) return;
        new Consents(session).GetConsents(Language, consents =>
        {
            // The answer may come after the dialog has gone, hence the check that it still exists
            // before the button is touched. A missing page leaves the button hidden, and so does a
            // failed request, whose handler does nothing.
            if (consents.FirstOrDefault(consent => consent.Id == Consents.TosConsentKey)?.PageOf("button-tos") is not { Length: > 0 } page || !this.Exists())
                return;
            address = page;
            button.Object.ActiveSelf = true;
        }, (_, _) => { });
    }

    private static string Language => Engine.Texts.Selected?.Code ?? "en";

    /// What the player answers there is asked for at the next start.
    private static void ShowPrivacy()
    {
        if (Rozaru.Orrish.Get()?.Session is not { } session) return;
        // The restart is scheduled only if Open returns true. Shell holds the delayed action, so
        // it does not depend on this dialog staying open.
        if (PrivacyWeb.Open(session, Language, new Dictionary<string, string>()))
            Shell.Instance?.AddDelayedAction(10, () => Shell.RestartGame("show privacy", true));
    }
}
