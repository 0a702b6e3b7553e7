/*
 * Holds the picker's modules, its action sources and the single choice that waits to be fetched.
 * On each step the owner calls SetGameProperties, then Tick, and takes the result with
 * GetBotAction. Sources are made on demand: heroes when a cycle finds new ones, spells when they
 * are first looked up. Modules reach each other through this class, as the timing does with the
 * overall gate.
 */
using Proto;
using Proto.Config;

namespace Game.Battle;

/// Decides twice a second which special ability or spell a player's bot uses, and where. Aims a little ahead, one thing a step.
public sealed partial class BotActionPicker
{
    private const float BotCycleTime = 0.5f, MaxTimeToNextCycleToResolveActions = 0.1f;        // seconds
    private const int NumActionsToResolvePerOffCycleTick = 1;

    private readonly BotGameplayPersonality _personality;
    private readonly PlayerGo _player;

    private bool _spellsAllowed, _specialsAllowed;
    private Rect _visibleRect;
    /// <summary>
    /// The one waiting choice. While it is not None, no new cycle decides anything.
    /// </summary>
    private BotAction _chosenBotAction;
    private float _timeUntilNextCycle;

    private readonly List<BotAction> _actionsToRun = [];
    private readonly List<ActionSource> _spellsToCompare = [];
    private readonly ActionScoreResults _spellScores = new();
    /// <summary>
    /// Set by SetUpLogs in the constructor, and needed by IsLogging from then on.
    /// </summary>
    private ActionPickerLog.LogEntry _currentLogEntry = null!;

    private readonly ActionGate _overallGate;
    private readonly ActionResolver _actionResolver;
    private readonly ActionTargetHierarchy _targetHierarchy;
    private readonly ActionCustomRules _customRules;
    private readonly ActionCooldowns _cooldowns;
    private readonly ActionTiming _timing;
    private readonly ActionBuffer _actionBuffer;
    private readonly ActionSaver _actionSaver;
    private readonly List<ActionSource> _heroActionSources = [];
    private readonly Dictionary<SpellTypeId, ActionSource> _spellActionSources = [];
    /// <summary>
    /// The same sources as in the dictionary, in the order they were first seen, because a
    /// dictionary promises no order. Add to both together.
    /// </summary>
    private readonly List<ActionSource> _spellSourcesInOrder = [];

    public BotActionPicker(BotGameplayPersonality personality, BotGameplay? config, PlayerGo player)
    {
        (_personality, _player) = (personality, player);
        var calibration = player.BotCalibration ?? new BotCalibration();
        // The log entry is given this picker while its module fields are still null.
        SetUpLogs();
        _overallGate = new ActionGate("overall_gate", ActionGate.Neutral);
        _actionResolver = new ActionResolver("action_resolver", personality, calibration);
        _targetHierarchy = new ActionTargetHierarchy("target_hierarchy", personality, config);
        _customRules = new ActionCustomRules("custom_rules", personality);
        _cooldowns = new ActionCooldowns("cooldowns", player, personality, calibration);
        _timing = new ActionTiming("timing", player, personality);
        _actionBuffer = new ActionBuffer("buffer");
        _actionSaver = new ActionSaver(calibration);
        // Comes before the loop, so that the heroes already present are among the modules it
        // walks. Sources made later do not pass through it.
        FindNewHeroes();
        foreach (var module in GetAllNestedModules())
            if (module is ActionPickerExtensionModuleBase extension) extension.Initialize(personality);
    }

    public ActionGate OverallGate => _overallGate;

    /// <summary>
    /// A module left out of this list gets no Tick, Cycle or Initialize. The target hierarchy is
    /// not in it and is just passed to the resolver.
    /// </summary>
    public IEnumerable<ActionPickerModuleBase> GetModules() =>
        new ActionPickerModuleBase[] { _overallGate, _actionResolver, _actionSaver, _customRules, _cooldowns, _timing,
            _actionBuffer }.Concat(GetActionSources());

    public IEnumerable<ActionPickerModuleBase> GetAllNestedModules() => GetModules().SelectMany(static module => module.GetThisAndNestedSubModules());
    /// <summary>
    /// Lazy over the live lists: adding a source to a list while it is being walked makes the walk
    /// throw. A module's Tick or Cycle must therefore not cause a new spell source to be made.
    /// </summary>
    public IEnumerable<ActionSource> GetActionSources() => _heroActionSources.Concat(_spellSourcesInOrder);

    /// <summary>
    /// Sources are keyed by spell id, so a spell that returns to the player's choices gets its old
    /// source and gate back.
    /// </summary>
    public ActionSource GetSpellSource(NewSpellAsset spell)
    {
        if (_spellActionSources.TryGetValue(spell.Def.Id, out var source)) return source;
        source = ActionSource.CreateSpell($"action_source_spell_{spell.Def.Id}", spell);
        _spellActionSources.Add(spell.Def.Id, source);
        _spellSourcesInOrder.Add(source);
        return source;
    }

    /// Heroes join after the bot was made, and summons later still.
    private void FindNewHeroes()
    {
        foreach (var hero in _player.ControlledCharacters)
            if (!_heroActionSources.Exists(source => source.Hero == hero))
                _heroActionSources.Add(ActionSource.CreateHero($"action_source_hero_{hero.Def.CharTypeId}", hero));
    }

    /// Before every `Tick`.
    public void SetGameProperties(Rect visibleRect, bool spellsAllowed, bool specialsAllowed) =>
        (_visibleRect, _spellsAllowed, _specialsAllowed) = (visibleRect, spellsAllowed, specialsAllowed);

    /// Hands out what was chosen, once, as soon as the runner has nothing else to do.
    public BotAction GetBotAction()
    {
        if (_chosenBotAction.IsNone || _player.BotActionRunner?.IsRunning == true) return BotAction.None;
        var action = _chosenBotAction;
        // Emptying the slot lets the next cycle decide again. Cooldowns are told here and not at
        // the choice, because an action may wait while the runner is busy.
        _chosenBotAction = BotAction.None;
        _cooldowns.OnActionUsed();
        return action;
    }

    public void SetUpLogs() => _currentLogEntry = new ActionPickerLog.LogEntry(this, true);

    private bool IsLogging => !_currentLogEntry.IsDummy;
}
