using Proto.Player.PlayerHomeBase;
using static Proto.Player.PlayerHomeBase.CityElementState;

namespace Game.Meta;

public static class HomeBaseMetadataExtensions
{
    public static bool IsUnderConstruction(this CityElementState state) => state is Constructing or Upgrading or Cleaning;
    public static bool IsInReadyToOpenState(this CityElementState state) => state is ConstructionReady or UpgradeReady or ClearReady;
}
