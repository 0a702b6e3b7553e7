namespace Game.DevTools;

/// Pages of the developer options. Their values count from 0 without gaps.
public enum DebugOptionsPage
{
    Context, MainMenu, Tutorials, Reminders, Dialogues, Code, Performance, Graphs, Features, Shop, Progress, Recording, TimeMachine, TimeZone, SmokeTest, Qa,
    Ad, PvP, Dungeons,
    Leaderboards, HomeBase, Consent,
}

/// A dialog or a scene that has something for the developers' menus.
public interface IDebugModalContext<T> where T : struct, Enum
{
    /// False when there is nothing to show.
    bool AddElements(DebugModalBase<T>.DebugPage page);
}
