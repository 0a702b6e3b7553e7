/*
 * Hangs effects, scene objects and text labels on the bones of a banner and takes them off again.
 * Attach puts each thing under its bone through UpdateTransformForBone and notes it in the lists
 * of the SkeletalState; Detach works through those lists and empties them. Effects are left to run
 * out under the banners' rect, objects go back to their former parent, and labels become free for
 * Lend. Detach has to run before the puppet goes back to its pool, or what hangs on it would go
 * along.
 */
using Game.Floor;

namespace Game.Client;

/// Texts, effects and things that hang on the parts of a banner.
public sealed partial class LevelSkeletalAnimations
{
    public sealed class AttachedEffectParams
    {
        public string BoneId = "", EffectId = "";
    }

    public sealed class AttachedObjectParams
    {
        public string BoneId = "";
        public required SceneObject SceneObject;
    }

    public sealed class AttachedTextParams
    {
        public string BoneId = "", SlotId = "";
        public LocalizedKey? LocalizedKey;
        public float FontSizeMin, FontSizeMax;
        public Color FontColor = Color.White;
        public Vector2 RectSize;
        public bool ApplySlotOffset = true;      // else it lies on the bone
        public Vector3 Offset;
    }

    private const string CountsWaves = "WaveCounter_Wave";

    private readonly EffectPool _effectPool = effectPool;
    private readonly List<LocalizedTextLabel> _localizedTextsPool = localizedTextsPool;

    private void Attach(SkeletalState state, AnimationParams param)
    {
        AttachEffects(state, param.AttachedEffects);
        AttachObjects(state, param.AttachedObjects);
        AttachTexts(state, param.AttachedTexts);
    }

    private void Detach(SkeletalState state)
    {
        StopAttachedEffects(state);
        RemoveAttachedObjects(state);
        RemoveAttachedTexts(state);
    }

    private void AttachEffects(SkeletalState state, List<AttachedEffectParams>? effects)
    {
        foreach (var wanted in effects ?? [])
        {
            var bone = FindBone(state, wanted.BoneId);
            // An effect that can't be started is passed over, and the rest still get their turn.
            if (_effectPool.TriggerEffect(wanted.EffectId, bone, Vector3.Zero, Vector3.Zero, -1, EffectPool.TrackingCategory.None) is not { } effect) continue;
            UpdateTransformForBone(effect.Transform, state, bone);
            // Kept as a VfxHandle, which remembers the present loan, so a later Detach won't touch
            // the effect once it serves someone else.
            state.AttachedEffects.Add(effect);
        }
    }

    private static void AttachObjects(SkeletalState state, List<AttachedObjectParams>? things)
    {
        foreach (var wanted in things ?? [])
        {
            // The parent is noted before the move, since afterwards it would be the bone.
            state.AttachedObjects.Add((wanted.SceneObject, wanted.SceneObject.Transform.Parent));
            UpdateTransformForBone(wanted.SceneObject.Transform, state, FindBone(state, wanted.BoneId));
            wanted.SceneObject.ActiveSelf = true;
        }
    }

    private void AttachTexts(SkeletalState state, List<AttachedTextParams>? texts)
    {
        foreach (var wanted in texts ?? [])
        {
            // Lend comes back with nothing only when the pool is empty, so the remaining texts
            // would get no label either.
            if (Lend() is not { } label) return;
            state.AttachedTexts.Add(label);
            var slot = wanted.SlotId.Length > 0 ? state.SkeletonView.Find(wanted.SlotId) : null;
            UpdateTransformForBone(label.Transform, state, wanted.ApplySlotOffset && slot is not null ? slot : FindBone(state, wanted.BoneId));
            if (slot is not null) state.SkeletonView.Cover(slot, label.Transform);
            // Comes after the placing, which sets the local position to zero.
            label.Transform.LocalPosition += wanted.Offset;
            if (wanted.RectSize != Vector2.Zero) label.Rect.SetSize(wanted.RectSize);
            (label.Color, label.Size, label.SmallestSize) = (wanted.FontColor, wanted.FontSizeMax, wanted.FontSizeMin);
            label.Align = wanted.SlotId == CountsWaves ? TextAlign.Right : TextAlign.Center;
            label.SetLocalizationReference(wanted.LocalizedKey ?? LocalizedKey.Empty);
            // Lend takes an inactive label as free, so this has to happen before the next text
            // asks for one.
            label.Object.ActiveSelf = true;
        }
    }

    /// Goes along with the bone, at its own size however large the banner is shown.
    private static void UpdateTransformForBone(Transform thing, SkeletalState state, Transform bone)
    {
        thing.SetParent(bone, keepWorld: false);
        (thing.LocalPosition, thing.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        // Undoes the scale that Fit gave the view: a banner shown at 0.5 gets things scaled by 2.
        // Fit therefore has to come before Attach.
        float scale = 1 / state.SkeletonView.Transform.LocalScale.X;
        thing.LocalScale = new Vector3(scale, scale, 1);
    }

    /// <summary>
    /// An empty or unknown name falls back to the root of the puppet.
    /// </summary>
    private static Transform FindBone(SkeletalState state, string name) =>
        name.Length > 0 && state.SkeletonView.Find(name) is { } bone ? bone : state.SkeletonView.Transform;

    /// They end where they are.
    private void StopAttachedEffects(SkeletalState state)
    {
        foreach (var held in state.AttachedEffects)
        {
            if (held.Playing is not { } effect) continue;
            effect.Transform.SetParent(_skeletalAnimsRect);
            effect.RunToEnd();
        }
        state.AttachedEffects.Clear();
    }

    private static void RemoveAttachedObjects(SkeletalState state)
    {
        foreach (var (thing, home) in state.AttachedObjects)
        {
            // The object may have been destroyed while it hung here.
            if (!thing.Exists()) continue;
            thing.ActiveSelf = false;
            thing.Transform.SetParent(home, keepWorld: false);
        }
        state.AttachedObjects.Clear();
    }

    private void RemoveAttachedTexts(SkeletalState state)
    {
        if (state.AttachedTexts.Count > 0) state.SkeletonView.Uncover();
        foreach (var label in state.AttachedTexts)
        {
            label.Object.ActiveSelf = false;
            label.Transform.SetParent(_skeletalAnimsRect, keepWorld: false);
        }
        state.AttachedTexts.Clear();
    }

    /// A label that no banner has; the pool grows by copies.
    private LocalizedTextLabel? Lend()
    {
        foreach (var label in _localizedTextsPool)
            if (!label.Object.ActiveSelf) return label;
        // A new label is copied from the first one, so an empty pool can't grow.
        if (_localizedTextsPool is not [var first, ..]) return null;
        var made = first.Object.Copy(_skeletalAnimsRect!).Get<LocalizedTextLabel>()!;
        _localizedTextsPool.Add(made);
        return made;
    }
}
