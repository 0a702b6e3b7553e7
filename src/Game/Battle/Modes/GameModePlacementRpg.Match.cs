using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// What a battle against another player has besides: a bot that stands for the opponent, an introduction of both sides, and a countdown.
public sealed partial class GameModePlacementRpg
{
    private const float IntroTime = 5.4f, GoTime = 0.8f;      // seconds

    public override bool IsMultiplayerMode() => _teams.ContainsKey(TeamId.Enemies);

    /// The opponent's heroes stand where foes do, and still are heroes to each other.
    protected override TeamId GetHeroesOnTeam(TeamId team) =>
        team == TeamId.Enemies && IsMultiplayerMode() ? GetAllyTeamMask(team) : base.GetHeroesOnTeam(team);

    /// Once the teams are known.
    private void PrepareMatch()
    {
        if (IsMultiplayerMode()) _raceIntro = new RaceIntro(this, IntroTime, GoTime);
    }

    private void StartFight()
    {
        if (!IsMultiplayerMode()) RequestBattle();
        else if (_levelPhase.CurrentPhase != LevelPhase.Phase.Preparing)
        {
            _levelPhase.SetPreparePhaseTime(IntroTime);
            _levelPhase.RequestPhase(LevelPhase.Phase.Preparing);
        }
    }

    /// Who asks for the fight again needn't wait.
    private void SkipIntro()
    {
        if (_levelPhase.CurrentPhase == LevelPhase.Phase.Preparing) _levelPhase.SetPreparePhaseTime(0);
    }
}
