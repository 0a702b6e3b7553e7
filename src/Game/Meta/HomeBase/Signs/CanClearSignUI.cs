namespace Game.Meta;

/// This could be out of the way: by work, or after a battle.
public sealed class CanClearSignUI : BuildingSignUI
{
    private protected override AssetReference TemplateFor(HomeBaseBuilding building, HomeBaseServerRepository repository) =>
        repository.HasBattleUpgradeRequirement(building) ? HomeBaseConfig.CanClearByBattleUITemplate : HomeBaseConfig.CanClearUITemplate;
}
