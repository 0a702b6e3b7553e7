/*
 * Checks the single side effects of the enumeration against the masks of Buffs and Debuffs, the
 * table SideEffectKind.All, the texts and the icons. One effect can give several faults, but one
 * that the table lacks gets no further checks, since these need its kind.
 */
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// Every side effect does something, has its words and its picture, and is good or bad for who has it.
public sealed class SideEffectRule : ContentRule
{
    private const string Kinds = "src/Game/Battle/Combat/SideEffectKind.All.cs", Ids = "src/Game/Battle/Combat/CombatMaths.SideEffectId.cs";

    public override IEnumerable<string> FindFaults(Host host)
    {
        // Only values with a single bit are effects of their own: 4 is one, while 6 has two bits
        // and is left out, as is 0. Distinct drops second names of the same value.
        foreach (var id in Enum.GetValues<SideEffectId>().Where(id => uint.PopCount((uint)id) == 1).Distinct())
        {
            if (((SideEffectId.Buffs | SideEffectId.Debuffs) & id) == 0) yield return $"{Ids}: {id} belongs to neither Buffs nor Debuffs.";
            if (!SideEffectKind.All.TryGetValue(id, out var kind))
            {
                yield return $"{Kinds}: {id} is missing.";
                continue;
            }
            if (!Texts.Has("MetaGameTexts", kind.Text)) yield return $"content/texts/en/MetaGameTexts.texts: the side effect {id} has no text \"{kind.Text}\".";
            // An empty Icon is allowed; a path that loads nothing is not.
            if (kind.Icon.Length > 0 && Engine.Assets.LoadNow<Sprite>(kind.Icon) is { Result: null } icon)
                yield return $"{Kinds}: {id} has no icon: {icon.Error?.Message}";
            if (!kind.ChangesNumbers && kind.AlsoIn.Length == 0)
                yield return $"{Kinds}: {id} does nothing: it changes no number, and AlsoIn names nothing else.";
        }
    }
}
