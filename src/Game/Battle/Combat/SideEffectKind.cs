using System.Text.Json;
using Proto.Config;
using Proto.GameData.GameMode;
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// One side effect: how it looks, what it does to who has it, and what that is worth to bots.
public sealed partial class SideEffectKind(SideEffectId id)
{
    public SideEffectId Id => id;

    // Found by its name, where it has no others: for `HealingCurse` that is "sts:se_healing_curse" and Kit/effect-healing-curse.svg.
    public string Text = "sts:se_" + JsonNamingPolicy.SnakeCaseLower.ConvertName(id.ToString());
    public string Icon = "Kit/effect-" + JsonNamingPolicy.KebabCaseLower.ConvertName(id.ToString());

    /// Without one, it is shown by its own template, effects/status/healing-curse.
    public GlobalEffectId? Effect;
    public string Template => "effects/status/" + JsonNamingPolicy.KebabCaseLower.ConvertName(id.ToString());

    public Color Color = Color.White;

    // The factors for who has it: `_ => 0.5f`, or a number that battles may differ in
    public Func<SideEffectRules, float>? WalkSpeed, AttackSpeed, DamageDealt, DamageTaken, HealingTaken, Defense;

    /// What the code asks about it, where it does more than change numbers.
    public string AlsoIn = "";

    /// To a bot that gives it to somebody.
    public required Func<BotCalibration, CharacterGo, Worth> WorthTo;

    public bool ChangesNumbers => (WalkSpeed ?? AttackSpeed ?? DamageDealt ?? DamageTaken ?? HealingTaken ?? Defense) is not null;

    /// A second; `Moving` comes on top for who is moving, and `Healing` at once.
    public readonly record struct Worth(float Offensive = 0, float Defensive = 0, float Position = 0, float Moving = 0, float Healing = 0);
}
