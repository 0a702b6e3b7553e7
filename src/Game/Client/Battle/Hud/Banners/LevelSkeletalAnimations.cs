/*
 * Shows banners made of pooled puppets and keeps the running ones by id in _skeletalAnims.
 * PrepareSkeletalAnim has to register a name before Preload or DisplayLevelTriggerSkeletalAnim can
 * find its pool. A displayed puppet goes through Start, which fits it, plans its motions, hangs
 * things on it and stores its state; UpdateSkeletalAnims then moves it on each frame and removes
 * it when it is done. Stopping a banner plays its exit first if it has one. Stored banners leave
 * through RemoveSkeletalAnimation, which calls the caller back and releases the puppet.
 */
using Game.Battle.MiniCuts;
using Game.Floor;

namespace Game.Client;

/// Banners over the battle whose parts move. Each is a puppet whose motions are called after its occasion: "Victory_enter", "Victory_loop", "Victory_exit".
public sealed partial class LevelSkeletalAnimations(UiRect? animsRect, EffectPool effectPool, List<LocalizedTextLabel> localizedTextsPool)
{
    private const float ShownWidth = 768;      // of every banner's bounds, in logical units
    /// <summary>
    /// Shorter durations count as none.
    /// </summary>
    private const float Shortest = 0.001f;

    /// What a caller asks of a banner.
    public sealed class AnimationParams
    {
        public Dictionary<string, string>? Slots;      // to the pictures that they show
        public float DisplayDuration;                  // seconds
        public bool? PersistAfterPlaying;              // else those with an id do
        public bool ResetAnimationStateAfterPlaying;
        public List<AttachedEffectParams>? AttachedEffects;
        public List<AttachedObjectParams>? AttachedObjects;
        public List<AttachedTextParams>? AttachedTexts;
        public Action<ISkeletonBones>? UpdateFunc;
        public Action? OnAnimationEndFn;
        public Vector3 WorldPosition;                  // where a sign that plays itself comes from
        public Vector3 Offset;
    }

    private readonly UiRect? _skeletalAnimsRect = animsRect;
    private readonly Dictionary<string, SkeletalState> _skeletalAnims = [];      // by their ids
    /// <summary>
    /// Collected first, because removal calls back to the caller, who may show another banner, and
    /// a dictionary that grows during its foreach throws.
    /// </summary>
    private readonly List<string> _skeletalAnimRemovals = [];
    private readonly Dictionary<string, string> _skeletalSkeletonsToLoad = [];   // names, and the pools of their templates
    private int _uniqueIdIdx = 1;

    public bool IsShowing => _skeletalAnims.Count > 0;
    public UiRect? GetRoot() => _skeletalAnimsRect;

    /// The first who registers a name has it.
    public void PrepareSkeletalAnim(string skeletalName, string poolId) => _skeletalSkeletonsToLoad.TryAdd(skeletalName, poolId);

    public void Preload()
    {
        if (PoolManager.Instance is not { } pools) return;      // nobody looks
        foreach (string pool in _skeletalSkeletonsToLoad.Values)
            if (pool.Length > 0 && pools.HasPooling(pool)) pools.RequestPreload(pool, null, -1);
            else if (pool.Length > 0) Log.Level?.Error($"Trying to preload skeletal animation {pool} which does not exist");
    }

    /// With an id, a banner stays until it is stopped.
    public void DisplayLevelTriggerSkeletalAnim(string skeletalName, string id, string animPrefix, AnimationParams param)
    {
        if (_skeletalAnimsRect is null || PoolManager.Instance is not { } pools) return;
        if (_skeletalSkeletonsToLoad.GetValueOrDefault(skeletalName) is not { Length: > 0 } pool)
        {
            Log.Level?.WarningFormat("Failed to find skeletal anim {0}", skeletalName);
            return;
        }
        if (pools.GetObject(pool) is not { } sign)
        {
            Log.Level?.Warning($"Failed to get skeletal anim {skeletalName} from pool");
            return;
        }

        // Comes first, as a PassingSign works out its way in the space of this rect.
        sign.Transform.SetParent(_skeletalAnimsRect, keepWorld: false);
        if (sign.Get<PassingSign>() is { } passing)      // it plays by itself, and is nobody's business afterwards
        {
            // Activation starts the motion, and the sign releases itself when that ends; it isn't
            // stored, so it can't be stopped from here.
            sign.ActiveSelf = true;
            passing.Fly(param.WorldPosition, _skeletalAnimsRect.Area.Center);
        }
        else if (sign.Get<Puppet>() is { Motions: not null } puppet && puppet.Transform.Find("bounds") is not null)
            Start(puppet, skeletalName, id, animPrefix, param);
        else
        {
            Log.Level?.Warning($"skeletal anim {skeletalName} has no \"bounds\" bounding box");
            // The object isn't stored anywhere, so without this it would be lost to the pool.
            PoolManager.Release(sign);
        }
    }

    private void Start(Puppet puppet, string name, string id, string prefix, AnimationParams param)
    {
        // The old banner with this id goes at once, without its exit; storing the new one over it
        // would leave its puppet unreleased.
        if (id.Length > 0) RemoveSkeletalAnimation(id, isExpected: false);      // it makes room
        var state = new SkeletalState { AnimPrefix = prefix, SkeletonView = puppet, UpdateLocalFn = param.UpdateFunc,
            OnAnimationEndFn = param.OnAnimationEndFn };
        // The ?? binds before the ?:, so an explicit false lets even a banner with an id go by
        // itself.
        state.PersistUntil = param.PersistAfterPlaying ?? id.Length > 0 ? float.MaxValue : 0;

        (puppet.Object.Name, puppet.Object.ActiveSelf) = ("SkeletalAnim:" + name, true);
        puppet.Reset();
        Fit(puppet, param.Offset);
        ApplySlots(state, param.Slots, name, id.Length > 0 ? id : "[no id]");
        Plan(state, isEndless: id.Length > 0, param);
        Attach(state, param);
        state.Listen();
        _skeletalAnims[id.Length > 0 ? id : GenerateUniqueId()] = state;
    }

