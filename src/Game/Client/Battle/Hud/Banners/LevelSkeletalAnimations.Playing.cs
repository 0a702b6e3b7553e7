/*
 * Decides which motions a banner plays and when. Plan looks at the names of the puppet's motions,
 * queues clips in SkeletalState.Next and begins the first; Advance, run each frame, begins the
 * next one when its time has come. IsFinished tells that no motion is left to wait for, and
 * PersistUntil then decides whether the banner goes. SkeletalState also listens to the puppet, so
 * that callers can move bones after a pose and pictures can change at an event in the motion.
 */
using Game.Battle.MiniCuts;
using Game.Floor;

namespace Game.Client;

/// Which motions a banner plays, one after another.
public sealed partial class LevelSkeletalAnimations
{
    /// Begins so many seconds after the one before began, or when that one is over. Without a motion, everything lies as it was authored.
    private readonly record struct Clip(string? Motion, bool Loops = false, float After = 0, float Speed = 1);

    /// A banner on the screen.
    private sealed class SkeletalState : ISkeletonBones
    {
        public required string AnimPrefix;
        public required Puppet SkeletonView;
        public readonly List<VfxHandle> AttachedEffects = [];
        public readonly List<(SceneObject Object, Transform? Home)> AttachedObjects = [];
        public readonly List<LocalizedTextLabel> AttachedTexts = [];
        /// <summary>
        /// 0 lets the banner go as soon as its motions are finished; float.MaxValue keeps it until
        /// it is stopped.
        /// </summary>
        public double PersistUntil;      // game time
        public Action<ISkeletonBones>? UpdateLocalFn;
        public Action? UpdateWorldFn, OnAnimationEndFn, OnUpdate;

        public readonly Queue<Clip> Next = new();
        public Clip Now;
        public double Since;            // game time

        public IReadOnlyDictionary<string, PuppetMotion> Motions => SkeletonView.Motions!.All;
        public bool Has(string motion) => Motions.ContainsKey(motion);
        public float Length(string? motion) => motion is null ? 0 : Motions[motion].Seconds;

        public void Listen()
        {
            SkeletonView.Posed += MoveBones;
            SkeletonView.Happened += Hear;
        }

        public void StopListening()
        {
            // The puppet is pooled, so a subscription left behind would let this state act on a
            // later banner.
            SkeletonView.Posed -= MoveBones;
            SkeletonView.Happened -= Hear;
        }

        private void MoveBones()
        {
            UpdateLocalFn?.Invoke(this);
            UpdateWorldFn?.Invoke();
        }

        private void Hear(int track, string happening)
        {
            if (happening == "update") OnUpdate?.Invoke();
        }

        public void SetRotation(string boneId, float degrees)
        {
            if (SkeletonView.Find(boneId) is { } bone) bone.LocalAngles = new Vector3(0, 0, degrees);
        }
    }

    /// A banner without an end of its own plays no exit: whoever stops it does.
    private void Plan(SkeletalState state, bool isEndless, AnimationParams param)
    {
        string start = state.AnimPrefix.Length > 0 ? state.AnimPrefix + "_" : "";
        var (enter, loop, exit) = (start + "enter", start + "loop", start + "exit");
        bool enters = state.Has(enter), loops = state.Has(loop), exits = !isEndless && state.Has(exit);
        float duration = param.DisplayDuration < Shortest ? 0 : param.DisplayDuration, empties = 0;

        if (enters) state.Next.Enqueue(new Clip(enter));
        // The duration counts from the beginning of the loop: an enter of 0.5 seconds and a
        // duration of 3 put the exit at 3.5. Without a duration, the exit follows one round of the
        // loop.
        if (loops && enters && exits)
        {
            state.Next.Enqueue(new Clip(loop, Loops: true));
            state.Next.Enqueue(new Clip(exit, After: duration));
        }
        else if (loops && (enters || !exits))
        {
            state.Next.Enqueue(new Clip(loop, Loops: duration > 0));
            // Replaces the value from Start, so even a banner with an id goes after its duration.
            if (duration > 0) state.PersistUntil = Clock.Time + duration;
            // What remains for the loop: 3 seconds less an enter of 0.5 leave 2.5, counted from
            // the loop's beginning.
            empties = MathF.Max(0, duration - (enters ? state.Length(enter) : 0));
        }
        else if (enters && exits) state.Next.Enqueue(new Clip(exit));
        else if (!enters && state.Motions.Count > 0)
        {
            string only = state.Has(state.AnimPrefix) ? state.AnimPrefix : state.Motions.Keys.First();
            // Stretched to fit: a motion of 2 seconds over a duration of 4 plays at speed 0.5.
            state.Next.Enqueue(new Clip(only, Speed: duration > 0 ? state.Length(only) / duration : 1));
        }
        if (param.ResetAnimationStateAfterPlaying) state.Next.Enqueue(new Clip(null, After: empties));

        if (state.Next.TryDequeue(out var first)) Begin(state, first);
        // The times of its events are counted from now, so this belongs right after the enter
        // motion has begun.
        if (enters) PlanMoveToTop(state, state.Motions[enter]);
    }

