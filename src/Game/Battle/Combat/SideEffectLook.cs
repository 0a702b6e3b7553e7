/*
 * Maps side effect ids to how they are shown: a text key, an icon name, a global effect and a
 * colour. The table is built once and its entries are shared by whoever looks one up, so changing
 * a field of an entry changes it for all. Texts and icons are written out by hand, since an icon
 * need not follow its id: Dazed has "daze" and SummonCurse has "bonecurse".
 */
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// How each side effect appears: what a new one needs besides its rules.
public sealed class SideEffectLook
{
    /// <summary>
    /// Left out, these stay empty strings, never null: Untargetable has a text but an empty Icon.
    /// </summary>
    public string Text = "", Icon = "";
    /// <summary>
    /// Null where an entry names none, as for Untargetable and Speed, so check it before use.
    /// </summary>
    public GlobalEffectId? Effect;
    /// <summary>
    /// White unless the entry sets its own, as Vulnerable does not.
    /// </summary>
    public Color Color = Color.White;

    /// <summary>
    /// An id without an entry makes the indexer throw KeyNotFoundException, so add a new side
    /// effect here before anything looks it up. Index syntax lets a repeated id silently replace
    /// the earlier entry, where Add would throw.
    /// </summary>
    public static readonly IReadOnlyDictionary<SideEffectId, SideEffectLook> All = new Dictionary<SideEffectId, SideEffectLook>
    {
        [SideEffectId.Vulnerable] = new() { Text = "sts:se_vulnerable", Icon = "vulnerable", Effect = GlobalEffectId.CharacterVulnerable },
        [SideEffectId.Dazed] = new() { Text = "sts:se_dazed", Icon = "daze", Effect = GlobalEffectId.CharacterDazed, Color = Color.Parse("#5DBFDA") },
        [SideEffectId.Frozen] = new() { Text = "sts:se_frozen", Icon = "frozen", Effect = GlobalEffectId.CharacterFreeze, Color = Color.Parse("#D7FAF7") },
        [SideEffectId.Enraged] = new() { Text = "sts:se_enraged", Icon = "rage", Effect = GlobalEffectId.CharacterEnraged, Color = Color.Parse("#E0008F") },
        [SideEffectId.Protected] = new() { Text = "sts:se_protected", Icon = "protected", Effect = GlobalEffectId.CharacterInvincible, Color = Color.Parse("#A0CAF4") },
        [SideEffectId.Taunted] = new() { Text = "sts:se_taunted", Icon = "taunt", Effect = GlobalEffectId.CharacterTaunted },
        [SideEffectId.Frightened] = new() { Text = "sts:se_frightened", Icon = "frightened", Effect = GlobalEffectId.CharacterFrightened, Color = Color.Parse("#7957CB") },
        [SideEffectId.Slowed] = new() { Text = "sts:se_slowed", Icon = "slow", Effect = GlobalEffectId.CharacterSlowed },
        [SideEffectId.Revenge] = new() { Text = "sts:se_revenge", Icon = "revenge", Effect = GlobalEffectId.CharacterRevenge },
        [SideEffectId.Weakened] = new() { Text = "sts:se_ueakened", Icon = "weaken", Effect = GlobalEffectId.CharacterWeakened },
        [SideEffectId.Untargetable] = new() { Text = "sts:se_untargetable" },
        [SideEffectId.Stunned] = new() { Text = "sts:se_stunned", Icon = "stunned", Effect = GlobalEffectId.CharacterStunned, Color = Color.Parse("#E56F37") },
        [SideEffectId.Chilled] = new() { Text = "sts:se_chilled", Icon = "chilled", Effect = GlobalEffectId.CharacterChilled },
        [SideEffectId.HealingCurse] = new() { Text = "sts:se_healing_curse", Icon = "healingcurse", Effect = GlobalEffectId.CharacterHealingCurse },
        [SideEffectId.Vampirism] = new() { Text = "sts:se_ampirism", Icon = "vampirism", Effect = GlobalEffectId.CharacterVampirism },
        [SideEffectId.Fortitude] = new() { Text = "sts:se_fortitude", Icon = "fortitude", Effect = GlobalEffectId.CharacterFortitude },
        [SideEffectId.Trapped] = new() { Text = "sts:se_trapped", Icon = "trapped", Effect = GlobalEffectId.CharacterTrapped },
        [SideEffectId.HealDebuffs] = new() { Text = "sts:se_heal_debuffs", Icon = "removedebuff", Effect = GlobalEffectId.CharacterHealDebuffs },
        [SideEffectId.SummonCurse] = new() { Text = "sts:se_summon_curse", Icon = "bonecurse", Effect = GlobalEffectId.CharacterSummonCurse },
        [SideEffectId.Speed] = new() { Text = "sts:se_speed", Icon = "speed" },
        [SideEffectId.Frailty] = new() { Text = "sts:se_frailty", Icon = "frailty", Effect = GlobalEffectId.CharacterFrailty },
    };
}
