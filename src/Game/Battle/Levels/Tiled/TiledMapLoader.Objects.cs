/*
 * Turns the objects of one map layer into scene content. BuildDecalAndSceneObjects walks the group
 * in map order, and Place sends each object to LoadEffect, AddObject or AddToDecal with the matrix
 * from MatrixOf. Decals only collect quads in the shared ObjectLayer during the walk; they become
 * meshes after it, when the order resolver has run. Mirroring is split: the matrix holds just the
 * shift, and each way of drawing adds the mirror itself.
 */
using Proto.Tiled;
using MapObject = Proto.Tiled.Object;

namespace Game.Battle;

/// Object layers place pictures freely. They are merged into decals, or become objects of their own, or effects.
public sealed partial class TiledMapLoader
{
    private const float DecalReach = 2000;      // world units from the first corner of a decal mesh

    private const Blend FallbackMode = Blend.Normal;

    /// <summary>
    /// Keys are lower case because Place asks for the blend name in lower case.
    /// </summary>
    private static readonly Dictionary<string, Blend> Modes = new()
    {
        ["normal"] = Blend.Normal, ["add"] = Blend.Add, ["multiply"] = Blend.Multiply, ["screen"] = Blend.Screen, ["light"] = Blend.Add,
    };

    /// <summary>
    /// Static, so an unknown mode is told once for all maps, and only the first loader has it among
    /// its warnings.
    /// </summary>
    private static readonly HashSet<string> UnknownModes = [];      // told once

    /// A decal mesh in the making. Its corners count from the first.
    private sealed record MeshBuilderInfo(Texture Texture, Blend Blend, Vector2 Center)
    {
        /// <summary>
        /// Starting room only: 128 vertices hold 32 quads, and the lists grow past that.
        /// </summary>
        public readonly MeshBuilder Builder = new(128, 128);
    }

    /// What the objects of a layer share.
    private sealed record ObjectLayer(int Index, int Height, float Scroll, bool MakesObjects, LayerOrObjectGroup Layer, AboveBelowResolver Order)
    {
        /// <summary>
        /// In drawing order: the position in this list becomes the sorting number of the decal.
        /// </summary>
        public readonly List<MeshBuilderInfo> Decals = [];
        /// <summary>
        /// Small rounding errors around 1 don't earn a pan component.
        /// </summary>
        public bool IsPanned => Scroll is < 0.999f or > 1.001f;
    }

    private void BuildDecalAndSceneObjects(int layerIndex)
    {
        var group = _tiledMap.Layers[layerIndex];
        if (group.ObjectGroup is null) return;
        // The two scroll properties multiply: 0.5 and 0.8 give 0.4. A layer without either has 1
        // and stays put.
        var layer = new ObjectLayer(
            layerIndex, GetInt(_tiledMap, group.Properties, "layer", 0),
            GetFloat(_tiledMap, group.Properties, "scaley", 1) * GetFloat(_tiledMap, group.Properties, "scrolly", 1),
            GetBool(_tiledMap, group.Properties, "gameobjects", false), group, new AboveBelowResolver(this, _tiledMap));

        // A gid of 0 names no tile, so such objects, like the invisible ones, are passed over
        // without a warning.
        foreach (var obj in group.ObjectGroup.Objects)
            if (!obj.Invisible && obj.Gid != 0)
            {
                if (TileOf(obj.Gid) is { } tile) Place(layer, obj, tile);
                else AddWarning("Invalid global tileset index {0}", obj.Gid & GidMask);
            }
        // Resolving needs the objects that the loop has added, so it can't move up.
        layer.Order.Resolve();
        for (int i = 0; i < layer.Decals.Count; i++) AddDecal(layer, layer.Decals[i], i);
    }

