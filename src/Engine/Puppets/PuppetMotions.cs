/*
 * Turns a JSON text into named motions that Puppet plays. Read deserializes them, then lets each
 * motion with a Like fill its gaps through Follow. Poses later completes the keys of each part,
 * once, and keeps the result, so Parts must not change after the first look at it.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine;

/// What a flat puppet can do: named motions with keys for its parts. Written as JSON in files that end in .motions.
public sealed class PuppetMotions(string name, IReadOnlyDictionary<string, PuppetMotion> motions) : EngineObject
{
    public override string Name { get; set; } = name;
    public IReadOnlyDictionary<string, PuppetMotion> All { get; } = motions;

    public static PuppetMotions Read(string name, string json)
    {
        try
        {
            // Strict about unknown members: a misspelled one raises a JsonException, which leaves
            // here as an AssetException with the line, counted from 1.
            var motions = JsonSerializer.Deserialize<Dictionary<string, PuppetMotion>>(json, Options)!;
            foreach (var (key, motion) in motions)
                if (motion.Like.Length > 0)
                    motion.Follow(motions.GetValueOrDefault(motion.Like)
                        ?? throw new AssetException($"content/{name}: \"{key}\" is like \"{motion.Like}\", which there isn't{Spelling.DidYouMean(Spelling.Nearest(motion.Like, motions.Keys))}"));
            return new PuppetMotions(name, motions);
        }
        catch (JsonException error) { throw new AssetException($"content/{name}:{error.LineNumber + 1}: {error.Message}"); }
    }

    private static readonly JsonSerializerOptions Options = new()
    {
        PropertyNameCaseInsensitive = true, ReadCommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow, Converters = { new JsonStringEnumConverter() },
    };
}

public sealed class PuppetMotion
{
    /// <summary>
    /// Zero also means "not said": Follow then takes the length from the other motion.
    /// </summary>
    public float Seconds { get; set; }
    public bool Loop { get; set; }

    /// Another motion, of which this one has all that it doesn't say itself.
    public string Like { get; init; } = "";

    /// By the path of a part below the puppet.
    public Dictionary<string, List<PuppetKey>> Parts { get; init; } = [];
    public List<PuppetEvent> Events { get; init; } = [];

    internal void Follow(PuppetMotion other)
    {
        // Length and Loop come as a pair, so a Loop written without Seconds is replaced too.
        if (Seconds == 0) (Seconds, Loop) = (other.Seconds, other.Loop);
        // Goes by whole parts, without mixing keys. A part listed with no keys still blocks the
        // other's, and as Poses skips it, the motion leaves that part alone.
        foreach (var (part, keys) in other.Parts) Parts.TryAdd(part, keys);
        if (Events.Count == 0) Events.AddRange(other.Events);
    }

    /// The keys of each part with all that they leave out.
    internal (string Path, PuppetPose[] Keys)[] Poses => field ??= [.. Parts.Where(part => part.Value.Count > 0).Select(part => (part.Key, Fill(part.Value)))];

    private static PuppetPose[] Fill(List<PuppetKey> keys)
    {
        var poses = new PuppetPose[keys.Count];
        // What the first key leaves out: no move or turn, full size and alpha, no picture chosen.
        var held = new PuppetPose(0, Vector3.Zero, 0, Vector3.One, 1, null, default);
        for (int i = 0; i < poses.Length; i++)
        {
            var key = keys[i];
            // Each pose becomes the base of the next: after Move [10, 5], a key with only Turn 30
            // still has the move 10, 5. Lists of fewer than two numbers count as left out. Ease
            // isn't carried over. Keys stay in written order, and Puppet searches them by rising
            // At.
            poses[i] = held = new PuppetPose(key.At, key.Move is [var x, var y, ..] ? new Vector3(x, y, 0) : held.Move, key.Turn ?? held.Turn,
                key.Size is [var width, var height, ..] ? new Vector3(width, height, 1) : held.Size, key.Alpha ?? held.Alpha, key.Show ?? held.Show, key.Ease);
        }
        return poses;
    }
}

/// <summary>
/// Ease shapes the way from the key before to this one, while Show holds from this key on.
/// </summary>
internal readonly record struct PuppetPose(float At, Vector3 Move, float Turn, Vector3 Size, float Alpha, string? Show, Ease Ease);

/// What is left out stays as the key before had it.
public sealed record PuppetKey(float At, float[]? Move = null, float? Turn = null, float[]? Size = null, float? Alpha = null, string? Show = null,
    Ease Ease = Ease.InOutSine);
public sealed record PuppetEvent(float At, string Name);

internal sealed class PuppetMotionsLoader() : AssetLoader<PuppetMotions>(".motions")
{
    protected override object Read(AssetFile file) => PuppetMotions.Read(file.Address, file.ReadText());
}
