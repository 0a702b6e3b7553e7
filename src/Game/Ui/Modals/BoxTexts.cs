using Game.Floor;

namespace Game.Ui;

/// What the setters of message boxes share.
internal static class BoxTexts
{
    /// The key's own arguments count when there are no others.
    public static T Say<T>(this T box, LocalizedTextLabel label, LocalizedKey key, object?[] arguments) where T : Modal
    {
        label.SetLocalizationReference(key, arguments.Length > 0 ? arguments : key.Arguments);
        return box;
    }
}
