/*
 * Pairs one usable thing with the gate that opens or closes it. The two factories fill either the
 * hero or the spell, and the action type is worked out from whichever is set, so the readiness
 * check asks the right object. The gate is handed out as a sub-module, which lets the picker reach
 * it together with its other modules.
 */
namespace Game.Battle;

/// One thing that a bot can use: a hero's special ability, or a spell.
public sealed class ActionSource : ActionPickerModuleBase
{
    private readonly string _debugName;
    private readonly CharacterGo? _hero;
    private readonly NewSpellAsset? _spell;
    private readonly ActionGate _actionGate;
    private readonly ActionPickerModuleBase[] _subModules;

    private ActionSource(string id, string debugName, CharacterGo? hero, NewSpellAsset? spell) : base(id)
    {
        (_debugName, _hero, _spell) = (debugName, hero, spell);
        _actionGate = new ActionGate(id + "_gate", ActionGate.WeakPositive);
        _subModules = [_actionGate];
    }

    public static ActionSource CreateHero(string id, CharacterGo hero) => new(id, hero.TypeId.ToString(), hero, null);
    public static ActionSource CreateSpell(string id, NewSpellAsset spell) => new(id, spell.Def.Id.ToString(), null, spell);

    public CharacterGo? Hero => _hero;
    public NewSpellAsset? Spell => _spell;
    public ActionGate ActionGate => _actionGate;
    public int GateValue => _actionGate.Value;

    /// <summary>
    /// Worked out on each read. Once a hero no longer exists this falls through to None, because
    /// its spell is null, and IsReadyToUse then answers false.
    /// </summary>
    public BotAction.ActionType ActionType =>
        _hero.Exists() ? BotAction.ActionType.HeroSpecialAbility : _spell is not null ? BotAction.ActionType.CastSpell : BotAction.ActionType.None;

    public bool IsReadyToUse(PlayerGo player) => ActionType switch
    {
        BotAction.ActionType.HeroSpecialAbility => _hero!.IsActiveAndNotDead() && !_hero.IsSpecialAbilityRunning() && _hero.CanTriggerSpecialAbilityNow(),
        BotAction.ActionType.CastSpell => player.CanCastChoice(_spell!),
        _ => false,
    };

    public override IReadOnlyList<ActionPickerModuleBase> GetSubModules() => _subModules;
    public override string ToString() => _debugName;
}
