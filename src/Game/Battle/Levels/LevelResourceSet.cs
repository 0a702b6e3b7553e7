/*
 * Gathers effect paths with their counts, and characters with their variants, and passes them on
 * in binary form. Serialize and Deserialize must keep to the same order of fields.
 */
using Proto;

namespace Game.Battle;

/// What clients load before a battle can show it.
public sealed partial class LevelResourceSet
{
    public readonly Dictionary<string, int> vfxPaths = [];      // to how many are made ready
    public readonly HashSet<(CharacterTypeId Character, string Variant)> characters = [];

    /// <summary>
    /// The lower limit holds for the first entry only: 0 is stored as 1, a further 0 leaves it at
    /// 1, and a further 5 makes it 6.
    /// </summary>
    public void AddVfxPath(string vfxPath, int count) =>
        vfxPaths[vfxPath] = vfxPaths.TryGetValue(vfxPath, out int known) ? known + count : Math.Max(count, 1);

    public void AddCharacter(CharacterTypeId character, string variant) => characters.Add((character, variant));

    public void Serialize(TypedBinaryWriter w)
    {
        w.WriteInt(vfxPaths.Count);
        foreach (var (path, count) in vfxPaths)
        {
            w.WriteString(path);
            w.WriteInt(count);
        }
        w.WriteInt(characters.Count);
        foreach (var (character, variant) in characters)
        {
            w.WriteInt((int)character);
            w.WriteString(variant);
        }
    }

    public static LevelResourceSet Deserialize(TypedBinaryReader r)
    {
        var set = new LevelResourceSet();
        // C# evaluates the index before the right-hand side, so the path is read before its count,
        // as it was written. Counts are stored as they come, without the lower limit of
        // AddVfxPath.
        for (int left = r.ReadCount(4); left > 0; left--) set.vfxPaths[r.ReadString()] = r.ReadInt();
        for (int left = r.ReadCount(4); left > 0; left--) set.characters.Add(((CharacterTypeId)r.ReadInt(), r.ReadString()));
        return set;
    }
}