    /// <summary>
    /// Drops the OnUpdate of the motion before, so whoever wants one sets it after this call.
    /// </summary>
    private static void Begin(SkeletalState state, Clip clip)
    {
        (state.Now, state.Since, state.OnUpdate) = (clip, Clock.Time, null);
        if (clip.Motion is null)
        {
            state.SkeletonView.Reset();
            return;
        }
        state.SkeletonView.Play(clip.Motion, mix: 0, loops: clip.Loops);
        state.SkeletonView.SetSpeed(clip.Speed);
    }

    private static double EndOf(SkeletalState state) => state.Since + state.Length(state.Now.Motion) / state.Now.Speed;

    /// <summary>
    /// Several clips may fall due in one frame, but each counts from the frame in which it begins,
    /// so a late one pushes back those after it.
    /// </summary>
    private static void Advance(SkeletalState state)
    {
        while (state.Next.TryPeek(out var next) && Clock.Time >= (next.After > 0 ? state.Since + next.After : EndOf(state))) Begin(state, state.Next.Dequeue());
    }

    /// <summary>
    /// A last clip that loops counts as finished, as it has no end; PersistUntil alone then holds
    /// the banner.
    /// </summary>
    private static bool IsFinished(SkeletalState state) => state.Next.Count == 0 && (state.Now.Loops || Clock.Time >= EndOf(state));

    /// Some banners leave a part of themselves at the top of the screen. Their first motion says when it goes there.
    private void PlanMoveToTop(SkeletalState state, PuppetMotion enter)
    {
        double start = TimeOf(enter, "move_to_top_start"), end = TimeOf(enter, "move_to_top_end");
        float across = 0.5f;
        if (start < 0 || end < 0) return;
        var bone = state.SkeletonView.Find("move_to_top");
        if (bone is null) (bone, across) = (state.SkeletonView.Find("move_to_top_left"), 1);
        if (bone is null) return;

        Vector3? from = null;
        state.UpdateWorldFn = () =>
        {
            // From 1 to 3, a time of 2 gives 0.5. Before the start it is negative and the motion
            // keeps the bone; where the end isn't later than the start, the bone jumps.
            float t = end > start ? (float)((Clock.Time - start) / (end - start)) : Clock.Time >= start ? 1 : -1;
            if (t < 0) return;
            var area = _skeletalAnimsRect!.Area;
            var top = _skeletalAnimsRect.PointToWorld(new Vector3(MathTools.RemapClamped(across, -1, 1, area.XMin, area.XMax), area.YMax, 0));
            // Caught in the first moving frame, after the pose, so the way begins where the motion
            // has put the bone.
            from ??= bone.Position;
            bone.Position = t >= 1 ? top : Vector3.Lerp(from.Value, top, Easing.CubicEaseInOut(t));
        };
    }

    private static double TimeOf(PuppetMotion motion, string happening) =>
        motion.Events.Find(found => found.Name == happening) is { } found ? Clock.Time + found.At : -1;
}
