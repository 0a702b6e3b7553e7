namespace Game.Battle;

/// Presents players who fight each other. No mode shows one so far.
public sealed partial class RaceIntro(GameModeBase gameMode, float preparePhaseTotalTime, float goShownTime) : GameModeComponent(gameMode)
{
    private readonly float _preparePhaseTotalTime = preparePhaseTotalTime, _goShownTime = goShownTime;      // seconds
    private List<PlayerGo>? _players;

    public void SetPlayers(List<PlayerGo>? players) => _players = players;
}
