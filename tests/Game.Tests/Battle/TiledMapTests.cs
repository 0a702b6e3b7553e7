/*
 * Checks the way of a map from its JSON to the objects in the scene. Build puts a small content
 * folder together, packs the map, lets a test change the packed data if it wants to, and runs the
 * loader's routine to its end. Tests then look at the loader's map and its warnings, since a bad
 * map is reported there and not thrown. One test does the same with all the rooms of the real
 * content. Whoever calls Build must dispose of the content that it returns.
 */
using Engine;
using Game.Battle;
using Google.Protobuf;
using LocalBackend.Maps;
using Proto.Tiled;

public class TiledMapTests
{
    /// <summary>
    /// Makes a 100 x 100 sprite from the address alone, which is why the content folder can hold
    /// empty png files. It counts what is freed, for the test of purging.
    /// </summary>
    private sealed class PlainSprites() : AssetLoader<Sprite>(".png")
    {
        public int Freed { get; private set; }
        protected override void Free(Sprite asset) => Freed++;
        protected override object Read(AssetFile file) => file.Address;
        protected override Sprite Finish(AssetFile file, object read) =>
            new(file.Address, new Texture(file.Address, new Vector2Int(100, 100), []), new RectInt(0, 0, 100, 100));
    }

    /// <summary>
    /// The layers go as JSON text into a map with three tiles: grass, wall, and "?", whose sprite
    /// the atlas doesn't have. The change works on the packed form.
    /// </summary>
    private static (TiledMapLoader Loader, ContentFolder Content) Build(string layers, Action<Map>? change = null)
    {
        var content = new ContentFolder(
            ("maps/hall.json", """
                { "TileSets": [{ "Tiles": {
                    "g": { "Atlas": "hall", "Sprite": "grass", "Properties": { "opaque": true } }, "w": { "Atlas": "hall", "Sprite": "wall" }, "?": { "Atlas": "hall", "Sprite": "lost" }
                } }], "Layers": [
                """ + layers + "] }"),
            ("Levels/High/hall.asset", "Sprites = [{ Name = grass, Sprite = grass.png }, { Name = wall, Sprite = wall.png }]"), ("grass.png", ""),
            ("wall.png", ""));
        Assets.Register(new PlainSprites());
        // This opens the loading of a new level. The test of purging relies on this being the
        // first such call after the sprites are registered.
        TiledAssetBundle.StartPreloadLevelSprites();
        var data = MapPacker.PackMap(content.Host.Part<AssetStore>().Index.Find("maps/hall.json")!);
        if (change is not null)
        {
            // The packed map is a compressed protobuf message, so it is unpacked, changed and
            // packed again. That way a test can set values that contradict the rows it was packed
            // from.
            var map = Map.Parser.ParseFrom(Core.CompressionTools.Inflate(data));
            change(map);
            data = Core.CompressionTools.Deflate(map.ToByteArray());
        }
        var loader = new TiledMapLoader("hall", data, buildMesh: true, previewMode: false);
        var building = content.Host.Routines.Start(null, loader.CreateMap(null));
        Assert.True(content.Host.RunUntil(() => building.IsDone));
        return (loader, content);
    }

    private static string[] Parts(TiledMapLoader loader) => [.. loader.Map!.Transform.Children.Select(child => child.Name)];

    [Fact]
    public void Neighbouring_tile_layers_of_one_height_are_drawn_together_in_strips()
    {
        // A strip holds 16 rows, so 20 rows need two strips, of 16 and 4.
        string tall = string.Join(", ", Enumerable.Repeat("\"gg\"", 20));
        var (loader, content) = Build($$"""
            { "Rows": [{{tall}}] }, { "Rows": [{{string.Join(", ", Enumerable.Repeat("\"w?\"", 20))}}] },
            { "Objects": [{ "Tile": "w", "X": 10, "Y": 90 }, { "Tile": "w", "X": 120, "Y": 90, "FlipX": true }, { "Tile": "g", "X": 10, "Y": 90, "Properties": { "blend": "glow" } }] },
            { "Properties": { "layer": 1 }, "Rows": [{{string.Join(", ", Enumerable.Repeat("\" w\"", 20))}}] }
            """);
        using (content)
        {
            // The two lower tile layers share tiles:1 and tiles:2. The objects between them and
            // the last layer keep that one apart, as tiles:5 and tiles:6.
            Assert.Equal(["Global Light", "tiles:1", "tiles:2", "decal:3", "decal:4", "tiles:5", "tiles:6"], Parts(loader));
            Assert.Equal(new Vector2(200, 2000), loader.Map!.renderSize);

            // Walls stand on grass in the first column; in the second there is no wall to be found.
            var strip = loader.Map.Transform.Children[1].Object.Get<MeshRenderer>()!;
            // Each of the 16 rows has two grass tiles and one wall, with 4 vertices each: 16 * 3 *
            // 4 = 192.
            Assert.Equal((2, 16 * 3 * 4), (strip.Mesh!.Parts, strip.Mesh.Vertices.Length));
            Assert.Equal(SortingLayers.TiledAboveCharacters, loader.Map.Transform.Children[5].Object.Get<SortingGroup>()!.SortingLayer);
            // The list is exact: the lost sprite is used in 20 rows but reported once, and an
            // unknown blend mode is named with the object's number and place.
            Assert.Equal(["Unable to find sprite \"lost\" from tileset \"hall\"",
                "Map: unknown blend mode glow for object with id 3 at (10,90), must be one of: normal, add, multiply, screen, light"], loader.Warnings);
        }
    }

