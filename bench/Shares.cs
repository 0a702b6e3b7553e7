/*
 * Attributes a frame's time and allocations to parts by taking readings at the borders between
 * them. The constructor hooks into the host's phases, puts marking components between the updates,
 * and wraps the graphics for figures and for flat drawing. They all end in `Count`, which charges
 * everything since the last reading to the part it is given. `Measure` switches the counting on
 * for a number of frames, then prints the averages.
 */
using System.Runtime.InteropServices;
using Engine;
using Engine.Desktop;
using Engine.Figures;

namespace Bench;

/// Splits frames into their parts: what each takes of the game's own thread, and of all processors. Drawing is waited for after each part,
/// so that it counts where it belongs; frames take longer meanwhile.
public sealed unsafe partial class Shares
{
    /// <summary>
    /// The values index both `Names` and `_spent`, so a new part needs its name at the same place.
    /// </summary>
    private enum Part { Rules, Copies, Updates, Layout, Room, Figures, Flat, Interface, Rest }

    private static readonly string[] Names =
        ["battle's rules", "player's copies of them", "other updates, tweens", "layout", "room", "figures and things", "flat things in the room", "interface",
            "the rest"];

    /// <summary>
    /// Sums since `Measure` began: milliseconds of this thread, milliseconds of the whole process
    /// on all cores, and bytes allocated by this thread.
    /// </summary>
    private readonly (double Own, double All, long Bytes)[] _spent = new (double, double, long)[Names.Length];
    private (double Own, double All, long Bytes) _last;
    private bool _runs;

    /// <summary>
    /// The host needs its figure graphics already, since the wrapper passes the calls on to them.
    /// The hooks stay in place afterwards, but do nothing outside of `Measure`.
    /// </summary>
    public Shares(Host host, Window window)
    {
        host.SetPart<IFigureGraphics>(new TimedFigures(this, host.TryPart<IFigureGraphics>(out var figures) ? figures : throw new InvalidOperationException()));
        host.SetPart(new Painter(new TimedGraphics(this, window.Graphics)));
        host.At(FramePhase.Input, () => Count(Part.Rest));
        host.At(FramePhase.AfterUpdate, () => Count(Part.Updates));
        host.At(FramePhase.Layout, () => Count(Part.Layout));
        host.At(FramePhase.End, () => Count(Part.Rest));
        var marks = new SceneObject("Marks");
        host.Scenes.KeepThroughLoads(marks);
        marks.Add<BeforeRules>().Shares = this;
        marks.Add<AfterRules>().Shares = this;
        marks.Add<AfterCopies>().Shares = this;
        marks.Add<Late>().Shares = this;
    }

    /// <summary>
    /// `frames` must be above 0, as the sums are divided by it. `where` becomes part of the label
    /// in `Scores`, so "the menu" is looked up as "the menu's interface, ms".
    /// </summary>
    public void Measure(string where, int frames, Action frame)
    {
        Array.Clear(_spent);
        (_runs, _last) = (true, Now);
        for (int i = 0; i < frames; i++) frame();
        _runs = false;
        Console.WriteLine($"  {"",-26} this thread   all cores       bytes");
        foreach (var part in Enum.GetValues<Part>())
        {
            var (own, all, bytes) = _spent[(int)part];
            Console.WriteLine($"  {Names[(int)part],-26} {own / frames,8:F2} ms {all / frames,8:F2} ms {bytes / frames,11}");
        }
        // This is the time on all cores, not the thread's own.
        Scores.Say($"{where}'s interface, ms", _spent[(int)Part.Interface].All / frames);
    }

    /// <summary>
    /// Ends a stretch: with the last reading at 10.0 ms and this one at 10.4, `part` gets 0.4 ms. A
    /// call therefore names what has just happened, not what comes next.
    /// </summary>
    private void Count(Part part)
    {
        if (!_runs) return;
        // Waits for the drawing already ordered, before the clocks are read, or its time would
        // fall to a later part.
        Gl.Finish();
        var now = Now;
        ref var spent = ref _spent[(int)part];
        spent = (spent.Own + now.Own - _last.Own, spent.All + now.All - _last.All, spent.Bytes + now.Bytes - _last.Bytes);
        // Reads again instead of keeping `now`, so that the bookkeeping above is charged to no
        // part.
        _last = Now;
    }

    private static (double Own, double All, long Bytes) Now =>
        (OwnTime, Environment.CpuUsage.TotalTime.TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread());

