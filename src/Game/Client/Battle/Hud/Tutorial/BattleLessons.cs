namespace Game.Client;

/// What a first battle teaches.
public enum BattleLesson { None, Move, Pick, Fling, Cast }

/// Lessons in a battle are shown from outside; the battle says here what the player has done.
public static class BattleLessons
{
    /// The one on the screen.
    public static BattleLesson Shown { get; set; }

    /// The player did it, whether it was asked for or not.
    public static event Action<BattleLesson>? Done;

    public static void Finish(BattleLesson lesson) => Done?.Invoke(lesson);
}
