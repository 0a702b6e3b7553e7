using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// Every side effect has its look, its words, its picture, and is good or bad for who has it.
public sealed class SideEffectRule : ContentRule
{
    public override IEnumerable<string> FindFaults(Host host)
    {
        foreach (var id in Enum.GetValues<SideEffectId>().Where(id => uint.PopCount((uint)id) == 1).Distinct())
        {
            if (!SideEffectLook.All.TryGetValue(id, out var look))
            {
                yield return $"SideEffectLook: {id} has no line.";
                continue;
            }
            if (!Texts.Has("MetaGameTexts", look.Text)) yield return $"SideEffectLook: {id}'s text \"{look.Text}\" is not in MetaGameTexts.";
            if (look.Icon.Length > 0 && Engine.Assets.LoadNow<Sprite>($"SideEffectIcons/icon_{look.Icon}.png").Result is null) yield return $"SideEffectLook: {id}'s icon \"{look.Icon}\" is not in SideEffectIcons.";
            if (((SideEffectId.Buffs | SideEffectId.Debuffs) & id) == 0) yield return $"SideEffectId: {id} belongs to neither Buffs nor Debuffs.";
        }
    }
}