    private void Place(ObjectLayer layer, MapObject obj, Tile tile)
    {
        uint set = tile.ProtoTileSet.Properties;
        var place = MatrixOf(obj, tile);
        // Properties of the tile set choose the kind. Beacons, and effects in preview mode, are
        // dropped silently, as are tiles of an "envaudio" set and tiles without a sprite.
        if (GetBool(_tiledMap, set, "effects", false))
        {
            if (tile.ProtoTile.Type != "effectbeacon" && !_previewMode) LoadEffect(layer, obj, tile, place);
        }
        else if (!GetBool(_tiledMap, set, "envaudio", false) && tile.Sprite?.Sprite is { } sprite)
        {
            var blend = GetBlend(GetString(_tiledMap, obj.Properties, "blend", "normal", true)!, obj);
            if (layer.MakesObjects) AddObject(layer, obj, sprite, place, blend, TintOf(layer, obj, tile));
            else AddToDecal(layer, obj, sprite, place, blend, TintOf(layer, obj, tile));
        }
    }

    /// From the sprite to the map's place in the world. Sprites of maps count from their lower left corner.
    private Matrix MatrixOf(MapObject obj, Tile tile)
    {
        const float size = TiledBackdrop.RenderTileSize;
        float tileWidth = _tiledMap.TileWidth, tileHeight = _tiledMap.TileHeight;
        // At least 1, as both are divisors below.
        var (width, height) = ((float)Math.Max(1, tile.ProtoTile.Width), (float)Math.Max(1, tile.ProtoTile.Height));

        var toPixels = SpriteScale(tile);
        // Mirroring about the lower left corner would throw the picture to the other side of it;
        // moving by its full size brings it back.
        var flip = new Vector3((obj.Gid & FlippedHorizontally) != 0 ? width : 0, (obj.Gid & FlippedVertically) != 0 ? height : 0, 0);
        // An object 256 wide from a tile 128 wide, on a map with tiles 128 wide, gets 2 * 100 /
        // 128 = 1.5625 across.
        var toSize = new Vector3(obj.Width / width, obj.Height / height, 1) * (size / tileWidth);
        // Y is turned over: on a map of 10 rows of 128 pixels, an object at Y 320 lands at (1280 -
        // 320) / 128 * 100 = 750.
        var position = new Vector3(obj.X / tileWidth * size, (_tiledMap.Height * tileHeight - obj.Y) / tileHeight * size, 0);
        // Reads from right to left: sprite units to tile pixels, the flip shift, the object's
        // size, its rotation, then its place. Rotation comes after the size so that a stretched
        // picture isn't skewed.
        return Matrix.Translate(position) * Matrix.Rotate(Quaternion.AngleAxis(obj.Rotation, Vector3.Back)) * Matrix.Scale(toSize with { Z = 1 })
            * Matrix.Translate(flip) * Matrix.Scale(new Vector3(toPixels.X, toPixels.Y, 1));
    }

    /// <summary>
    /// Tile pixels for one sprite unit: 100 pixels per unit and an entry scale of 0.5 give 200.
    /// Without a sprite it is 1, which keeps the divisions in PivotOf valid.
    /// </summary>
    private static Vector2 SpriteScale(Tile tile) => tile.Sprite is { Sprite: { } sprite } entry
        ? new Vector2(sprite.PixelsPerUnit / entry.Scale.X, sprite.PixelsPerUnit / entry.Scale.Y)
        : Vector2.One;

    /// <summary>
    /// The nearest colour wins: the object's, then the layer's, then the tile's. They are not
    /// mixed.
    /// </summary>
    private Color32 TintOf(ObjectLayer layer, MapObject obj, Tile tile) =>
        TryGetColor(obj, out var color) || TryGetColor(_tiledMap, layer.Layer.Properties, out color)
            || TryGetColor(_tiledMap, tile.ProtoTile.Properties, out color)
            ? color : Color32.White;

    private Blend GetBlend(string blend, MapObject obj)
    {
        if (Modes.TryGetValue(blend, out var mode)) return mode;
        // Add is false for a name already told, which then falls back without a warning.
        if (UnknownModes.Add(blend))
            AddWarning("Map: unknown blend mode {0} for object with id {4} at ({2},{3}), must be one of: {1}", blend, string.Join(", ", Modes.Keys), obj.X,
                obj.Y, obj.Id);
        return FallbackMode;
    }

