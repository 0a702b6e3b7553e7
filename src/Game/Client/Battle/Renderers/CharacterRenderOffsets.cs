/*
 * Keeps one entry for each source and combines them into the two offsets that are read from
 * outside. SetOffset and RemoveOffset only change the entries; CharacterSpaceOffset and
 * HealthbarOffset follow at the next Update. GetOffset answers at once, from the entry itself.
 */
using Game.Battle;

namespace Game.Client;

/// Where a character is drawn beside the place where it stands: each source adds its part, or overrides the others.
public sealed partial class CharacterRenderOffsets(CharacterGo character)
{
    public enum OffsetSource { Acts, Altitude, Neighbours }
    public enum CombinationMode { Additive, Override }
    public enum OffsetSpace { CharacterSpace }
    public enum ScalingMode { None, CharacterScaling }

    private partial record struct OffsetEntry(OffsetSource Source, Vector3 Offset, CombinationMode Combination, ScalingMode Scaling, bool OffsetHealthbar);

    private readonly CharacterGo _character = character;
    private readonly List<OffsetEntry> _entries = new(3);

    public Vector3 CharacterSpaceOffset { get; private set; }
    public Vector3 HealthbarOffset { get; private set; }

    public void SetOffset(Vector3 offset, OffsetSource source, CombinationMode combination, OffsetSpace space, ScalingMode scaling, bool offsetHealthbar)
    {
        var entry = new OffsetEntry(source, offset, combination, scaling, offsetHealthbar);
        int index = IndexOf(source);
        // A known source is replaced in its old place, so the order of the entries, which decides
        // between several overrides, stays as it was.
        if (index < 0) _entries.Add(entry);
        else _entries[index] = entry;
    }

    /// <summary>
    /// The offset as it was set, before any scaling, and zero for a source without an entry.
    /// </summary>
    public Vector3 GetOffset(OffsetSource source) => IndexOf(source) is >= 0 and var index ? _entries[index].Offset : default;

    public bool RemoveOffset(OffsetSource source)
    {
        int index = IndexOf(source);
        if (index >= 0) _entries.RemoveAt(index);
        return index >= 0;
    }

    public void Update()
    {
        (CharacterSpaceOffset, HealthbarOffset) = (default, default);
        foreach (var entry in _entries)
        {
            if (entry.Combination != CombinationMode.Additive) continue;
            CharacterSpaceOffset += GetCharacterSpaceOffset(entry);
            if (entry.OffsetHealthbar) HealthbarOffset += GetCharacterSpaceOffset(entry);
        }
        // Overrides come in a second pass, so they beat the sum wherever they stand in the list:
        // additive 10 and 5 with an override of 3 give 3. Of several overrides the last one holds.
        foreach (var entry in _entries)
        {
            if (entry.Combination != CombinationMode.Override) continue;
            CharacterSpaceOffset = GetCharacterSpaceOffset(entry);
            // An override that leaves the health bar alone keeps the additive sum there.
            if (entry.OffsetHealthbar) HealthbarOffset = CharacterSpaceOffset;
        }
    }

    private int IndexOf(OffsetSource source)
    {
        for (int i = 0; i < _entries.Count; i++)
            if (_entries[i].Source == source) return i;
        return -1;
    }

    /// <summary>
    /// An offset of 10 at scale 1.5 becomes 15; without a renderer the scale counts as 1.
    /// </summary>
    private Vector3 GetCharacterSpaceOffset(in OffsetEntry entry) =>
        entry.Scaling == ScalingMode.CharacterScaling ? entry.Offset * (_character.Renderer?.Scale ?? 1) : entry.Offset;
}
