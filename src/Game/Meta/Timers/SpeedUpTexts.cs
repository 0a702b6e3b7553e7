using Game.Floor;

namespace Game.Meta;

/// What dialogs about waiting say.
internal static class SpeedUpTexts
{
    public static readonly LocalizedKey FinishNow = Key("finish_now"), FreeIn = Key("free_in");

    private static LocalizedKey Key(string entry) => new("MenuTexts", "menu:" + entry);
}
