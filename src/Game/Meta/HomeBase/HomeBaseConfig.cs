namespace Game.Meta;

/// How the city feels under the finger, and what stands in for buildings that aren't there yet.
public static class HomeBaseConfig
{
    public const float ClickDuration = 0.17f, HoldDuration = 0.6f;      // seconds: the longest tap, the shortest hold
    public const string MissingBuildingModel = "missing", ReadyToOpenModel = "parcel";

    public static readonly Color ValidPositionColor = Color.Parse("#8BE04E"), InvalidPositionColor = Color.Parse("#FF5A4E");

    /// The building site for a footprint; those without one of their own get the first.
    public static string GetUnderConstructionModel(Vector2Int size) => IsDrawn($"site-{size.X}x{size.Y}") ? $"site-{size.X}x{size.Y}" : "site-1x1";

    public static bool IsDrawn(string model) => Host.Current.Part<AssetStore>().Index.Find($"figures/city/{model}.json") is not null;
}
