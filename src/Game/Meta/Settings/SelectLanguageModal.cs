using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// All languages that are ready, each by its own name. The game begins anew in the chosen one: labels keep the language that they were made in.
[Dialog("System/SelectLanguageModal", TapOutsideToClose = true)]
public sealed class SelectLanguageModal : Modal
{
    private static readonly Color _selected = new(1, 0.92156863f, 0.015686275f, 1);

    private UiRect _viewRoot = null!;

    public static SelectLanguageModal Open() => UIModalService.Open<SelectLanguageModal>();

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        frame.Title.SetLocalizationReference(LocalizationEntries.MENU_LANGUAGE);
        frame.Buttons.Object.ActiveSelf = false;
        _viewRoot = frame.Transform.AddRect("Languages");
        frame.AddAbove(_viewRoot.Object.Add<Column>(column => column.Spacing = new Vector2(0, 16)));
    }

    public void Setup(Action? callback)
    {
        foreach (var locale in Engine.Texts.Locales)
        {
            if (locale.Get<CustomLocaleMetadata>() is not { IsReadyToPublish: true }) continue;
            var button = GameKit.Button(_viewRoot, "neutral", null, () => Choose(locale, callback));
            button.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, 120));
            var name = button.Object.GetInChildren<LocalizedTextLabel>(inactiveToo: true)!;
            name.SetNonLocalizedText(SettingsModal.NameOf(locale));
            if (locale != Engine.Texts.Selected) continue;
            name.Color = _selected;
            button.Interactable = false;
            BuildingDetailModal.Adorn(button, "check", 60);
        }
    }

    private static void Choose(Locale locale, Action? callback)
    {
        Engine.Texts.Selected = locale;
        callback?.Invoke();
        Shell.RestartGame("select language", true);
    }
}
