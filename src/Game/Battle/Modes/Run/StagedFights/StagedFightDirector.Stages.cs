/*
 * Runs a staged fight on the server as a small state machine. StartFight enters the first stage;
 * Tick then waits for the intro's mini cut to end, and after that for a controlled character to be
 * flagged for completion. NextStageInFight ends the stage and starts the successor named in
 * _stageSequence, or completes the fight when there is none. StopFight breaks off from outside and
 * leaves in _stageSequence and _stageDefOverrides where the next StartFight takes up. Starts and
 * ends go to the clients as commands.
 */
using static Game.Battle.StatBonusComponent;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// The server's side: starts and ends stages.
public sealed partial class StagedFightDirector
{
    private const float StanceAtStart = 30;         // seconds

    public void StartFight()
    {
        _levelGo.AssertIsServer();
        if (IsRunning)
        {
            Log.StagedFight?.Error($"Staged fight '{_name}' already running");
            return;
        }
        Log.StagedFight?.Log($"Starting staged fight '{_name}'");
        // The empty key leads to the opening stage, or to the one where StopFight broke off. If it
        // can't be found, the method returns before any flag is raised or command sent.
        if (!_stageSequence.TryGetValue("", out string? first) || FindStage(first) is not { } stage) return;

        _levelGo.LevelVariables?.RaiseFlag(_def.FightFlag);
        (_currentStage, _controlled, _mainActor, _title) = (stage, [], null, "");
        // Goes out before StartStage sends its own command, so the fight is announced ahead of its
        // first stage.
        _levelGo.BuildCommand(LevelGo.CmdStagedFightStartFight).WriteString(_name).Send();
        foreach (var hero in _levelGo.LevelScene.Registry.GetAllHeroes()) hero.AddToCombatStanceBucket(StanceAtStart);
        StartStage(stage);
    }

    private void StartStage(StageDef stage)
    {
        Log.StagedFight?.Log($"Starting stage '{stage.Tag}' in fight '{_name}'");
        var changes = _stageDefOverrides.GetValueOrDefault(stage.Tag ?? "");
        if (changes is not null) Log.StagedFight?.Log($"Found override for '{stage.Tag}' in fight '{_name}'");
        _levelGo.LevelVariables?.RaiseFlag(stage.StageFlag);

        // Comes first because it compares the old cast with the new one and then fills
        // _controlled, which the lines below rely on.
        ChangeControlledCharacters(FindActors(stage));
        foreach (var actor in _controlled!) Commandeer(actor, stage);
        // The first character found leads the stage: its name becomes the title and its health is
        // what StopFight saves. A stage without actors has no main actor and an empty title.
        _mainActor = _controlled.FirstOrDefault()?.Character;
        _title = _mainActor is null ? "" : FirstOf(_mainActor.InstanceName, _mainActor.Def.Name, _mainActor.Def.CharTypeId);
        if (stage.Intro is { TitleDuration: > 0, Title: { } title } && !string.IsNullOrWhiteSpace(title))
            _levelGo.DisplayUiEvent(UiEvent.DefaultUnlocalized(TeamId.Everyone, title, stage.Intro.TitleDuration));
        // An override beats the authored fraction and holds for the whole cast: at 0.4 each actor
        // starts with 40% of its hitpoints, not the main actor alone.
        foreach (var actor in _controlled) actor.Character.SetHitpointsFraction(changes?.HealUpFraction ?? stage.HealUpFraction, "Staged Fight Start Stage");

        bool hasIntro = !string.IsNullOrWhiteSpace(stage.Intro?.MiniCutId);
        SetServerState(hasIntro ? State.Intro : State.Gameplay);
        if (hasIntro) _levelGo.GameMode.MiniCuts.PlayMiniCut(stage.Intro!.MiniCutId, TeamId.Everyone);
        var command = _levelGo.BuildCommand(LevelGo.CmdStagedFightStartStage).WriteString(_name);
        PackStage(command);
        command.Send();
    }

    private static string FirstOf(params ReadOnlySpan<string?> texts)
    {
        foreach (string? text in texts)
            if (!string.IsNullOrWhiteSpace(text)) return text;
        return "";
    }

    /// <summary>
    /// A name that isn't in the level is logged and left out, and the stage goes on with the rest.
    /// The order of the definitions is kept, since it decides who becomes the main actor.
    /// </summary>
    private List<ControlledCharacter> FindActors(StageDef stage)
    {
        var actors = new List<ControlledCharacter>();
        foreach (var def in stage.Characters ?? [])
            if (_levelGo.LevelScene.Registry.GetFirstCharacterWithInstanceName(def.TiledName ?? "") is { } character)
                actors.Add(new ControlledCharacter(character, def));
            else Log.StagedFight?.Error($"Character with name '{def.TiledName}' not found for staged fight '{_name}'");
        return actors;
    }

