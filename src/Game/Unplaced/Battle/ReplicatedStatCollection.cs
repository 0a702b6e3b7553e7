/*
 * Stores decimal stats as scaled integers on top of the integer store, and offers a variant that
 * has an entry for each id of an enum from the start.
 */
namespace Game.Battle;

public partial class ReplicatedStatCollection
{
    /// <summary>
    /// The cast cuts towards zero: with a factor of 100, 1.239 would be stored as 123 and read back
    /// as 1.23.
    /// </summary>
    public void SetFloat(int id, float value) => SetInt(id, (int)(value * FloatPrecisionFactor));

    public bool TryGetFloat(int id, out float value)
    {
        bool isKnown = TryGetInt(id, out int stored);
        value = stored / FloatPrecisionFactor;
        return isKnown;
    }
}

/// Starts with every id of `T` at 0.
public sealed class ReplicatedStatCollection<T> : ReplicatedStatCollection where T : struct, Enum
{
    public ReplicatedStatCollection()
    {
        foreach (var id in Enum.GetValues<T>()) SetInt(Convert.ToInt32(id), 0);
    }

    public static ReplicatedStatCollection<T> Deserialize(TypedBinaryReader reader)
    {
        var made = new ReplicatedStatCollection<T>();
        made.DeserializeFrom(reader);
        return made;
    }
}
