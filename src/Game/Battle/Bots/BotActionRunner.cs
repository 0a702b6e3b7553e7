namespace Game.Battle;

/// Does what a bot has chosen, as a player's finger would.
public sealed partial class BotActionRunner(PlayerGo player)
{
    public sealed partial class RunParams;

    private readonly PlayerGo _player = player;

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
    private readonly PlayerGo _player = player;

    public void Update() { }
    public void OnCharacterDied(CharacterGo target, CharacterGo? killer, CombatMaths.TeamId sourceTeam) { }
}
