namespace Game.Meta;

/// The work is done: somebody should look.
public sealed class ReadyToOpenSignUI : BuildingSignUI
{
    private protected override AssetReference TemplateFor(HomeBaseBuilding building, HomeBaseServerRepository repository) =>
        HomeBaseConfig.ReadyToOpenUITemplate;
}
