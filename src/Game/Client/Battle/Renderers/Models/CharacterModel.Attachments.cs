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
    public sealed partial class Attachment
    {
        [NotAuthored] public AssetHandle<Template>? AsyncHandle;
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
}
