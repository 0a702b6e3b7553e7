namespace Game.Floor;

/// The crash reporter's service also counts milestones. On a device without it they go nowhere.
public static partial class Milestones
{
    public const string
        Login = "login", TutorialComplete = "tutorial_complete", LevelUp = "level_up", Level = "level", Value = "value", Currency = "currency";

    public static Action<string, IReadOnlyList<(string Name, object Value)>>? Listener { get; set; }

    public static string UserId { get; set; } = "";
    public static Dictionary<string, string> UserProperties { get; } = [];

    public static void Log(string name, params (string Name, object Value)[] parameters) => Listener?.Invoke(name, parameters);
}
