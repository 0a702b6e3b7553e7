namespace Game.Meta;

/// This could be out of the way: by work, or after a battle.
public sealed class CanClearSignUI : BuildingSignUI
{
    private protected override void Build(UiRect sign, HomeBaseBuilding building, HomeBaseServerRepository repository) =>
        AddBubble(sign, building, repository.HasBattleUpgradeRequirement(building) ? "Kit[page-battle]" : "Kit[hammer]");
}
