using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// Every side effect does something, has its words and its picture, and is good or bad for who has it.
public sealed class SideEffectRule : ContentRule
{
    public override IEnumerable<string> FindFaults(Host host)
    {
        foreach (var id in Enum.GetValues<SideEffectId>().Where(id => uint.PopCount((uint)id) == 1).Distinct())
        {
            if (!SideEffectKind.All.TryGetValue(id, out var kind))
            {
                yield return $"SideEffectKind: {id} is missing in All.";
                continue;
            }
            if (!Texts.Has("MetaGameTexts", kind.Text)) yield return $"SideEffectKind: {id}'s text \"{kind.Text}\" is not in MetaGameTexts.";
            if (kind.Icon.Length > 0 && Engine.Assets.LoadNow<Sprite>($"SideEffectIcons/icon_{kind.Icon}.png").Result is null) yield return $"SideEffectKind: {id}'s icon \"{kind.Icon}\" is not in SideEffectIcons.";
            if (!kind.ChangesNumbers && kind.AlsoIn.Length == 0) yield return $"SideEffectKind: {id} does nothing: it changes no number, and AlsoIn names nothing else.";
            if (((SideEffectId.Buffs | SideEffectId.Debuffs) & id) == 0) yield return $"SideEffectId: {id} belongs to neither Buffs nor Debuffs.";
        }
    }
}
