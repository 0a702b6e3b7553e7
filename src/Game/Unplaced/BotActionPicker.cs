/*
 * Lets a caller replace the bot's chosen action directly; the log methods do nothing.
 */
namespace Game.Battle;

public sealed partial class BotActionPicker
{
    public void SetBotAction(BotAction action) => _chosenBotAction = action;

    public void StartNewLog() { }

    public void EndLog() { }
}
