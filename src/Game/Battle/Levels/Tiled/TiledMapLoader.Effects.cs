/*
 * Loads the template that an effect tile names and puts an instance of it under the map, at the
 * object's place. LoadEffect only starts the load; PlaceEffect runs on completion, possibly long
 * after the layers are built, so the map is checked again first. The placing reuses the matrix
 * that the pictures have, but takes the map's pixel scale out of it and anchors the effect at the
 * tile's pivot.
 */
using Game.Client;
using Game.Floor;
using MapObject = Proto.Tiled.Object;

namespace Game.Battle;

/// Tiles of an effects set stand for templates, which come while the room is shown already.
public sealed partial class TiledMapLoader
{
    private void LoadEffect(ObjectLayer layer, MapObject obj, Tile tile, Matrix place)
    {
        string type = tile.ProtoTile.Type;
        var handle = Engine.Assets.Load<Template>($"Levels/Effects/{type}.template");
        handle.Completed += _ =>
        {
            // The order matters: a result is read only without an error, and the map is touched
            // only while it exists, as the room can be gone by the time the load ends.
            if (handle.Error is { } error)
                ErrorBroker.SilentClientError(ErrorBroker.ClientErrorCode.ResourceError, $"Failed to load effect {type}: {error.Message}");
            else if (handle.Result is not { } template) AddWarning("Unknown effect {0}", type);
            else if (!_map.Exists()) AddWarning("Map was destroyed during async effect load: {0}", type);
            else PlaceEffect(template, layer, obj, tile, place);
        };
    }

    private void PlaceEffect(Template template, ObjectLayer layer, MapObject obj, Tile tile, Matrix place)
    {
        bool isActive = GetBool(_tiledMap, obj.Properties, "active", true);
        var effect = template.Instantiate(_map.Transform);
        effect.SetLayerRecursively(ObjectLayers.TiledEffects);
        effect.Name = $"fx:{_map.Transform.Children.Count}";
        // Switched off before anything else is set up; it is not played at the end either.
        if (!isActive) effect.ActiveSelf = false;

        var at = place.MultiplyPoint3x4(PivotOf(obj, tile));
        // Among figures the effect lies at depth 0 and gets neither scroll, pan nor a sorting
        // layer here.
        if (layer.MakesObjects) at.Z = 0;
        else
        {
            // Later and higher layers get a smaller Z: index 3 gives -0.0035 at height 0 and
            // -100.0035 at height 1.
            at = new Vector3(at.X, at.Y * layer.Scroll, (layer.Index + 0.5f) * -0.001f - layer.Height * 100);
            if (layer.IsPanned) AddPan(effect, layer);
            if (layer.Height >= 0) SetLayersIfAllInSameLayer(effect, SortingLayers.TiledAboveCharacters);
            else
                foreach (var particles in effect.GetAllInChildren<ParticleSystem>()) particles.SortingLayer = SortingLayers.Default;
        }
        // Undoes the factor from map pixels to world units in MatrixOf: with tiles 128 wide that
        // one is 100 / 128 and this one 1.28. An object as large as its tile thus adds no scale of
        // its own from the map.
        float toMap = _tiledMap.TileWidth / (float)TiledBackdrop.RenderTileSize;
        // The scale moves the position as well, so the last column is overwritten with the place
        // worked out above.
        var matrix = Matrix.Scale(new Vector3(toMap, toMap, 1)) * place;
        (matrix[0, 3], matrix[1, 3], matrix[2, 3]) = (at.X, at.Y, at.Z);
        // The root's own position, rotation and scale in the template are kept, applied inside the
        // object's matrix.
        effect.Transform.SetLocalTRSMatrix2D(matrix * Matrix.TRS(effect.Transform.LocalPosition, effect.Transform.LocalRotation, effect.Transform.LocalScale));
        // Uneven stretching is evened out: 1 across and 2 up become 1.5 on each axis, depth
        // included.
        float scale = (effect.Transform.LocalScale.X + effect.Transform.LocalScale.Y) / 2;
        effect.Transform.LocalScale = new Vector3(scale, scale, scale);

        layer.Order.Add(obj, effect.Transform, layer.Layer);
        SetRate(effect, GetFloat(_tiledMap, obj.Properties, "rate", 1));
        if (isActive) effect.Get<RootVfx>()?.Play();
    }

    /// In the space of the tile's sprite: the middle of its "pivot" object, or the upper left corner.
    private Vector3 PivotOf(MapObject obj, Tile tile)
    {
        var (pivot, height) = (FindObjectOfType(tile.ProtoTile.Objects, "pivot"), (int)tile.ProtoTile.Height);
        // The map measures from the top, the sprite from the bottom. In a tile 200 high, a pivot
        // at (40, 50) sized 20 by 10 gives (50, 145).
        var point = pivot is null ? new Vector2(0, height) : new Vector2(pivot.X + (int)pivot.Width / 2, height - pivot.Y - (int)pivot.Height / 2);
        // MatrixOf shifts a flipped picture by its full width, so -30 in a tile 100 wide ends at
        // 70, the mirrored spot.
        if ((obj.Gid & FlippedHorizontally) != 0) point.X = -point.X;
        if ((obj.Gid & FlippedVertically) != 0) point.Y = -point.Y;
        var toPixels = SpriteScale(tile);
        // The matrix multiplies by this scale first, so it is divided out here.
        return new Vector3(point.X / toPixels.X, point.Y / toPixels.Y, 0);
    }

    private static void SetRate(SceneObject effect, float rate)
    {
        if (rate is > 0.99f and < 1.01f) return;
        foreach (var particles in effect.GetAllInChildren<ParticleSystem>())
        {
            // The limit is cut to a whole number: 5 at rate 0.5 becomes 2.
            particles.MaxParticles = (int)(particles.MaxParticles * rate);
            if (particles.Emits) (particles.Rate, particles.RateOverDistance) = (particles.Rate.Times(rate), particles.RateOverDistance.Times(rate));
        }
    }

    /// Effects that order their own parts keep that order.
    public static bool SetLayersIfAllInSameLayer(SceneObject parent, int newLayer)
    {
        var renderers = parent.GetAllInChildren<Renderer>();
        // Only enabled renderers decide, and with none enabled nothing changes; but once they
        // agree, the disabled ones are moved too.
        if (renderers.Where(renderer => renderer.Enabled).Select(renderer => renderer.SortingLayer).Distinct().Count() != 1) return false;
        foreach (var renderer in renderers) renderer.SortingLayer = newLayer;
        return true;
    }
}
