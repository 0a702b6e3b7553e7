namespace Game.Battle;

/// Tile layers become one mesh for each strip of 16 rows, with a part for each texture.
public sealed partial class TiledMapLoader
{
    private const int StripHeight = 16, MostPasses = 1000;

    // What the cells of a strip hold: nothing, the rest of 100 above a drawn layer, or an opaque tile. Layers from 100 up draw nothing.
    private const int Covered = 1000, LayerLimit = 100;

    private void BuildTilemapSceneObject(int lowLayerIndex, int highLayerIndex)
    {
        int layerHeight = GetInt(_tiledMap, _tiledMap.Layers[lowLayerIndex].Properties, "layer", 0), height = (int)_tiledMap.Height;
        for (int from = 0; from < height; from += StripHeight)
        {
            var parts = new List<(Texture Texture, MeshBuilder Builder)>(10);
            var marks = new int[StripHeight * (int)_tiledMap.Width];
            for (int pass = 0; pass < MostPasses
                && DrawPass(parts, marks, from, Math.Min(from + StripHeight, height), lowLayerIndex, highLayerIndex); pass++) { }
            if (parts.Count > 0) AddStrip(parts, layerHeight, lowLayerIndex, highLayerIndex);
        }
    }

    /// Draws what lies on top of each cell, as far as it is on one texture. Later passes draw what lies below.
    private bool DrawPass(List<(Texture, MeshBuilder)> parts, int[] marks, int from, int to, int lowLayer, int highLayer)
    {
        int width = (int)_tiledMap.Width, height = (int)_tiledMap.Height;
        Texture? texture = null;
        MeshBuilder builder = null!;
        for (int h = _tiledMap.Layers.Count - 1; h >= lowLayer; h--)
        {
            if (_tiledMap.Layers[h].TileLayer is not { } layer) continue;
            var tint = TryGetColor(_tiledMap, _tiledMap.Layers[h].Properties, out var color) ? color : Color32.White;
            for (int cell = 0; cell < (to - from) * width; cell++)
            {
                int row = from + cell / width, column = cell % width;
                ref int mark = ref marks[cell];
                if (mark >= LayerLimit - h) continue;
                uint gid = layer.Tiles[(height - 1 - row) * width + column];
                if (gid == 0 || FindDrawable(gid) is not { } tile) continue;

                bool isOpaque = tint.A == 255 && GetBool(_tiledMap, tile.ProtoTile.Properties, "opaque", false);
                if (h > highLayer)      // layers above the run only hide
                {
                    if (isOpaque) mark = Covered;
                    continue;
                }
                var sprite = tile.Sprite!.Sprite!;
                if (texture is null)
                {
                    (texture, builder) = (sprite.Texture, new MeshBuilder(136 * (width + 1), 204 * (width + 1)));
                    parts.Add((texture, builder));
                }
                if (sprite.Texture != texture) continue;
                AddTile(builder, sprite, gid, column, row, tint);
                mark = isOpaque ? Covered : LayerLimit - h;
            }
        }
        return texture is not null;
    }

    private Tile? FindDrawable(uint gid)
    {
        if (TileOf(gid) is not { } tile)
        {
            if (_unknownTiles.Add(gid & GidMask)) AddWarning("Unknown tile index {0}", gid & GidMask);
            return null;
        }
        if (tile.Sprite?.Sprite is not { } sprite) return null;
        if (sprite.Redrawn is null) return tile;

        // Vector art moves on its texture when the window changes; a mesh can't follow.
        if (_unknownTiles.Add(gid & GidMask)) AddWarning("TiledLevelLoader: sprite {0} is not rect packed", sprite.Name);
        return null;
    }

    private static void AddTile(MeshBuilder builder, Sprite sprite, uint gid, int column, int row, Color32 tint)
    {
        const int size = TiledBackdrop.RenderTileSize;
        float x = column * size, y = row * size;
        var uvs = CornersOf(sprite, inset: 1);      // smoothed edges look a little past the corner
        if ((gid & FlippedDiagonally) != 0) (uvs[0], uvs[3]) = (uvs[3], uvs[0]);
        if ((gid & FlippedHorizontally) != 0) (uvs[0], uvs[1], uvs[2], uvs[3]) = (uvs[1], uvs[0], uvs[3], uvs[2]);
        if ((gid & FlippedVertically) != 0) (uvs[0], uvs[1], uvs[2], uvs[3]) = (uvs[2], uvs[3], uvs[0], uvs[1]);
        builder.AddQuad([new(x, y, 0), new(x + size, y, 0), new(x, y + size, 0), new(x + size, y + size, 0)], uvs, tint);
    }

    /// On the texture: lower left, lower right, upper left, upper right. `inset` in pixels.
    private static Vector2[] CornersOf(Sprite sprite, float inset = 0)
    {
        float across = inset / sprite.Texture.Size.X, along = inset / sprite.Texture.Size.Y;
        float left = sprite.Uv.X + across, right = sprite.Uv.X + sprite.Uv.Width - across, top = sprite.Uv.Y + along,
            bottom = sprite.Uv.Y + sprite.Uv.Height - along;
        return [new(left, bottom), new(right, bottom), new(left, top), new(right, top)];
    }

    /// The first pass holds what lies on top, so its part is drawn last; and within a part, lower layers come first.
    private void AddStrip(List<(Texture Texture, MeshBuilder Builder)> parts, int layerHeight, int lowLayer, int highLayer)
    {
        parts.Reverse();
        var (vertices, triangles) = (new List<DrawVertex>(), new List<int[]>());
        foreach (var (_, builder) in parts)
        {
            int first = vertices.Count;
            builder.Triangles.Reverse();
            triangles.Add([.. builder.Triangles.Select(index => first + index)]);
            for (int i = 0; i < builder.Vertices.Count; i++) vertices.Add(new DrawVertex(builder.Vertices[i], builder.UV[i], builder.Colors[i]));
        }
        var mesh = new Mesh("tiles");
        mesh.Set(vertices.ToArray(), [.. triangles]);
        var materials = parts.Select(part => new Material("") { Texture = part.Texture }).ToArray();
        _map.GeneratedMeshs.Add(mesh);
        _map.GeneratedMaterials.AddRange(materials);

        var renderer = AddMesh($"tiles:{_map.Transform.Children.Count}", mesh);
        renderer.SharedMaterials = materials;
        SetSorting(renderer, layerHeight, lowLayer, highLayer);
    }

    private MeshRenderer AddMesh(string name, Mesh mesh) =>
        new SceneObject(name, _map.Transform) { Layer = ObjectLayers.Tiled }.Add<MeshRenderer>(renderer => renderer.Mesh = mesh);

    /// Layers of a height of 1 and more lie above the characters.
    private static void SetSorting(Renderer renderer, int layerHeight, int layerIndex, int objectIndex)
    {
        var group = renderer.Object.Add<SortingGroup>();
        group.SortingLayer = layerHeight < 1 ? SortingLayers.TiledBelowCharacters : SortingLayers.TiledAboveCharacters;
        group.Order = layerHeight * 100000 + layerIndex * 1000 + objectIndex;
        renderer.Transform.SetLocalZ(layerHeight == 0 ? 0 : -300 - layerHeight);
    }
}