    /// Such pictures stand among the figures, and have their light.
    private void AddObject(ObjectLayer layer, MapObject obj, Sprite sprite, Matrix place, Blend blend, Color32 tint)
    {
        var node = new SceneObject($"obj:{_map.Transform.Children.Count}", _map.Transform) { Layer = ObjectLayers.Tiled };
        node.Transform.SetLocalTRSMatrix2D(place);
        node.Add<SpriteRenderer>(renderer =>
        {
            // The matrix counts from the lower left corner, so the sprite must have its pivot
            // there. The light darkens only the colour: white at 0.8 becomes 0.8 grey, and the
            // alpha of the tint is put back.
            renderer.Sprite = FromCorner(sprite);
            (renderer.SortingLayer, renderer.Blend, renderer.Color) =
                (SortingLayers.Characters, blend, Color.Lerp(Color.Black, tint, LightOfFigures).WithAlpha(((Color)tint).A));
            (renderer.FlipX, renderer.FlipY) = ((obj.Gid & FlippedHorizontally) != 0, (obj.Gid & FlippedVertically) != 0);
        });
        layer.Order.Add(obj, node.Transform, layer.Layer);
    }

    /// <summary>
    /// A sprite with another pivot is replaced by a new one on the same texture, leaving the atlas
    /// entry as it was.
    /// </summary>
    private static Sprite FromCorner(Sprite sprite) => sprite.Pivot == Vector2.Zero ? sprite
        : new Sprite(sprite.Name, sprite.Texture, sprite.Area) { Pivot = Vector2.Zero, PixelsPerUnit = sprite.PixelsPerUnit, Size = sprite.Size };

    private static void AddToDecal(ObjectLayer layer, MapObject obj, Sprite sprite, Matrix place, Blend blend, Color32 tint)
    {
        // Multiplies the height by the scroll: at Y 750 and scroll 0.5 it moves by -375, to 375.
        if (layer.Scroll != 1) place = Matrix.Translate(new Vector3(0, place.Position.Y * (layer.Scroll - 1), 0)) * place;
        bool flipX = (obj.Gid & FlippedHorizontally) != 0, flipY = (obj.Gid & FlippedVertically) != 0;
        place *= Matrix.Scale(new Vector3(flipX ? -1 : 1, flipY ? -1 : 1, 1));

        Span<Vector3> corners = [Vector3.Zero, new(sprite.Size.X, 0, 0), new(0, sprite.Size.Y, 0), new(sprite.Size.X, sprite.Size.Y, 0)];
        for (int i = 0; i < corners.Length; i++) corners[i] = place.MultiplyPoint3x4(corners[i]) with { Z = 0 };
        // Only the last decal is tried. Joining an earlier one with the same texture would draw
        // this picture below those added in between.
        var decal = layer.Decals.LastOrDefault();
        if (decal is null || decal.Texture != sprite.Texture || decal.Blend != blend
            || ((Vector2)corners[0] - decal.Center).SqrLength >= DecalReach * DecalReach)
            layer.Decals.Add(decal = new MeshBuilderInfo(sprite.Texture, blend, corners[0]));

        // Corners are kept small by counting from Center, which AddDecal gives back as the node's
        // position.
        for (int i = 0; i < corners.Length; i++) corners[i] -= (Vector3)decal.Center;
        // One flip turns the winding round, so the triangles are reversed; two flips cancel out.
        decal.Builder.AddQuad(corners, CornersOf(sprite), tint, reversed: flipX != flipY);
    }

    private void AddDecal(ObjectLayer layer, MeshBuilderInfo decal, int number)
    {
        var mesh = decal.Builder.Build("decal");
        _map.GeneratedMeshs.Add(mesh);
        var renderer = AddMesh($"decal:{_map.Transform.Children.Count}", mesh);
        (renderer.Blend, renderer.SharedMaterials) = (decal.Blend, [new Material("") { Texture = decal.Texture }]);
        renderer.Transform.LocalPosition = decal.Center;
        // Must follow the position above, which would overwrite the depth set here.
        SetSorting(renderer, layer.Height, layer.Index, number);
        if (layer.IsPanned) AddPan(renderer.Object, layer);
    }

    private void AddPan(SceneObject node, ObjectLayer layer) =>
        node.Add<TiledMapLayerPan>(pan => (pan.ScrollScaleY, pan.MapHeight) = (layer.Scroll, _tiledMap.Height * _tiledMap.TileHeight));
}