    [Fact]
    public void Objects_lie_above_or_below_those_that_they_name()
    {
        var (loader, content) = Build("""
            { "Rows": ["g"] },
            { "Properties": { "gameobjects": true }, "Objects": [
                { "Tile": "w", "Name": "rug", "Properties": { "below": "table" } }, { "Tile": "w", "Name": "table" }, { "Tile": "w", "Properties": { "above": "rug" } },
                { "Tile": "w", "Name": "egg", "Properties": { "above": "hen" } }, { "Tile": "w", "Name": "hen", "Properties": { "above": "egg" } }] }
            """);
        using (content)
        {
            // Order is kept as tiny steps in Z, so they are scaled up by a million and rounded.
            // The rug, which is below the table, gets 1 and the others 0, so a greater Z lies
            // lower.
            var heights = loader.Map!.Transform.Children.Where(child => child.Name.StartsWith("obj")).Select(child => child.LocalPosition.Z * 1_000_000)
                .ToArray();
            Assert.Equal([1, 0, 0, 0, 0], heights.Select(height => MathF.Round(height)));
            // Egg and hen each want to be above the other. Both stay at 0, and two more warnings
            // follow this one.
            Assert.StartsWith("Could not resolve all above/below orderings.", loader.Warnings[^3]);
        }
    }

    [Fact]
    public void Tiles_lie_on_the_ground_and_look_square_from_the_tilted_camera()
    {
        var (loader, content) = Build("""{ "Rows": ["g"] }""");
        using (content)
        {
            // The map is measured only after the host has run a step.
            content.Host.Step(0.02f);
            var side = loader.Map!.Transform.ToWorld.MultiplyVector(new Vector3(0, 100, 0));
            float seen = side.Y * MathF.Cos(BattleView.CameraAngle * Maths.Deg2Rad);
            // One tile's height of 100 becomes 100 in depth, and Y is stretched by 1 / cos of the
            // camera angle so that the camera sees 100 again. At 60 degrees, for example, Y would
            // be 200.
            Assert.Equal((0, 0, 100), (side.X, MathF.Round(side.Z, 2), MathF.Round(seen, 2)));
        }
    }

    [Fact]
    public void A_room_is_taken_away_whole()
    {
        var (loader, content) = Build("""{ "Rows": ["g"] }""");
        using (content)
        {
            ILevelBackdrop room = loader.Map!;
            // A second Destroy must do no harm.
            for (int i = 0; i < 2; i++) room.Destroy();
            Assert.False(loader.Map.Exists());
            Assert.Empty(loader.Map!.GeneratedMeshs);
            // The scene's roots are looked at after one more step, when the parent object of the
            // map has to be gone too.
            content.Host.Step(0.02f);
            Assert.DoesNotContain(Scenes.Active.Roots, root => root.Name == "shear1");
        }
    }

    [Fact]
    public void Pictures_stay_until_it_is_known_that_the_next_level_needs_none()
    {
        var (_, content) = Build("""{ "Rows": ["g"] }""");
        using (content)
        {
            var sprites = content.Host.Part<AssetStore>().Loaders.OfType<PlainSprites>().Single();
            // Build has made the first call, so this is the second. The pictures of the level
            // before survive it, because the next level may still use them.
            TiledAssetBundle.StartPreloadLevelSprites();
            Assets.Purge();
            Assert.Equal(0, sprites.Freed);

            TiledAssetBundle.StartPreloadLevelSprites();        // the next level failed to load, and another one begins
            Assets.Purge();
            // No level was loaded since the last call, so nothing claims the pictures any more.
            // Both of the atlas are freed, though the map shows only grass.
            Assert.Equal(2, sprites.Freed);
        }
    }

    [Fact]
    public void Every_real_room_finds_all_that_it_shows()
    {
        using var host = new Host();
        // The real maps and atlases are read, but the pictures are replaced, so their pixels need
        // not be decoded.
        Assets.Register(new PlainSprites());
        var content = host.Part<AssetStore>().Index;
        foreach (var map in content.Files.Where(file => file.StartsWith(MapPacker.Folder) && file.EndsWith(".json")))
        {
            TiledAssetBundle.StartPreloadLevelSprites();
            var loader = new TiledMapLoader(map, MapPacker.PackMap(content.Find(map)!), buildMesh: true, previewMode: false);
            var building = host.Routines.Start(null, loader.CreateMap(null));
            Assert.True(host.RunUntil(() => building.IsDone));
            Assert.Equal([], loader.Warnings);
        }
    }

    /// <summary>
    /// Each text is the exact end of the warning. The map before the change is 1 x 1 tiles, so a
    /// height of 2 leaves its layer one tile short; the double space comes from the layer's empty
    /// name. The greatest uint shows that the size is checked without wrapping round.
    /// </summary>
    public static TheoryData<string, Action<Map>> Contradictions => new()
    {
        { "a map of 4294967295 x 1 tiles", map => map.Width = uint.MaxValue },
        { "layer  with 1 tiles of 2", map => map.Height = 2 },
        { "tiles of 0 x 100 pixels", map => map.TileWidth = 0 },
        { "properties 99 of 2", map => map.Layers[0].Properties = 99 },
    };

    [Theory, MemberData(nameof(Contradictions))]
    public void A_map_that_contradicts_itself_is_a_warning(string fault, Action<Map> change)
    {
        var (loader, content) = Build("""{ "Rows": ["g"] }""", change);
        using (content)
        {
            // The routine still comes to its end, so a caller learns of the failure only from the
            // missing map and the warning.
            Assert.Null(loader.Map);
            Assert.Equal(["failed to load level hall: " + fault], loader.Warnings);
        }
    }
}
