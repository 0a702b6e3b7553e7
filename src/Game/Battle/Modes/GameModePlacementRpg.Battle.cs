/*
 * Takes the server through the stages of a room: StartPlacement creates the heroes once per run
 * and opens an intermission, StartBattle sets the clock and the brains going, and EndBattle stops
 * both and clears what fighters still have under way. The wish to fight travels in
 * _hasSelectedToStartRoom, which requests set, StartPlacement acts on and EndBattle clears. Boosts
 * are put on at the start of each fight and refreshed for a hero who is resurrected.
 */
using Game.Backend;
using Game.Client;

namespace Game.Battle;

/// Heroes enter a run, take their places, fight, and stop fighting.
public sealed partial class GameModePlacementRpg
{
    /// Clients load what they didn't expect before the players chose.
    private void AnnounceChosenHeroes()
    {
        var resources = new LevelResourceSet();
        foreach (var player in Players)
        {
            player.EnsureLoadoutIsSet();
            if (player.GetLoadout() is not { } loadout) continue;
            // Only additions count: with A and B expected and A and C chosen, C alone is loaded.
            // Without an initial loadout the comparison is with an empty one, so all chosen heroes
            // count as added.
            loadout.CompareContentsWith(player.GetInitialLoadout() ?? new(), out var added, out _);
            foreach (var hero in added)
            {
                // A hero missing from the inventory is loaded with the plain skin at star rank 1.
                var owned = player.Inventory?.FindHero(hero);
                string variant = CardsTools.CombineVisualVariantName(owned?.VisualVariantSkin ?? "", owned?.StarRank ?? 1);
                LevelResourceRequirements.ScrapeCharacterAndSummonsForResourceRequirements(hero, variant, resources, 1);
            }
        }
        _levelGo.LevelScene.Director.SetAdditionalLevelResources(resources);
    }

    private void StartPlacement()
    {
        if (!_hasCreatedHeroes)
        {
            foreach (var player in Players)
            {
                player.EnsureLoadoutIsSet();
                _levelGo.ServerLevelScene!.CreatePlayerHeroes(player, player.GetLoadout());
            }
            // Must follow the creation of the heroes and precede the placement setup below, which
            // reads InitialGridOccupancy. A kept run then restores health, charge and boosts,
            // before the analytics are set up.
            CalculateInitialGridOccupancy();
            GoOnWithHeroes();
            _analytics.Setup();
            _hasCreatedHeroes = true;
        }
        _levelPhase.RequestPhase(LevelPhase.Phase.Intermission);
        // Offers boosts at most once per cycle and not after a choice in this room. If the attempt
        // returns false the flag stays false, so a later placement may try again.
        if (!_boostsAreOfferedInThisCycle && !_boostsHaveBeenSelectedInThisRoom)
            _boostsAreOfferedInThisCycle = _boosts.TryStartBoostSelectionPhase(CurrentRoomIndex, GetCurrentEnemyLayout());
        foreach (var player in Players)
        {
            // The fallen get no place on the grid, yet the stance reset below covers them as well.
            var heroes = GetCharactersByReach(player).Where(hero => hero.IsActiveAndNotDead()).ToList();
            foreach (var hero in player.ControlledCharacters.Characters) hero.ResetCombatStanceBucket();
            player.CharacterPlacementStates.SetRoom(GetCurrentRoom(), Dungeon.RoomLayout);
            player.CharacterPlacementStates.Setup(heroes, [.. heroes.Select(hero => (hero, hero.Blackboard.InitialGridOccupancy))]);
        }
        _analytics.OnStartPlacementServer();
        // The wish may be older than this placement: a boost picked during the transition after a
        // win can already have set it, and then nobody is asked again.
        if (_hasSelectedToStartRoom) RequestBattle();
    }

    private void StartBattle()
    {
        // Read before the request, which may change the phase. If the level is already running
        // there is no change of phase to wake the brains, so the loop has to do it.
        bool hasCountedDown = _levelPhase.CurrentPhase == LevelPhase.Phase.Running;
        _levelPhase.RequestPhase(LevelPhase.Phase.Running);
        _loot.OnServerStartBattling();
        // EndBattle left the timer paused, so it is reset first and then resumed; otherwise the
        // time of the previous fight would count on.
        _timers.ResetServerTimer("Battle phase start");
        _timers.ResumeServerTimer("Battle phase start");
        _gameplayResultRecorder!.OnRoomStart();
        foreach (var character in _levelGo.LevelScene.Registry.AllCharacters)
        {
            if (!character.IsActiveAndNotDead()) continue;
            if (hasCountedDown) character.ActivateDefaultBrain("Unpaused", false);      // else the change of phase does it
            // Targets from before the fight are dropped, and the sweep finds new ones at once.
            character.TargetFinder.Clear();
            character.TargetFinder.InstantTargetSweep();
        }
        ApplyCurrentBoosts();
        _levelGo.ServerLevelScene!.PassiveBonuses.OnPlacementRoomStarted();
    }

    private void EndBattle()
    {
        const string reason = "Battle phase ended";
        _hasSelectedToStartRoom = false;
        _timers.PauseServerTimer(reason);
        StopStagedFights();
        foreach (var character in _levelGo.LevelScene.Registry.AllCharacters.ToArray())        // what ends may still summon
        {
            // Checked anew for each one, since ending an earlier character's act may have felled a
            // later one in the copied list.
            if (!character.IsActiveAndNotDead()) continue;
            if (character.CurrentBrainId == CharacterGo.BrainId.Slingshot) character.SlingshotBrain?.ForceEnd("end_of_battle");
            character.CurrentAct?.End();
            character.SideEffectComponent.ClearAllSideEffects(reason);
        }
        _loot.OnServerEndBattling();
    }

    private void ApplyCurrentBoosts()
    {
        var characters = _levelGo.LevelScene.Registry.QueryAllCharacters(true).NotActingAsScaffold().Resolve();
        // Only living heroes of HeroesA are reset, but ApplyBoosts gets all the characters queried
        // and the room index.
        _boosts.ResetBoosts(characters.Where(character => character.Team == CombatMaths.TeamId.HeroesA && !character.IsDead()));
        _boosts.ApplyBoosts(characters, CurrentRoomIndex);
    }

    /// Whoever comes back in mid-battle missed what was picked since the fall.
    public override void OnCharacterResurrected(CharacterGo character)
    {
        if (character.Team == CombatMaths.TeamId.HeroesA) _boosts.Refresh(character, CurrentRoomIndex);
    }
}
