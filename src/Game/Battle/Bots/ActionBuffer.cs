/*
 * Keeps one aimed action and its score per source until Clear is called; a later store for the
 * same source replaces the earlier one.
 */
namespace Game.Battle;

/// What was aimed before the bot decides, so that deciding is cheap.
public sealed class ActionBuffer(string id) : ActionPickerModuleBase(id)
{
    private readonly Dictionary<ActionSource, (BotAction Action, ActionScore Score)> _actionDict = [];

    public int Count => _actionDict.Count;
    public void StoreAction(ActionSource source, BotAction action, ActionScore score) => _actionDict[source] = (action, score);
    public bool HasAction(ActionSource source) => _actionDict.ContainsKey(source);
    public void Clear() => _actionDict.Clear();

    public bool TryGetAction(ActionSource source, out BotAction action, out ActionScore score)
    {
        // On a miss `stored` is the default pair, so both outputs hold default values and only the
        // returned flag tells the difference.
        bool isThere = _actionDict.TryGetValue(source, out var stored);
        (action, score) = stored;
        return isThere;
    }
}
