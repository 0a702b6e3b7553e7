using Game.Floor;

namespace Game.Meta;

/// The texts that only quests have.
internal static class QuestTexts
{
    public static readonly LocalizedKey StorySoFar = Key("story_so_far"), GoesOn = Key("goes_on");

    private static LocalizedKey Key(string entry) => new("MenuTexts", "quests:" + entry);
}
