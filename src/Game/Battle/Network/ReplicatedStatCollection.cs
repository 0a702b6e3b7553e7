namespace Game.Battle;

/// Whole and broken numbers by id, which can travel and be merged.
public partial class ReplicatedStatCollection
{
    private const float FloatPrecisionFactor = 10000;
    private const int LeastEntrySize = 4;      // bytes

    private readonly Dictionary<int, int> _stats = [];

    public void AddInt(int id, int add) => _stats[id] = GetInt(id) + add;
    public void SetInt(int id, int value) => _stats[id] = value;
    public int GetInt(int id) => _stats.GetValueOrDefault(id);
    public bool TryGetInt(int id, out int value) => _stats.TryGetValue(id, out value);

    public void AddFloat(int id, float add) => AddInt(id, (int)(add * FloatPrecisionFactor));
    public float GetFloat(int id) => GetInt(id) / FloatPrecisionFactor;

    public void Serialize(TypedBinaryWriter writer)
    {
        writer.WriteInt(_stats.Count);
        foreach (var (id, value) in _stats)
        {
            writer.WriteInt(id);
            writer.WriteInt(value);
        }
    }

    /// Ids that the data lacks keep their values.
    public void DeserializeFrom(TypedBinaryReader reader)
    {
        for (int left = reader.ReadCount(LeastEntrySize); left > 0; left--) SetInt(reader.ReadInt(), reader.ReadInt());
    }

    public static void DeserializeInto(TypedBinaryReader reader, ReplicatedStatCollection collection) => collection.DeserializeFrom(reader);

    /// `conflictResolution` gets the own value and the other's where both have one.
    public void MergeFrom(ReplicatedStatCollection other, Func<int, int, int> conflictResolution)
    {
        foreach (var (id, value) in other._stats) _stats[id] = TryGetInt(id, out int own) ? conflictResolution(own, value) : value;
    }
}

