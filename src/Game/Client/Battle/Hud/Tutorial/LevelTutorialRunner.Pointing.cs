namespace Game.Client;

/// Points at parts of the interface. All places are pixels, as the interface's own.
public sealed partial class LevelTutorialRunner
{
    private const float SpotAlpha = 0.5f, Round = 0, Squarish = 2;
    private const float ClickDelay = 1;      // seconds

    private static void ShowSpotOn(UiRect thing, float around)
    {
        var box = thing.GetWorldAABox();
        Overlay.MoveSpotTo(box.Center, box.Size + Vector2.One * around, SpotAlpha, Squarish);
    }
}
