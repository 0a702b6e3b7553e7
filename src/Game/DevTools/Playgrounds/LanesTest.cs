using Game.Client;

namespace Game.DevTools;

/// Two lanes over the battle that is played. Only the left one may be touched: the other darkens, also while somebody is lifted into it.
public sealed class LanesTest : Component
{
    private const int ValidLane = 0, OtherLane = 1;
    private const float Greeting = 1;      // seconds

    private InteractionAreas _lanes = null!;

    protected override void OnFirstFrame()
    {
        _lanes = ClientLevelScene.FindCurrentClientScene()!.LevelUi!.InteractionAreas!;
        _lanes.SetMode(InteractionAreas.Mode.TwoVerticalLanes);
        _lanes.ShowFor(OtherLane, Greeting);
    }

    protected override void Update()
    {
        if (Host.Input.Pointers is [var finger, ..]) _lanes.Hit(finger.Position, ValidLane);
    }
}
