/*
 * Takes moving portraits of a character into a texture. A PoseRenderer owns one PoseRig, which
 * sets up a camera with its own target and starts loading the figure. When the load completes,
 * OnLoaded creates the model, moves it to the portrait layer and places the camera; from then on
 * the Photographer draws it in each LateUpdate. The owner must call Destroy, which gives back the
 * asset, the texture and the scene objects.
 */
using Engine.Figures;
using Game.Battle;

namespace Game.Client;

/// A model and a camera that sees nothing else, which fills a texture.
internal sealed class PoseRig
{
    private const float UsualHeight = 150;

    private readonly string _poseCameraId;
    private readonly Vector3 _fallbackPlace;
    private readonly AssetHandle<Figure> _characterMeshLoader;
    /// <summary>
    /// Set by Destroy, so that a load completing afterwards does not build a model under a
    /// destroyed root.
    /// </summary>
    private bool _isDestroyed;

    public SceneObject Root { get; }
    public Camera Camera { get; }
    public CharacterModel? CharacterModel { get; private set; }

    public PoseRig(string address, string poseCameraId, Vector2Int size, Color background, Vector3 fallbackPlace, float turn)
    {
        (_poseCameraId, _fallbackPlace) = (poseCameraId, fallbackPlace);
        Root = new SceneObject("poseCamera:" + address);
        Root.Transform.LocalRotation = Quaternion.AngleAxis(turn, Vector3.Up);
        Camera = new SceneObject("camera", Root.Transform).Add<Camera>(camera =>
        {
            (camera.IsPerspective, camera.Near, camera.Far) = (true, 1, 5000);
            (camera.LayerMask, camera.Clear, camera.Target) = (1 << ObjectLayers.CharacterPoseCamera, background, new TargetTexture(Root.Name, size));
            // Stays off because the Photographer draws by hand, at the one moment when the model
            // is visible.
            camera.Enabled = false;
        });
        Root.Add<Photographer>().Rig = this;
        _characterMeshLoader = Engine.Assets.Load<Figure>(address);
        _characterMeshLoader.Completed += _ => OnLoaded();
    }

    private void OnLoaded()
    {
        // Catches a load that ends after Destroy, and a second completion, which would put another
        // model under the same root.
        if (_isDestroyed || CharacterModel is not null)
        {
            EngineConsole.Warning("PoseRenderer async handler was invalidated");
            return;
        }
        // A load without a result leaves the rig without a model, and the Photographer then draws
        // nothing.
        if (_characterMeshLoader.Result is not { } figure) return;
        CharacterModel = CharacterModel.Create(figure, Root.Transform);
        (CharacterModel.Figure!.HasShadow, CharacterModel.Figure.IsVisible) = (false, false);
        // The camera's mask lets through this layer alone, so the model's whole tree has to be on
        // it. Children added later are not covered.
        SetLayer(CharacterModel.Transform);
        Root.Name = "poseCamera:" + figure.Name;

        var at = Camera.Transform;
        // A figure 300 high gives 2, so a pose camera at (0, 100, 50) moves to (0, 200, 100) and
        // frames it as it would one of 150.
        float size = figure.Height / UsualHeight;      // the places are made for heroes
        if (CharacterModel.FindPoseCamera(_poseCameraId) is { } pose)
            (at.LocalPosition, at.LocalRotation, Camera.FieldOfView) = (pose.LocalPosition * size, pose.LocalRotation, pose.Fov);
        else
        {
            // The fallback place is used without the figure's scale, and the field of view stays
            // as the camera had it.
            EngineConsole.Warning($"Character model {figure.Name} does not have a pose camera with ID {_poseCameraId}");
            (at.LocalPosition, at.LocalRotation) = (_fallbackPlace, Quaternion.AngleAxis(180, Vector3.Up));
        }
    }

    /// All rigs stand in the same place: a model is there only for its own camera.
    private sealed class Photographer : Component
    {
        public PoseRig Rig = null!;

        protected override void LateUpdate()
        {
            if (Rig.CharacterModel?.Figure is not { } figure) return;
            figure.IsVisible = true;
            // Has to come between the two switches: earlier, the picture would lack the model;
            // later, the model would already be hidden again.
            Rig.Camera.DrawNow();
            figure.IsVisible = false;
        }
    }

    private static void SetLayer(Transform at)
    {
        at.Object.Layer = ObjectLayers.CharacterPoseCamera;
        foreach (var child in at.Children) SetLayer(child);
    }

    public void Destroy()
    {
        // A second call does nothing, so the handle is released only once.
        if (_isDestroyed) return;
        _isDestroyed = true;
        _characterMeshLoader.Release();
        Camera.Target?.Destroy();
        Root.Destroy();
    }
}

/// Where a portrait is taken from, in the space of the model.
[Authored]
public sealed class PoseCamera
{
    public string Id = "";
    public Vector3 LocalPosition;
    public Quaternion LocalRotation = Quaternion.Identity;
    public float Fov = 60;      // degrees
}

/// A portrait for whoever shows the camera's texture.
public sealed class PoseRenderer
{
    private readonly PoseRig _rig;

    internal PoseRenderer(string assetKey, string poseCameraId, int textureWidth, int textureHeight) =>
        _rig = new PoseRig(assetKey, poseCameraId, new Vector2Int(textureWidth, textureHeight), new Color(1, 0, 0, 0.5f), new Vector3(0, 100, 100), 0);

    public TargetTexture? Texture => _rig.Camera.Target;

    public void Destroy() => _rig.Destroy();
}
