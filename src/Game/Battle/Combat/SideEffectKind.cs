using Proto.Config;
using Proto.GameData.GameMode;

namespace Game.Battle;

/// One side effect: how it looks, what it does to who has it, and what that is worth to bots.
public sealed partial class SideEffectKind
{
    public required string Text;
    public string Icon = "";
    public GlobalEffectId? Effect;
    public Color Color = Color.White;

    // By the rules of the battle, the factors for who has it
    public Func<SideEffectRules, float>? WalkSpeed, AttackSpeed, DamageDealt, DamageTaken, HealingTaken, Defense;

    /// What the code asks about it, where it does more than change numbers.
    public string AlsoIn = "";

    /// To a bot that gives it to somebody.
    public required Func<BotCalibration, CharacterGo, Worth> WorthTo;

    public bool ChangesNumbers => (WalkSpeed ?? AttackSpeed ?? DamageDealt ?? DamageTaken ?? HealingTaken ?? Defense) is not null;

    /// A second; `Moving` comes on top for who is moving, and `Healing` at once.
    public readonly record struct Worth(float Offensive = 0, float Defensive = 0, float Position = 0, float Moving = 0, float Healing = 0);
}
