namespace Game.Meta;

/// The work is done: somebody should look.
public sealed class ReadyToOpenSignUI : BuildingSignUI
{
    private protected override bool StaysInView => true;

    private protected override void Build(UiRect sign, HomeBaseBuilding building, HomeBaseServerRepository repository) =>
        AddBubble(sign, building, "Kit[check]");
}
