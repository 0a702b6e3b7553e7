/*
 * Builds a PoseRig that renders a model through one of its pose cameras, and puts the result into
 * an image as a sprite. Changing a property only blackens the image and sets _dirty; the next
 * Update then calls Rebuild, so several changes in one frame cost one rebuild. The component owns
 * the rig, hides it while disabled and destroys it before a new one is made or when it is
 * destroyed itself.
 */
using Engine.Ui;

namespace Game.Client;

/// Shows a living portrait of a character in an image of the interface.
public sealed class CharacterModelPoseTexture : Component
{
    [Authored] private AssetReference? _model;
    [Authored] private string _poseCameraID = "";
    [Authored] private Image? _targetRawImage;

    private PoseRig? _rig;
    private bool _dirty;

    [NotAuthored] public AssetReference? Model { get => _model; set => Change(ref _model, value); }
    [NotAuthored] public string PoseCameraID { get => _poseCameraID; set => Change(ref _poseCameraID, value); }
    [NotAuthored] public Image? TargetRawImage { get => _targetRawImage; set => Change(ref _targetRawImage, value); }

    private void Change<T>(ref T field, T value)
    {
        // Setting the same value again costs nothing and does not blacken the image.
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        SetDirty();
    }

    /// Black until it is built anew in the next frame.
    public void SetDirty()
    {
        _dirty = true;
        if (_targetRawImage.Exists()) (_targetRawImage.Sprite, _targetRawImage.Color) = (null, Color.Black);
    }

    public void Rebuild()
    {
        // Cleared before the checks, so an incomplete setup warns once for each change and not in
        // each frame.
        _dirty = false;
        DestroyRig();
        if (_model is not { IsSet: true } model || _poseCameraID.Length == 0 || !_targetRawImage.Exists())
        {
            EngineConsole.Warning("CharacterModelSprite, not configured");
            return;
        }
        var size = _targetRawImage.Rect.Size * Host.Screen.Scale;
        // At least one pixel each way: a width of 0.4 would be cut to 0, and becomes 1.
        var pixels = new Vector2Int(Math.Max(1, (int)size.X), Math.Max(1, (int)size.Y));
        _rig = new PoseRig(model.Address, _poseCameraID, pixels, Color.Clear, new Vector3(0, 125, 200), 180);
        // OnEnabled may have run before there was a rig, so a new one takes over the current state
        // here.
        _rig.Root.ActiveSelf = Object.IsActive;
        _targetRawImage.Color = Color.White;
        _targetRawImage.Sprite = new Sprite(_rig.Root.Name, _rig.Camera.Target!, new RectInt(0, 0, pixels.X, pixels.Y));
    }

    protected override void OnFirstFrame() => Rebuild();

    protected override void Update()
    {
        if (_dirty) Rebuild();
    }

    protected override void OnEnabled() => Show(true);
    protected override void OnDisabled() => Show(false);
    protected override void OnDestroyed() => DestroyRig();

    private void Show(bool show)
    {
        if (_rig is { Root: var root } && root.Exists()) root.ActiveSelf = show;
    }

    private void DestroyRig()
    {
        _rig?.Destroy();
        _rig = null;
    }
}
