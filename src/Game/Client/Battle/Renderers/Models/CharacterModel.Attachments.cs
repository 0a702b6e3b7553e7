using Engine.Figures;

namespace Game.Client;

/// Places on a model, and items that can be put there.
public sealed partial class CharacterModel
{
    /// Beside a part of the tree, or beside a point of the figure, with which it moves.
    [Authored]
    public sealed class AttachmentPoint
    {
        public string Id = "", On = "";
        public Transform? ParentTransform;
        public Vector3 LocalPosition;
        public Quaternion LocalRotation = Quaternion.Identity;
    }

    [Authored]
    public sealed class Attachment
    {
        public string Id = "", On = "";
        public Transform? ParentTransform;
        public Vector3 LocalPosition, LocalScale = Vector3.One;
        public Quaternion LocalRotation = Quaternion.Identity;
        public AssetReference? ItemTemplate;
        [NotAuthored] public AssetHandle<Template>? AsyncHandle;
        [NotAuthored] public SceneObject? Instance;
    }

    /// Keeps an object at a point of a figure.
    private sealed class FigurePoint : Component
    {
        public FigureView Figure = null!;
        public string Point = "";

        public void Follow()
        {
            Transform.Position = Figure.Point(Point, out var turn);
            Transform.Rotation = turn;
        }

        protected override void LateUpdate() => Follow();
    }

    /// None where the model has no such place.
    public Transform? GetAttachmentTransform(string id)
    {
        if (!_attachmentPointsTransforms.TryGetValue(id, out var known)) _attachmentPointsTransforms[id] = known = MakePoint(id);
        known?.Parent?.Object.Get<FigurePoint>()?.Follow();
        return known;
    }

    private Transform? MakePoint(string id)
    {
        var point = Array.Find(_attachmentPoints, point => point.Id == id);
        if (point?.ParentTransform is null && Figure?.Figure?.HasPoint(point?.On ?? id) != true) return null;

        var made = new SceneObject("attachmentPoint:" + id, point?.ParentTransform ?? Follower(point?.On ?? id)).Transform;
        if (point is not null) (made.LocalPosition, made.LocalRotation) = (point.LocalPosition, point.LocalRotation);
        return made;
    }

    private Transform Follower(string point)
    {
        var follower = new SceneObject(point, Transform);
        follower.Add<FigurePoint>(made => (made.Figure, made.Point) = (Figure!, point));
        return follower.Transform;
    }

    public void EnableAttachmentItem(string id, Action<SceneObject?>? callback)
    {
        for (int i = 0; i < _attachmentItems.Length; i++)
            if (_attachmentItems[i].Id == id) EnableAttachmentItem(i, callback);
    }

    public void EnableAttachmentItem(int itemIndex, Action<SceneObject?>? callback)
    {
        var item = _attachmentItems[itemIndex];
        bool hasPlace = item.ParentTransform.Exists() || Figure?.Figure?.HasPoint(item.On) == true;
        if (item.ItemTemplate is not { IsSet: true } template || !hasPlace)
        {
            EngineConsole.Error($"attachment item {item.Id} on {Name} {(hasPlace ? "has no template" : "has no parent")}");
            return;
        }
        if (item.AsyncHandle is not null)
        {
            EngineConsole.Warning($"attachment item {item.Id} on {Name} already attached");
            callback?.Invoke(item.Instance);
            return;
        }
        var handle = item.AsyncHandle = template.Load<Template>();
        handle.Completed += _ =>
        {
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
        item.Instance?.Destroy();
        item.AsyncHandle?.Release();
        (item.Instance, item.AsyncHandle) = (null, null);
    }
}
