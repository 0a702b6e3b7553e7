/*
 * Carries one decision from the picker to the runner as an immutable value. The factories build
 * it, and an ability whose aim is invalid becomes None at once. Since an action may wait between
 * aiming and use, IsValid and GetTargetPosition look at the target again when they are asked.
 */
using System.Globalization;

namespace Game.Battle;

/// What a bot may do next: nothing, a hero's special ability, or a spell.
public readonly struct BotAction
{
    /// <summary>
    /// None must stay the zero value, because the default struct stands for no action.
    /// </summary>
    public enum ActionType { None, HeroSpecialAbility, CastSpell }

    public static readonly BotAction None = default;

    public ActionType Action { get; private init; }
    public Vector2 TargetPosition { get; private init; }
    public CharacterGo? TargetCharacter { get; private init; }
    public AimResult AimResult { get; private init; }
    public SyncedObjectId Hero { get; private init; }
    public int SpellIndex { get; private init; }        // among the player's choices

    public bool IsNone => Action == ActionType.None;

    /// <summary>
    /// A spell aimed at the ground has no target and stays valid, but one aimed at a character
    /// turns invalid when that character dies. An ability relies on its aim result, and None is not
    /// valid.
    /// </summary>
    public bool IsValid => Action switch
    {
        ActionType.CastSpell => TargetCharacter is null || IsTargetAlive,
        ActionType.HeroSpecialAbility => AimResult.IsValid(),
        _ => false,
    };

    private bool IsTargetAlive => TargetCharacter.Exists() && TargetCharacter.IsActiveAndNotDead();

    public static BotAction Spell(int spellIndex, Vector2 targetPos, CharacterGo? target) =>
        new() { Action = ActionType.CastSpell, SpellIndex = spellIndex, TargetPosition = targetPos, TargetCharacter = target };

    public static BotAction HeroSpecialAbility(CharacterGo hero, AimResult aim) => !aim.IsValid() ? None
        : new() { Action = ActionType.HeroSpecialAbility, TargetPosition = aim.Position, TargetCharacter = aim.Character, AimResult = aim,
            Hero = hero.SyncedObjectId };

    /// Follows the target while it lives.
    public Vector2 GetTargetPosition() => IsTargetAlive ? TargetCharacter!.Position : TargetPosition;

    public string LogString(PlayerGo player)
    {
        if (IsNone) return "Invalid BotAction";
        string target = TargetCharacter is { } character ? $"{character.TypeId}({(uint)character.SyncedObjectId})"
            : string.Create(CultureInfo.InvariantCulture, $"({TargetPosition.X}, {TargetPosition.Y})");
        return Action == ActionType.CastSpell ? $"Spell {player.GetSpellChoice(SpellIndex)?.Def.Id} targeted at {target}"
            : $"{player.FindSyncedObjectWithId<CharacterGo>(Hero)?.TypeId}({(uint)Hero})'s special targeted at {target}";
    }
}
