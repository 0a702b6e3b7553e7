using Proto.GameData.HomeBase;

namespace Game.Client;

/// How the town feels under the finger, how its people wander, and what stands where no building is to be seen yet.
[Authored]
public sealed class HomeBaseConfig
{
    public float ClickDuration = 0.17f, HoldDuration = 0.6f;      // seconds: the longest tap, the shortest hold
    public Color ValidPositionColor = Color.Green, InvalidPositionColor = Color.Red;

    /// Made for one cell; the parcel for four.
    public AssetReference MissingBuildingModel = new("figures/city/missing"), ReadyToOpenModel = new("figures/city/parcel");
    public UnderConstructionModel[] UnderConstructionModels = [];

    /// What floats over buildings.
    public AssetReference ClockTimerTemplate = new("Menu/Town/Signs/Clock"), CollectSignTemplate = new("Menu/Town/Signs/Collect"),
        ReadyToOpenUITemplate = new("Menu/Town/Signs/ReadyToOpen"), CanClearUITemplate = new("Menu/Town/Signs/CanClear"),
        CanClearByBattleUITemplate = new("Menu/Town/Signs/CanClearByBattle");

    /// When something is put down.
    public AssetReference BuildingPlacementFX = new("Menu/Town/LandingDust");
    public ObjectsBasicTemplate[] BasicTemplates = [new()];

    public float WanderRadius = 5, WanderTimer = 5;      // cells, seconds between two walks

    /// The building site for a footprint; those without one of their own get the first.
    public AssetReference GetUnderConstructionModel(Vector2Int size) =>
        (UnderConstructionModels.FirstOrDefault(site => site.Size == size) ?? UnderConstructionModels.FirstOrDefault())?.Model ?? MissingBuildingModel;

    /// What a building of a type is made of; those without a template of their own get the first.
    public AssetReference GetBasicTemplate(HomeBaseObjectType type) =>
        (BasicTemplates.FirstOrDefault(template => template.HomeBaseObjectType == type) ?? BasicTemplates.FirstOrDefault() ?? new()).Template;
}

[Authored]
public sealed class ObjectsBasicTemplate
{
    public HomeBaseObjectType HomeBaseObjectType;
    public AssetReference Template = new("Menu/Town/Building");
}

[Authored]
public sealed class UnderConstructionModel
{
    public Vector2Int Size = Vector2Int.One;
    public AssetReference Model = new("");
}
