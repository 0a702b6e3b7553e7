using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// What others have made for everybody, and the game uses, with their terms.
[Dialog("System/LicencesModal")]
public sealed class LicencesModal : Modal
{
    private const float Height = 880;      // logical units

    public static LicencesModal Open() => UIModalService.Open<LicencesModal>();

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true, width: 720);
        frame.Title.SetLocalizationReference(LocalizationEntries.UI_SHOW_LICENSES);
        frame.Buttons.Object.ActiveSelf = false;
        var scroll = Kit.Scroll(frame.AddRoom("Texts", Height), 14);
        scroll.Rect.Fill(12, 0, 12, 0);
        foreach (string part in Engine.Assets.LoadNow<TextAsset>("licences.txt").Result?.Text.Split("\n\n") ?? [])
        {
            bool isHeading = part.StartsWith("# ", StringComparison.Ordinal);
            var text = GameKit.Print(scroll.Content!, isHeading ? 32 : 24, isSecond: !isHeading);
            text.Align = TextAlign.Left;
            text.SetNonLocalizedText(part.TrimStart('#', ' ').Trim());
        }
    }
}
