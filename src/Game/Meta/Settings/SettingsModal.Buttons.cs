namespace Game.Meta;

public sealed partial class SettingsModal
{
    private static LocalizedKey TitleOf(Mode mode) => mode switch
    {
        Mode.Support => LocalizationEntries.UI_SUPPORT,
        Mode.Advanced => LocalizationEntries.UI_ADVANCED,
        _ => LocalizationEntries.UI_SETTINGS,
    };

    private void AddButtons()
    {
        _title.SetLocalizationReference(TitleOf(_mode));
        switch (_mode)
        {
            case Mode.Standard:
                AddButton("Account", () => Open(Mode.Account));
                AddButton(LocalizationEntries.UI_SUPPORT, () => Open(Mode.Support));
                AddButton(LocalizationEntries.UI_ADVANCED, () => Open(Mode.Advanced));
                AddButton(LocalizationEntries.UI_CREDITS, ShowCredits);
                break;
            case Mode.Level:
                if (Rozaru.SmokeTest.IsReady()) AddButton("Stop Smoketest", StopSmokeTest);
                break;
            case Mode.Support:
                AddButton(LocalizationEntries.UI_SUPPORT, TolvenarkFloatingTextManager.ShowComingSoonToast);
                AddButton(LocalizationEntries.UI_SHOW_TOS, TolvenarkFloatingTextManager.ShowComingSoonToast);
                AddButton(LocalizationEntries.UI_SHOW_LICENSES, ShowLicenses);
                AddButton(LocalizationEntries.UI_SHOW_PRIVACY, TolvenarkFloatingTextManager.ShowComingSoonToast);
                break;
            case Mode.Advanced:
                AddButtonCheck(LocalizationEntries.UI_ICON_ON_HEALTH_BARS, !_saveGame.Options.HideSideEffectIconOnHeroHealthBar, isShown => Keep(() => _saveGame.Options.HideSideEffectIconOnHeroHealthBar = !isShown));
                AddButtonCheck("Damage Numbers", !_saveGame.Options.HideDamageNumbers, isShown => Keep(() => _saveGame.Options.HideDamageNumbers = !isShown));
                break;
            case Mode.Account:
                AddButton(LocalizationEntries.GAMESERVICE_GPG_LOGIN_BUTTON, TolvenarkFloatingTextManager.ShowComingSoonToast);
                break;
        }
    }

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

    private static void ShowLicenses() => Links.Open(Rozaru.Player.Get()?.MetaGameSetup?.LicensesAndTerms?.OssLicensesUrl);

    private static void ShowCredits()
    {
        var box = MessageBoxLargeModal.Open().SetScrollable(true);
        box.SetLocalizedTitle(LocalizationEntries.UI_CREDITS).SetLocalizedMessage(MenuTexts.Credits);
    }
}
