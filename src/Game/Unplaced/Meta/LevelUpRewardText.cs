/*
 * Shows one line of the level-up dialog as text with an optional picture. Each Setup overload
 * turns its text into a localized key and its picture into a sprite or null, and all of them end
 * in Show.
 */
using Engine.Ui;
using Game.Floor;

namespace Game.Meta;

/// A line of the level-up dialog: a text, and perhaps a picture.
public sealed class LevelUpRewardText : Component
{
    [Authored] private LocalizedTextLabel _rewardText = null!;
    [Authored] private Image? _rewardImage;

    private static LocalizedKey General(string entry) => new(LocalizationEntries.LOC_GENERAL_TEXTS, entry);

    public void Setup(string textKey, params object?[] arguments) => Setup(General(textKey), arguments);
    public void Setup(LocalizedKey textKey, params object?[] arguments) => Show(textKey, null, arguments);
    public void Setup(string text, string spriteAddress, object?[] arguments) => Setup(General(text), spriteAddress, arguments);
    public void Setup(string text, Sprite sprite, params object?[] arguments) => Show(General(text), sprite, arguments);
    /// <summary>
    /// The blocking load runs only if there is an image to fill and an address to load; otherwise
    /// the line shows text alone.
    /// </summary>
    public void Setup(LocalizedKey localizedKey, string spriteAddress, object?[] arguments) =>
        Show(localizedKey, _rewardImage is null || string.IsNullOrEmpty(spriteAddress) ? null : Shell.Instance?.LoadSpriteBlocking(spriteAddress), arguments);

    private void Show(LocalizedKey text, Sprite? picture, object?[] arguments)
    {
        _rewardText.SetLocalizationReference(text, arguments);
        if (_rewardImage is not { } image) return;
        // Hides the image when there is no picture, so a line that is set up again does not keep
        // the last one.
        image.Object.ActiveSelf = picture is not null;
        if (picture is not null) image.Sprite = picture;
    }
}