    /// <summary>
    /// On Linux this is processor time of the calling thread, which stands still while it sleeps.
    /// Elsewhere it is elapsed time, so waiting counts too.
    /// </summary>
    private static double OwnTime
    {
        get
        {
            if (!OperatingSystem.IsLinux()) return System.Diagnostics.Stopwatch.GetTimestamp() * 1000.0 / System.Diagnostics.Stopwatch.Frequency;
            GetTime(ThreadTime, out var time);
            return time.Seconds * 1000.0 + time.Nanoseconds / 1e6;
        }
    }

    private const int ThreadTime = 3;

    /// <summary>
    /// Filled by the C library, so the order and size of the fields must match its own structure.
    /// </summary>
    private struct Moment
    {
        public long Seconds, Nanoseconds;
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetTime(int clock, out Moment time);

    private abstract class Mark : Component
    {
        public Shares? Shares;
    }

    /// <summary>
    /// These run in the order of their numbers: what updates between -901 and -899 counts as the
    /// rules, and what follows up to -799 as the copies. The first mark charges earlier updates to
    /// `Updates`, which keeps them out of the rules.
    /// </summary>
    [UpdateOrder(-901)] private sealed class BeforeRules : Mark { protected override void Update() => Shares!.Count(Part.Updates); }
    [UpdateOrder(-899)] private sealed class AfterRules : Mark { protected override void Update() => Shares!.Count(Part.Rules); }
    [UpdateOrder(-799)] private sealed class AfterCopies : Mark { protected override void Update() => Shares!.Count(Part.Copies); }
    [UpdateOrder(9999)] private sealed class Late : Mark { protected override void LateUpdate() => Shares!.Count(Part.Updates); }

    private sealed class TimedFigures(Shares shares, IFigureGraphics inner) : IFigureGraphics
    {
        public void DrawRoom(Room room, in Matrix toWorld)
        {
            // Closes the stretch before the room, or flat things drawn just before would count as
            // the room.
            shares.Count(Part.Flat);
            inner.DrawRoom(room, toWorld);
            shares.Count(Part.Room);
        }

        public void Draw(SolidMesh mesh, ReadOnlySpan<Matrix> joints, in FigureSetting setting, in FigureLook look, Vector3 light)
        {
            inner.Draw(mesh, joints, setting, look, light);
            shares.Count(Part.Figures);
        }
    }

    /// <summary>
    /// Only `Begin` and the two draws take readings. The cost of making textures, targets and
    /// meshes falls to whichever part is counted next.
    /// </summary>
    private sealed class TimedGraphics(Shares shares, IGraphics inner) : IGraphics
    {
        private bool _isFlat;

        private Part Now => _isFlat ? Part.Interface : Part.Flat;

        public Vector2Int Size => inner.Size;
        public bool SmoothsEdges => inner.SmoothsEdges;
        public int CreateTexture(Vector2Int size, ReadOnlySpan<Color32> pixels, TextureFilter filter) => inner.CreateTexture(size, pixels, filter);
        public void UpdateTexture(int texture, RectInt area, ReadOnlySpan<Color32> pixels) => inner.UpdateTexture(texture, area, pixels);
        public void DeleteTexture(int texture) => inner.DeleteTexture(texture);
        public int VersionOf(int texture) => inner.VersionOf(texture);
        public int CreateTarget(Vector2Int size) => inner.CreateTarget(size);
        public void DeleteTarget(int target) => inner.DeleteTarget(target);
        public void Soften(int target) => inner.Soften(target);
        public int CreateMesh(ReadOnlySpan<DrawVertex> vertices, ReadOnlySpan<int> indices) => inner.CreateMesh(vertices, indices);
        public void DeleteMesh(int mesh) => inner.DeleteMesh(mesh);
        public void Read(int target, RectInt area, Span<Color32> pixels) => inner.Read(target, area, pixels);

        public void Begin(in View view)
        {
            shares.Count(Part.Rest);
            inner.Begin(view);
            // Zero here is taken for a view without perspective, whose drawing counts as
            // interface. Flat drawing in any other view belongs to the room.
            _isFlat = view.Projection[3, 2] == 0;
            shares.Count(Now);
        }

        public void Draw(ReadOnlySpan<DrawVertex> vertices, ReadOnlySpan<int> indices, in DrawState state)
        {
            inner.Draw(vertices, indices, state);
            shares.Count(Now);
        }

        public void DrawMesh(int mesh, int firstIndex, int indexCount, in Matrix place, in DrawState state)
        {
            inner.DrawMesh(mesh, firstIndex, indexCount, place, state);
            shares.Count(Now);
        }
    }
}