    /// As wide as the screen, its middle at the offset.
    private static void Fit(Puppet puppet, Vector3 offset)
    {
        var (rect, bounds) = ((UiRect)puppet.Transform, puppet.Bounds);
        // Bounds 1536 wide give 0.5; bounds without a width give 1.
        float scale = bounds.Width > 0 ? ShownWidth / bounds.Width : 1;
        (rect.AnchorMin, rect.AnchorMax, rect.SizeDelta) = (Vector2.Zero, Vector2.One, Vector2.Zero);
        rect.LocalScale = new Vector3(scale, scale, 1);
        // Puts the middle of the bounds, not the pivot, at the offset: a centre of (100, 0) at
        // scale 0.5 and an offset of (0, 50) give (-50, 50).
        rect.AnchoredPosition = (Vector2)offset - bounds.Center * scale;
    }

    public string GenerateUniqueId()
    {
        string id;
        // A caller may have used such an id itself, so taken ones are skipped.
        do id = $"skeletal_animation_{_uniqueIdIdx++}";
        while (_skeletalAnims.ContainsKey(id));
        return id;
    }

    /// Every frame.
    public void UpdateSkeletalAnims()
    {
        foreach (var (id, state) in _skeletalAnims)
        {
            Advance(state);
            // Both are needed: a banner past its time still finishes its exit, and one that is
            // finished stays while PersistUntil lies ahead.
            if (Clock.Time >= state.PersistUntil && IsFinished(state)) _skeletalAnimRemovals.Add(id);
        }
        foreach (string id in _skeletalAnimRemovals) RemoveSkeletalAnimation(id);
        _skeletalAnimRemovals.Clear();
    }

    public void RemoveSkeletalAnimation(string id) => RemoveSkeletalAnimation(id, isExpected: true);

    private void RemoveSkeletalAnimation(string id, bool isExpected)
    {
        // Out of the dictionary before the callback, so the caller may show a new banner with the
        // same id from there.
        if (!_skeletalAnims.Remove(id, out var state))
        {
            if (isExpected) Log.Level?.WarningFormat("RemoveSkeletalAnimation: can't find anim with id \"{0}\"", id);
            return;
        }
        var ended = state.OnAnimationEndFn;
        state.OnAnimationEndFn = null;
        ended?.Invoke();
        state.StopListening();
        Detach(state);
        PoolManager.Release(state.SkeletonView.Object);
    }

    public void StopLevelTriggerSkeletalAnim(string id)
    {
        if (!_skeletalAnims.TryGetValue(id, out var state))
        {
            Log.Level?.WarningFormat("StopLevelTriggerSkeletalAnim: can't find anim with id \"{0}\"", id);
            return;
        }
        string exit = state.AnimPrefix + "_exit";
        if (!state.Has(exit))
        {
            RemoveSkeletalAnimation(id);
            return;
        }
        // Attached things go at once, while the puppet still plays its exit. The banner stays in
        // the dictionary until UpdateSkeletalAnims finds it finished, and OnAnimationEndFn is
        // called only then.
        Detach(state);
        state.UpdateLocalFn = null;
        state.Next.Clear();
        Begin(state, new Clip(exit));
        state.PersistUntil = 0;
    }

    /// Another motion of the same banner, with other things on it. Its pictures change when the motion says so, or at once.
    public void UpdateLevelTriggerSkeletalAnim(string id, string animationName, AnimationParams p)
    {
        if (!_skeletalAnims.TryGetValue(id, out var state))
        {
            Log.Level?.WarningFormat("UpdateLevelTriggerSkeletalAnim: can't find anim with id \"{0}\"", id);
            return;
        }
        Detach(state);
        Attach(state, p);
        state.UpdateLocalFn = p.UpdateFunc;

        string motion = $"{state.AnimPrefix}_{(animationName.Length > 0 ? animationName : "update")}";
        if (state.Has(motion))
        {
            // What was planned, a timed exit included, is dropped; PersistUntil keeps its value.
            state.Next.Clear();
            Begin(state, new Clip(motion));
            if (state.Motions[motion].Events.Exists(static happening => happening.Name == "update"))
            {
                state.OnUpdate = () => ApplySlots(state, p.Slots, animationName, id);
                return;
            }
        }
        // Reached without such a motion, or with one that has no "update" event to wait for.
        ApplySlots(state, p.Slots, animationName, id);
    }

    /// Those that would go by themselves go now.
    public void Hasten()
    {
        // Banners in their last motion have nothing queued and are left to end it. A copy is
        // walked, since stopping may remove banners or let callers add some.
        foreach (var (id, state) in _skeletalAnims.ToArray())
            if (state.PersistUntil == 0 && state.Next.Count > 0) StopLevelTriggerSkeletalAnim(id);
    }

    public void StopAll()
    {
        foreach (string id in _skeletalAnims.Keys.ToArray()) StopLevelTriggerSkeletalAnim(id);
    }

    private static void ApplySlots(SkeletalState state, Dictionary<string, string>? slots, string name, string id)
    {
        if (slots is null) return;
        // A picture that can't be shown is logged, and the others are still tried.
        foreach (var (slot, picture) in slots)
            if (!state.SkeletonView.ShowPicture(slot, picture))
                Log.Level?.WarningFormat("skeletal anim {0} / {1} : failed to set attachment {2} on slot {3}: {4}", name, id, picture, slot, "there is none");
    }
}
