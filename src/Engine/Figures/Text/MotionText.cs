/*
 * Reads the description of a build into objects that refer to each other by name. BuildText.Read
 * walks the fields and hands each motion, along with the half-filled build, to MotionText.Read,
 * which can so look up the motions before it. Keys and held joints become KeyValue entries that
 * remember their spot in the text. Styles and triggers wait until the motions are known. Check is
 * a pass of its own after reading, for a caller who knows the joints, and adds what it finds to
 * the caller's list.
 */
namespace Engine.Figures;

using System.Numerics;

/// What a build can do, as its file describes it.
internal sealed class BuildText
{
    public string Build = "";
    public string[] Pairs = [];
    public Dictionary<string, float> Lag = [];
    /// <summary>
    /// By style, then by the name of the motion replaced; the value names the motion that takes its
    /// place.
    /// </summary>
    public Dictionary<string, Dictionary<string, string>> Styles = [];
    public Dictionary<string, string> Triggers = [];      // which motion a parameter of this name plays once
    public List<MotionText> Motions = [];

    public static BuildText Read(Entry text)
    {
        var build = new BuildText();
        foreach (var field in text.Fields)
            switch (field.Name)
            {
                case "build": build.Build = field.Text; break;
                case "pairs": build.Pairs = field.Texts; break;
                case "lag": build.Lag = field.Fields.ToDictionary(joint => joint.Name, joint => joint.Number); break;
                // Without this case they would reach the default branch and count as unknown
                // fields.
                case "styles" or "triggers": break;      // they need the motions
                case "motions":
                    // Each motion must be in the list before the next is read. Of idle, walk and
                    // run, reading walk finds idle only.
                    foreach (var motion in field.Fields) build.Motions.Add(MotionText.Read(motion, build));
                    break;
                default: field.NoField<BuildText>(); break;
            }

        // Collected after the loop, so that "styles" may stand above "motions" in the text.
        var motions = build.Motions.ConvertAll(motion => motion.Name);
        foreach (var style in text["styles"]?.Fields ?? [])
        {
            // An entry here has two motion names: its own name is checked in this line, its value
            // in the next.
            foreach (var replaced in style.Fields.Where(replaced => !motions.Contains(replaced.Name))) replaced.Unknown("motion", replaced.Name, motions);
            build.Styles[style.Name] = style.Fields.ToDictionary(replaced => replaced.Name, replaced => replaced.Known("motion", motions));
        }
        foreach (var trigger in text["triggers"]?.Fields ?? []) build.Triggers[trigger.Name] = trigger.Known("motion", motions);
        return build;
    }

    public MotionText? Find(string motion) => Motions.Find(entry => entry.Name == motion);

    /// Joints that no figure of this build has.
    public void Check(HashSet<string> joints, List<string> faults)
    {
        // A value named "arm.size" is looked up as "arm". Names of pairs pass as well as joints.
        // Distinct compares name and spot together, so one wrong name at two spots is reported
        // twice.
        foreach (var motion in Motions)
            foreach (var (name, spot) in motion.Keys.SelectMany(key => key.Values).Concat(motion.Hold)
                .Select(value => (value.Name.Replace(".size", ""), value.Spot)).Distinct())
                if (!joints.Contains(name) && !Pairs.Contains(name) && name is not ("move" or "turn" or "squash"))
                    faults.Add($"{spot}: {motion.Name}: joint \"{name}\" is unknown{Spelling.DidYouMean(Spelling.Nearest(name, joints))}");
    }
}

/// A motion with keys of its own, or like another one with some joints held still.
internal sealed class MotionText
{
    public string Name = "";
    public float Seconds, Stride;
    public float? Hit;
    public bool Loop, Mirror;
    /// <summary>
    /// Names, not the motions themselves. Reading acts on Like alone, by copying from that motion.
    /// </summary>
    public string? From, Like;
    public KeyText[] Keys = [];
    public KeyValue[] Hold = [];

    /// A motion may only build on one above it.
    public static MotionText Read(Entry text, BuildText build)
    {
        var motion = new MotionText { Name = text.Name };
        // Evaluated only when a case asks for it. The motion being read is added after Read
        // returns, so it can't name itself.
        var above = build.Motions.Select(earlier => earlier.Name);
        foreach (var field in text.Fields)
            switch (field.Name)
            {
                case "seconds": motion.Seconds = field.Number; break;
                case "stride": motion.Stride = field.Number; break;
                case "hit": motion.Hit = field.Number; break;
                case "loop": motion.Loop = field.Flag; break;
                case "mirror": motion.Mirror = field.Flag; break;
                case "from": motion.From = field.Known("earlier motion", above); break;
                case "like": motion.Like = field.Known("earlier motion", above); break;
                case "keys": motion.Keys = [.. field.Items.Select(KeyText.Read)]; break;
                case "hold": motion.Hold = [.. field.Fields.Select(KeyValue.Read)]; break;
                default: field.NoField<MotionText>(); break;
            }

        // Stands after the loop, so the order of fields doesn't matter: the four values of the
        // other motion replace what this one gave. With "seconds" 2 here and 0.8 there, it takes
        // 0.8. Mirror, Keys and Hold stay its own.
        if (motion.Like is not null && build.Find(motion.Like) is { } like)
            (motion.Seconds, motion.Stride, motion.Hit, motion.Loop) = (like.Seconds, like.Stride, like.Hit, like.Loop);
        else if (motion.Seconds <= 0) text.Fault("expected how many seconds it takes.");
        return motion;
    }
}

internal sealed class KeyText
{
    public float At;
    public Ease? Ease;

    /// Joints, sizes of joints, or move, turn and squash of the whole figure.
    public KeyValue[] Values = [];

    /// <summary>
    /// Whatever isn't "at" or "ease" becomes a value, so a misspelt joint gets through here and is
    /// met by BuildText.Check.
    /// </summary>
    public static KeyText Read(Entry text) => new()
    {
        At = text["at"]?.Number ?? 0,
        Ease = text["ease"]?.Choice<Ease>(),
        Values = [.. text.Fields.Where(field => field.Name is not ("at" or "ease")).Select(KeyValue.Read)],
    };
}

internal readonly record struct KeyValue(string Name, Vector3 Value, Spot Spot)
{
    public static KeyValue Read(Entry text) => new(text.Name, text.Vector3, text.Spot);
}
