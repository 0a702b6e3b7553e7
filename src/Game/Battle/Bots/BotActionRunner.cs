namespace Game.Battle;

/// Does what a bot has chosen, as a player's finger would.
public sealed partial class BotActionRunner(PlayerGo player)
{
    public sealed partial class RunParams;

    public bool IsRunning => false;
    public void RunBotAction(BotAction action, RunParams? runParams) { }
    public void CancelIfRunning() { }
    public void Tick() { }
    public void Update() { }
    public RunParams? CreateArenaBotParams(BotAction action) => null;
    public RunParams? CreateAutoPlayParams(BotAction action) => null;
}

/// Lets bots show how they feel.
public sealed partial class BotEmoter(PlayerGo player)
{
    public void Update() { }
    public void OnCharacterDied(CharacterGo target, CharacterGo? killer, CombatMaths.TeamId sourceTeam) { }
}
