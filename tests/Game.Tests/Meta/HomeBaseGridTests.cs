/*
 * Tests the city grid: which cells of a footprint do not fit, where a new building finds room and
 * where people may appear. The grid covers x from -5 to 4 and y from -4 to 3. Tests place things
 * on it first and then ask, and each gets a fresh grid because xUnit makes a new instance per
 * test.
 */
using Engine;
using Game.Meta;
using Proto.GameData.HomeBase;
using Proto.Player.PlayerHomeBase;

namespace Game.Tests;

/// Where there is room in a city of 10 × 8 cells around its middle.
public sealed class HomeBaseGridTests
{
    /// <summary>
    /// Things share one Uid and ObjectId, yet a neighbour must still block, so neither can be what
    /// marks a building's own cells.
    /// </summary>
    private sealed record Thing(Vector2Int SizeOnGrid, ulong Area = 0) : IHomeBaseObject
    {
        public uint Uid => 1;
        public ulong ObjectId => 1;
        public HomeBaseObject? Config => new() { Upgrades = { new HomeBaseObjectUpgrade { NavigationAreaAssetId = Area } } };
        public CityElement LocalData => new();
        public bool IsLocalObject => false;
        public Vector2Int GridPosition => default;
        public float Yaw => 0;
    }

    private readonly HomeBaseGridController _grid = new();

    public HomeBaseGridTests() => _grid.Setup(new Vector2Int(-5, -4), new Vector2Int(10, 8));

    [Theory]
    [InlineData(0, 0, "")]                       // over itself
    [InlineData(4, 0, "1,0 1,1")]                // one column outside
    [InlineData(-6, -5, "0,0 0,1 1,0")]          // three of its cells
    [InlineData(2, 1, "1,0")]                    // a corner on its neighbour
    public void Cells_that_do_not_fit_are_named_from_its_own_corner(int x, int y, string invalid)
    {
        var (house, neighbour) = (new Thing(new Vector2Int(2, 2)), new Thing(new Vector2Int(1, 1)));
        _grid.PlaceObjectToGrid(Vector2Int.Zero, house);
        _grid.PlaceObjectToGrid(new Vector2Int(3, 1), neighbour);

        var cells = new List<Vector2Int>();
        // Cells are listed relative to the asked position, x first and then y. At (-6, -5) the one
        // cell inside the grid is (1, 1), so the other three are named.
        Assert.Equal(invalid.Length == 0, _grid.CanPlaceObjectToGrid(new Vector2Int(x, y), house, cells));
        Assert.Equal(invalid, string.Join(' ', cells.Select(cell => $"{cell.X},{cell.Y}")));
    }

    [Fact]
    public void New_buildings_go_to_the_nearest_square_with_room_or_nowhere()
    {
        _grid.PlaceObjectToGrid(Vector2Int.Zero, new Thing(Vector2Int.One));
        Assert.True(_grid.FindBestFreePlace(Vector2Int.Zero, Vector2Int.One, out var place));
        // The eight squares around the middle are free and the one at the lowest x and y wins.
        Assert.Equal(new Vector2Int(-1, -1), place);
        // A building as large as the grid has one possible position, and the thing in the middle
        // blocks it.
        Assert.False(_grid.FindBestFreePlace(Vector2Int.Zero, new Vector2Int(10, 8), out _));
    }

    [Fact]
    public void People_come_out_on_free_ground_and_on_paths()
    {
        _grid.PlaceObjectToGrid(Vector2Int.Zero, new Thing(Vector2Int.One));
        _grid.PlaceObjectToGrid(Vector2Int.One, new Thing(Vector2Int.One, 0x88B1C202558C42ED));
        var places = _grid.GetAllAvailableSpawnPoints();
        // Of 80 cells the first thing takes one; the second, with its navigation area, leaves its
        // cell open.
        Assert.Equal(79, places.Count);
        Assert.Contains(Vector2Int.One, places);
    }
}
