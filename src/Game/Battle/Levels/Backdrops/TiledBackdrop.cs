using Engine.Figures;

namespace Game.Battle;

/// The root of a backdrop that was built from a tile map. Keeps the flat map sheared: under the tilted camera its tiles look square.
public sealed class TiledBackdrop : Component, ILevelBackdrop
{
    public const int RenderTileSize = 100;      // world units

    public Vector2Int tileSize;                 // of the map, in tiles
    public Vector2 Corner;                      // the lower left one, in the world
    public Vector2 renderSize => new(tileSize.X * RenderTileSize, tileSize.Y * RenderTileSize);

    public readonly List<Mesh> GeneratedMeshs = [];
    public readonly List<Material> GeneratedMaterials = [];

    private Transform _shear1Transform = null!, _shear2Transform = null!;
    private SceneObject _floor = null!;         // what figures stand on: it isn't sheared

    public bool DisableDefaultGround => false;
    public bool DisableDefaultLights => false;

    public void SetActive(bool active) => Object.ActiveSelf = _floor.ActiveSelf = active;

    public void SetParent(Transform parent)
    {
        _shear1Transform.SetParent(parent, keepWorld: true);
        _floor.Transform.SetParent(parent, keepWorld: true);
    }

    void ILevelBackdrop.Destroy()
    {
        FreeGenerated();
        _shear1Transform.Object.Destroy();
    }

    protected override void OnDestroyed()
    {
        FreeGenerated();
        _floor.Destroy();
    }

    private void FreeGenerated()
    {
        foreach (var mesh in GeneratedMeshs) mesh.Destroy();
        GeneratedMeshs.Clear();
        GeneratedMaterials.Clear();
    }

    protected override void OnCreated()
    {
        Transform.SetLocalZ(0);
        _shear1Transform = new SceneObject("shear1", scene: Scene).Transform;
        _shear2Transform = new SceneObject("shear2", _shear1Transform).Transform;
        Transform.SetParent(_shear2Transform, keepWorld: false);
        _floor = SceneObject.Build("floor", null, floor =>
        {
            floor.Transform.LocalRotation = Quaternion.Euler(-90, 0, 0);
            floor.Add<FloorSigns>(signs => signs.SortingLayer = SortingLayers.DeadCharacters);
            floor.Add<RoomView>();
        });
    }

    /// Two turns with unequal scales between them make a shear.
    protected override void Update()
    {
        float lean = 90 - BattleView.CameraAngle, half = lean / 2 * Maths.Deg2Rad;
        _shear1Transform.LocalRotation = Quaternion.AngleAxis(lean / 2, Vector3.Left);
        _shear1Transform.LocalScale = new Vector3(1, MathF.Cos(half), MathF.Sin(half));
        _shear2Transform.LocalRotation = Quaternion.AngleAxis(45, Vector3.Right);
        _shear2Transform.LocalScale = new Vector3(1, 1.4142135f / MathF.Cos(BattleView.CameraAngle * Maths.Deg2Rad),
            1.4142135f / MathF.Sin(lean * Maths.Deg2Rad));

        float middle = GroundInView();
        _shear1Transform.LocalPosition = new Vector3(0, middle, 0);
        Transform.LocalPosition = new Vector3(Corner.X, (Corner.Y - middle) * 0.70710677f, 0);
    }

    /// Where the middle of the view meets the battlefield.
    private static float GroundInView()
    {
        if (!BattleView.MainCamera.Exists()) return 0;
        var camera = BattleView.MainCamera.Transform;
        var ray = new Ray(camera.Position, camera.Forward);
        return new Plane(Vector3.Back, 0).Hits(ray, out float distance) ? (ray.Origin + ray.Direction * distance).Y : 0;
    }
}
