/*
 * Restores heroes between fights and predicts who will be there for the next one. Healing and
 * setting health reach only the living, so whoever wants the fallen included has to call
 * ReviveHeroes first.
 */
using static Game.Battle.IPlacementStateHandler;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// Who is there for the next fight, and how well.
public sealed partial class GameModePlacementRpg
{
    /// <summary>
    /// Goes by what players control and includes the dead, unlike LivingHeroes, which searches the
    /// registry by team.
    /// </summary>
    private IEnumerable<CharacterGo> OwnHeroes => Players.SelectMany(static player => player.ControlledCharacters.Characters);

    private List<CharacterGo> LivingHeroes() =>
        _levelGo.LevelScene.Registry.AllCharacters.FindAll(character =>
            character.Exists() && character.Team == TeamId.HeroesA && character.IsActiveAndNotDead());

    private void ReviveHeroes()
    {
        foreach (var hero in OwnHeroes)
            if (hero.IsDead()) hero.Revive(hero.Blackboard.InitialGridOccupancy.ResolveToWorldSpace(_levelGo), FacingTheRoom, false);
    }

    private void HealHeroes()
    {
        // A full maximum is enough from any level of health: at 300 of 800, healing 800 covers the
        // missing 500.
        foreach (var hero in LivingHeroes()) hero.ReceiveHealing(hero.MaxHitpoints, SyncedObjectId.Invalid, Combat.PowerTags.None, "Heal Heroes");
    }

    private void SetHealthFractionHeroes(float fractionOfMaxHitpoints)
    {
        foreach (var hero in LivingHeroes()) hero.SetHitpointsFraction(fractionOfMaxHitpoints, "Revive from Out Of Lives");
    }

    /// Who will be there for the next fight, as far as one can tell.
    public IEnumerable<CharacterHypothesis> HypothesizeHeroesAliveAtNextPlacementPhase()
    {
        // Placement counts at once, but either transition only after its turning point, because &&
        // binds more tightly than ||.
        bool isInNextRoom = CurrentState == State.Placement
            || CurrentState is State.RoomTransitionAfterWin or State.RoomTransitionAfterLoss && _hasReachedTransitionTurningPoint;
        // A squad answers for all its members, so only the first living one met may ask it. For
        // the others Add returns false and nothing is yielded, which keeps anybody from being
        // counted twice.
        var squads = new HashSet<GeminiSquad>();
        foreach (var hero in _levelGo.LevelScene.Registry.AllCharacters)
        {
            if (!CombatMaths.IsTeamInMask(hero.Team, TeamId.AllHeroes) || !hero.IsActiveAndNotDead()) continue;
            if (hero.GetSquad() is not GeminiSquad squad) yield return CharacterHypothesis.TakeAnExistingCharacter(hero);
            else if (squads.Add(squad))
                foreach (var member in squad.HypothesizeLivingMembers(!isInNextRoom)) yield return member;
        }
    }
}
