/*
 * Describes a bot's action in one line for the log. Only hero abilities and spells add a detail of
 * their own.
 */
using static Game.Battle.BotAction;

namespace Game.Battle;

public sealed partial class BotActionRunner
{
    public string GetLogString(BotAction action)
    {
        string what = action.Action switch
        {
            ActionType.HeroSpecialAbility => $", Hero SID={(uint)action.Hero}",
            ActionType.CastSpell => $", Spell={_player.GetSpellChoice(action.SpellIndex)?.Def.Id}",
            _ => "",
        };
        // A target character takes precedence over the position, which is printed only when there
        // is none.
        string target = action.TargetCharacter is { } character
            ? $"{character.TypeId} (SID {(uint)character.SyncedObjectId})" : action.TargetPosition.ToString();
        return $"Player SID={(uint)_player.SyncedObjectId}, type={action.Action}{what}, Target={target}";
    }
}
