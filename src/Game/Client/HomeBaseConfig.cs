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

    public float WanderRadius = 5, WanderTimer = 5;      // cells, seconds between two walks

    /// The building site for a footprint; those without one of their own get the first.
    public AssetReference GetUnderConstructionModel(Vector2Int size) =>
        (UnderConstructionModels.FirstOrDefault(site => site.Size == size) ?? UnderConstructionModels.FirstOrDefault())?.Model ?? MissingBuildingModel;
}

[Authored]
public sealed class UnderConstructionModel
{
    public Vector2Int Size = Vector2Int.One;
    public AssetReference Model = new("");
}
