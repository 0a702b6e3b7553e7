using static Game.Battle.IPlacementStateHandler;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// Who is there for the next fight, and how well.
public sealed partial class GameModePlacementRpg
{
    private const float RestedHealth = 0.3f;        // of the whole: the least with which anybody goes on after a won room

    private IEnumerable<CharacterGo> OwnHeroes => Players.SelectMany(static player => player.ControlledCharacters.Characters);

    private List<CharacterGo> LivingHeroes() =>
        _levelGo.LevelScene.Registry.AllCharacters.FindAll(character =>
            character.Exists() && character.Team == TeamId.HeroesA && character.IsActiveAndNotDead());

    private void ReviveHeroes(float health)
    {
        foreach (var hero in OwnHeroes)
        {
            if (!hero.IsDead()) continue;
            hero.Revive(hero.Blackboard.InitialGridOccupancy.ResolveToWorldSpace(_levelGo), FacingTheRoom, false);
            hero.SetHitpointsFraction(health, "Revived in the room");
        }
    }

    /// Who fell comes back as weak as who barely stood: a room won by one is never worse than a lost one.
    private void RestHeroes()
    {
        ReviveHeroes(RestedHealth);
        foreach (var hero in LivingHeroes())
            if (hero.HealthNormalised < RestedHealth) hero.SetHitpointsFraction(RestedHealth, "Rested between rooms");
    }

    private void HealHeroes()
    {
        foreach (var hero in LivingHeroes()) hero.ReceiveHealing(hero.MaxHitpoints, SyncedObjectId.Invalid, Combat.PowerTags.None, "Heal Heroes");
    }

    private void SetHealthFractionHeroes(float fractionOfMaxHitpoints)
    {
        foreach (var hero in LivingHeroes()) hero.SetHitpointsFraction(fractionOfMaxHitpoints, "Revive from Out Of Lives");
    }

    /// Who will be there for the next fight, as far as one can tell.
    public IEnumerable<CharacterHypothesis> HypothesizeHeroesAliveAtNextPlacementPhase()
    {
        bool isInNextRoom = CurrentState == State.Placement
            || CurrentState is State.RoomTransitionAfterWin or State.RoomTransitionAfterLoss && _hasReachedTransitionTurningPoint;
        var squads = new HashSet<GeminiSquad>();
        foreach (var hero in _levelGo.LevelScene.Registry.AllCharacters)
        {
            if (!CombatMaths.IsTeamInMask(hero.Team, TeamId.AllHeroes) || !hero.IsActiveAndNotDead() && (isInNextRoom || !OwnHeroes.Contains(hero))) continue;
            if (hero.GetSquad() is not GeminiSquad squad) yield return Rested(CharacterHypothesis.TakeAnExistingCharacter(hero));
            else if (squads.Add(squad))
                foreach (var member in squad.HypothesizeLivingMembers(!isInNextRoom)) yield return Rested(member);
        }

        CharacterHypothesis Rested(CharacterHypothesis hero) =>
            isInNextRoom || hero.GetNormalizedHealth() >= RestedHealth ? hero : hero.SetActive().SetNormalizedHealth(RestedHealth);
    }
}
