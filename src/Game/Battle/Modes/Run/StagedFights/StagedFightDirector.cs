/*
 * Holds what a staged fight knows on either side and prepares its definition. The constructor
 * lowers the names in the definition, then chains the stages by tag into _stageSequence, which the
 * server later follows from the empty key onwards. _currentStage tells whether a fight is running,
 * and _controlled who takes part in it. When the cast changes, ChangeControlledCharacters compares
 * the old list with the new one and hands out or takes back extra attacks.
 */
using Game.Client;

namespace Game.Battle;

/// Leads a fight through its scripted stages: who takes part, what is announced, when the next one begins. Clients follow it.
public sealed partial class StagedFightDirector
{
    public enum State { None, Intro, Gameplay, Finished }

    /// <summary>
    /// Pairs a character with its part in one stage. The spell list stays null until a first spell
    /// is spawned for it.
    /// </summary>
    public sealed class ControlledCharacter(CharacterGo character, ControlledCharacterDef? def)
    {
        public readonly CharacterGo Character = character;
        public readonly ControlledCharacterDef? Def = def;
        public List<MagicInstanceGo>? SpawnedStageSpells;
    }

    private readonly LevelGo _levelGo;
    private readonly StagedFightDef _def;
    private readonly string _name;
    private readonly Dictionary<string, string> _stageSequence = [];        // from each stage's tag to the next; "": to the first
    /// <summary>
    /// Keyed by stage tag. StopFight writes the health to resume with, and StartStage prefers it to
    /// the authored value.
    /// </summary>
    private readonly Dictionary<string, StageDefOverride> _stageDefOverrides = [];

    private StageDef? _currentStage;
    private List<ControlledCharacter>? _controlled;
    private CharacterGo? _mainActor;
    private string _title = "";
    private State _currentServerState;
    private float _serverStateTimer;                        // seconds in this state

    // Only on a client
    private StagedFightUi? _ui;
    private LerpedRange _clientProgress = new(0, 1);
    private ReplicatedTimer? _clientProgressBarAnimTimer;
    private ClientSetup? _missingClientSetup;               // waits for its main actor
    private RootVfx? _nextTargetIndicator;
    private AimResult _nextTarget;

    /// <summary>
    /// Lowers the names in the given definition itself, so whoever else holds that object sees them
    /// changed too.
    /// </summary>
    public StagedFightDirector(LevelGo levelGo, StagedFightDef def)
    {
        (_levelGo, _def, _name) = (levelGo, def, def.Name);
        (def.Name, def.FightFlag, def.FirstStageTag) = (Lower(def.Name)!, Lower(def.FightFlag), Lower(def.FirstStageTag));
        foreach (var stage in Stages)
        {
            (stage.Tag, stage.StageFlag, stage.NextStageTag) = (Lower(stage.Tag), Lower(stage.StageFlag), Lower(stage.NextStageTag));
            foreach (var character in stage.Characters ?? [])
            {
                character.TiledName = Lower(character.TiledName);
                for (int i = 0; i < character.Actions?.Length; i++) character.Actions[i] = Lower(character.Actions[i])!;
                foreach (var action in character.CustomActions ?? []) (action.Id, action.BasedOnAbilityId) = (Lower(action.Id), Lower(action.BasedOnAbilityId));
            }
        }
        // Has to follow the lowering: FindStage compares tags exactly, and a successor written in
        // another case would not be found.
        BuildDefaultStageSequence();
    }

    private static string? Lower(string? text) => text?.ToLowerInvariant();

    private StageDef[] Stages => _def.Stages ?? [];
    public bool IsRunning => _currentStage is not null;
    public string Name => _name;
    public State CurrentState => _currentServerState;

    private void BuildDefaultStageSequence()
    {
        _stageSequence.Clear();
        string previous = "";
        // Without a named first stage, the first in the list opens the fight.
        string? tag = string.IsNullOrEmpty(_def.FirstStageTag) ? Stages.FirstOrDefault()?.Tag : _def.FirstStageTag;
        // If A leads to B and B back to A, the entries are \"\" to A and A to B. Then A is already
        // among the values and the loop stops, so B has no successor and the fight ends after it.
        while (!string.IsNullOrEmpty(tag) && !_stageSequence.ContainsValue(tag))        // a circle ends where it closes
        {
            if (FindStage(tag) is not { } stage) break;
            // The index is evaluated before previous is assigned, so the entry goes under the old
            // tag and previous then holds the new one.
            _stageSequence[previous] = previous = tag;
            tag = stage.NextStageTag;
        }
        Log.StagedFight?.LogFormat("Built default stage sequence of {0} stages", _stageSequence.Count);
    }

    private StageDef? FindStage(string tag)
    {
        if (Array.Find(Stages, stage => stage.Tag == tag) is { } found) return found;
        Log.StagedFight?.Error($"Unable to find Staged Fight stage '{tag}' in fight '{_name}'");
        return null;
    }

    /// Who leaves goes back to its own ways; who joins learns what the fight adds.
    private void ChangeControlledCharacters(List<ControlledCharacter> required)
    {
        _controlled ??= [];
        foreach (var actor in _controlled)
        {
            // Characters that no longer exist are passed over, and those in both lists keep their
            // attacks.
            if (!actor.Character.Exists() || IsAmong(actor, required)) continue;
            if (FindExtraAttacks(actor.Character) is { } attacks) actor.Character.RemoveGenericActions(attacks);
            if (_levelGo.IsServer) actor.Character.ReleaseFromStagedFight();
        }
        foreach (var actor in required)
            if (!IsAmong(actor, _controlled) && FindExtraAttacks(actor.Character) is { } attacks) actor.Character.AddGenericActions(attacks);
        // Replaced last, because both loops need the old list for comparison.
        _controlled = required;
    }

    /// <summary>
    /// Compares ids rather than objects, since FindActors wraps the same character anew for each
    /// stage.
    /// </summary>
    private static bool IsAmong(ControlledCharacter actor, List<ControlledCharacter> actors) =>
        actors.Exists(other => other.Character.SyncedObjectId == actor.Character.SyncedObjectId);
    private AbilityDef[]? FindExtraAttacks(CharacterGo character) =>
        _def.CharacterExtensions?.FirstOrDefault(extension => extension.TiledName == character.InstanceName)?.ExtraAttacks;
}
