/*
 * Manages the optional parts of a character model: items attached to it, texture remaps and the
 * cameras for its portraits. Attachment items load asynchronously, and the AsyncHandle of an item
 * tells whether it is in use: enabling sets it, disabling releases and clears it. The methods that
 * take an id act on each item with that id through the versions that take an index.
 */
namespace Game.Client;

public sealed partial class CharacterModel
{
    [Authored] private PoseCamera[] _poseCameras = [];

    public bool IsRemapTextureEnabled(string id)
    {
        foreach (var remapped in _remapped.Values)
            if (remapped.Id == id) return true;
        return false;
    }

    public void DisableRemapTexture(string id)
    {
        // An id is uncovered only if it is also among the authored _textureRemaps; other ids are
        // left as they are.
        foreach (var remapped in _remapped.Values)
            if (remapped.Id == id && HasRemap(id)) Uncover(remapped);
    }

    public static PoseRenderer CreatePoseRenderer(string assetKey, string poseCameraID, int textureWidth, int textureHeight) =>
        new(assetKey, poseCameraID, textureWidth, textureHeight);

    public float DropShadowSize => _dropShadowSize;

    public void DisableAllAttachmentItems()
    {
        for (int i = 0; i < _attachmentItems.Length; i++) DisableAttachmentItem(i);
    }

    public bool HasRemap(string id) => Array.Exists(_textureRemaps, remap => remap.Id == id);

    public sealed partial class Attachment
    {
        public string Id = "", On = "";
        public Transform? ParentTransform;
        public Vector3 LocalPosition, LocalScale = Vector3.One;
        public Quaternion LocalRotation = Quaternion.Identity;
        public AssetReference? ItemTemplate;
        [NotAuthored] public SceneObject? Instance;
    }

    public void EnableAttachmentItem(string id, Action<SceneObject?>? callback)
    {
        for (int i = 0; i < _attachmentItems.Length; i++)
            if (_attachmentItems[i].Id == id) EnableAttachmentItem(i, callback);
    }

    public void EnableAttachmentItem(int itemIndex, Action<SceneObject?>? callback)
    {
        var item = _attachmentItems[itemIndex];
        // An item needs either its own parent or a point on the figure named by On. The own parent
        // is preferred when the item is made below.
        bool hasPlace = item.ParentTransform.Exists() || Figure?.Figure?.HasPoint(item.On) == true;
        if (item.ItemTemplate is not { IsSet: true } template || !hasPlace)
        {
            EngineConsole.Error($"attachment item {item.Id} on {Name} {(hasPlace ? "has no template" : "has no parent")}");
            return;
        }
        // The handle is set as soon as loading starts, so a second call during loading also ends
        // here, and its callback then receives a null instance.
        if (item.AsyncHandle is not null)
        {
            EngineConsole.Warning($"attachment item {item.Id} on {Name} already attached");
            callback?.Invoke(item.Instance);
            return;
        }
        var handle = item.AsyncHandle = template.Load<Template>();
        // The handle is stored in the item before this subscription, because the callback compares
        // the two.
        handle.Completed += _ =>
        {
            // Loading can end after the model is gone, or after the item was disabled or enabled
            // anew. The handle then no longer matches, so nothing is made and the callback is not
            // called.
            if (!this.Exists() || item.AsyncHandle != handle || handle.Result is not { } loaded) return;
            item.Instance = loaded.Instantiate(item.ParentTransform ?? Follower(item.On), made =>
                (made.Transform.LocalPosition, made.Transform.LocalRotation, made.Transform.LocalScale) =
                    (item.LocalPosition, item.LocalRotation, item.LocalScale));
            callback?.Invoke(item.Instance);
        };
    }

    public void DisableAttachmentItem(string id)
    {
        for (int i = 0; i < _attachmentItems.Length; i++)
            if (_attachmentItems[i].Id == id) DisableAttachmentItem(i);
    }

    public void DisableAttachmentItem(int itemIndex)
    {
        var item = _attachmentItems[itemIndex];
        // Works at any stage: before loading ends there is no instance to destroy, and an item
        // that was never enabled has neither instance nor handle.
        item.Instance?.Destroy();
        item.AsyncHandle?.Release();
        (item.Instance, item.AsyncHandle) = (null, null);
    }

    internal PoseCamera? FindPoseCamera(string id) => Array.Find(_poseCameras, camera => camera.Id == id);
}