    /// <summary>
    /// Needs an actor with a definition, which FindActors provides. The character is activated
    /// before it is taken over.
    /// </summary>
    private void Commandeer(ControlledCharacter actor, StageDef stage)
    {
        var (character, def) = (actor.Character, actor.Def!);
        character.ActivateDeactivatedTileActiveBooleanFlag();
        character.Activate("Commandeered for staged fight");
        character.CommandeerForStagedFight(this, stage, def);
        if (def.StatBonuses is { Length: > 0 } bonuses)
        {
            Log.StagedFight?.Error("Using statsbonuses through level json for staged fights is DEPRECATED!");
            foreach (var bonus in bonuses) character.ApplyPassiveStatBonus(bonus, StatBonusCondition.Always, false);
        }
        // Spells that did spawn are remembered with the actor, so that EndStage can find and kill
        // them.
        foreach (var spell in def.StageSpells ?? [])
            if (_levelGo.ServerLevelScene!.SpawnCharacterSpell(character, spell, null, AimResult.Create(character, CatchArea.None), [character.SyncedObjectId],
                Combat.PowerTags.None, character.LevelStruct, CombatMaths.FollowType.Target) is { } magic)
                (actor.SpawnedStageSpells ??= []).Add(magic);
    }

    /// <summary>
    /// State and timer change together, so the timer counts from the latest change.
    /// </summary>
    private void SetServerState(State state) => (_currentServerState, _serverStateTimer) = (state, 0);

    /// One stage at most in a step.
    public void Tick(LevelGo.PauseMode pauseMode)
    {
        if (_levelGo.IsClient || pauseMode == LevelGo.PauseMode.HardPause || !IsRunning) return;
        _serverStateTimer += Dt.Fixed;
        switch (_currentServerState)
        {
            case State.None or State.Finished: break;
            case State.Intro:
                if (!_levelGo.GameMode.MiniCuts.IsRunning(TeamId.Everyone)) SetServerState(State.Gameplay);
                break;
            case State.Gameplay:
                // One flagged actor is enough, even if others of the cast are not done.
                if (_controlled!.Exists(static actor => actor.Character.StagedFight is { FlaggedForCompletion: true })) NextStageInFight();
                break;
            default: throw new ArgumentOutOfRangeException(nameof(CurrentState), _currentServerState, null);
        }
    }

    public void NextStageInFight()
    {
        _levelGo.AssertIsServer();
        if (_currentStage is null) return;
        if (!_stageSequence.TryGetValue(_currentStage.Tag ?? "", out string? next))
        {
            CompleteFight();
            return;
        }
        Log.StagedFight?.Log($"Advancing staged fight '{_name}'");
        // Must run before _currentStage moves on, because it reads the old stage's tag and flag.
        // The cast isn't released here: StartStage compares it with the next one, so that whoever
        // stays keeps its extra attacks.
        EndStage();
        _currentStage = FindStage(next);
        if (_currentStage is not null) StartStage(_currentStage);
    }

    /// The battle ended first. Another attempt goes on with this stage, and the boss keeps his wounds.
    public void StopFight()
    {
        _levelGo.AssertIsServer();
        if (_currentStage is not { Tag: { } tag }) return;
        // Stopped in B of A, B, C with the boss at 40%, the empty key now leads to B and B's
        // override is 0.4, so the next StartFight opens there at that health. A dead or missing
        // boss writes no override.
        _stageSequence[""] = tag;
        if (_mainActor is { HealthNormalised: > 0 and var health }) _stageDefOverrides[tag] = new StageDefOverride { HealUpFraction = health };
        CompleteFight();
    }

    private void EndStage()
    {
        Log.StagedFight?.Log($"Ending stage '{_currentStage!.Tag}' in fight '{_name}'");
        _levelGo.LevelVariables?.LowerFlag(_currentStage!.StageFlag);
        foreach (var actor in _controlled ?? [])
        {
            foreach (var bonus in actor.Def?.StatBonuses ?? []) actor.Character.RemovePassiveStatBonus(bonus, StatBonusCondition.Always);
            // A spell may have run out by itself during the stage, hence the check before killing
            // it.
            foreach (var magic in actor.SpawnedStageSpells ?? [])
                if (magic.Exists()) magic.Kill(false);
        }
        _levelGo.BuildCommand(LevelGo.CmdStagedFightEndStage).WriteString(_name).WriteString(_currentStage!.Tag).Send();
    }

    /// <summary>
    /// _currentStage is cleared at the very end: EndStage reads it, and StagedFightResult stops
    /// counting at it. Once it is null, IsRunning is false and Tick does nothing more.
    /// </summary>
    private void CompleteFight()
    {
        Log.StagedFight?.Log($"Completing staged fight '{_name}'");
        ChangeControlledCharacters([]);
        EndStage();
        SetServerState(State.Finished);
        _levelGo.LevelVariables?.LowerFlag(_def.FightFlag);

        var results = _levelGo.GameMode.GetStagedFightResults(false);
        // The count goes first, so that a reader knows how many pairs of damage and stages follow.
        var command = _levelGo.BuildCommand(LevelGo.CmdStagedFightCompleteFight).WriteString(_name).WriteInt(results.Count);
        foreach (var result in results) command.WriteInt(result.DamageDealt).WriteInt(result.StagesCompleted);
        command.Send();
        (_currentStage, _controlled) = (null, null);
    }
}
