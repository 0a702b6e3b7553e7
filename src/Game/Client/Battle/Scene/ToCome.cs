/*
 * Takes calls for announcements and camera shakes in methods with empty bodies: they return at
 * once, show nothing and keep no state.
 */
namespace Game.Client;

/// Shows announcements.
public sealed partial class LevelUiEvents
{
    public void Display(Game.Battle.UiEvent uiEvent) { }
}

public sealed partial class LevelSkeletalAnimations;
public sealed partial class LevelTutorialRunner;
public sealed partial class LevelResourceLoader
{
    public bool IsDone => true;
    public Exception? Exception => null;
}

/// Shakes the camera.
public sealed partial class Shock
{
    public void AddShock(float magnitude) { }
    public void Clear() { }
}

