/*
 * A card collection that takes its card views from the pool and gives them back when destroyed.
 */
using Game.Floor;

namespace Game.Meta;

/// Borrows its cards from the pool, for screens that open often.
public sealed class GridWithPoolingContentArea : CardCollection
{
    [Authored] private ComponentReference<CardBasic> _cardTemplateRef = new("");
    [Authored] private UiRect? _contentRoot;

    /// <summary>
    /// Cards go under this object's own rectangle if no content root was authored.
    /// </summary>
    protected override void OnCreated() => _contentRoot ??= Rect;
    protected override void OnDestroyed() => PoolManager.ReleaseAll(_cardObjects);

    protected override CardBasic GetCardView()
    {
        var card = PoolManager.GetByGuid<CardBasic>(_cardTemplateRef)
            ?? throw new InvalidOperationException($"The pool has no card {_cardTemplateRef.Address}.");
        // The local pose is reset after the new parent is set, as a pooled card may keep its last
        // user's scale or position.
        card.Transform.SetParent(_contentRoot ?? Rect, keepWorld: false);
        (card.Transform.LocalScale, card.Transform.LocalPosition, card.Transform.LocalRotation) = (Vector3.One, Vector3.Zero, Quaternion.Identity);
        card.Object.ActiveSelf = true;
        return card;
    }
}
