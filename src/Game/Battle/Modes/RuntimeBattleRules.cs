/*
 * Gives a battle one place to read its rules from. The sections of the authored record are passed
 * on as they are, and some may be null, which readers must allow for. Combat factors are gathered
 * in CombatModifiers instead: the constructor registers the types and adds the record's own, and
 * ApplyGameplayParams can add more later.
 */
using Proto;
using Proto.GameData.GameMode;
using static Proto.CombatModifier.Types;

namespace Game.Battle;

/// The rules that one battle follows: the authored record, and the factors that the record, the battle and the dungeon put on combat.
public sealed partial class RuntimeBattleRules
{
    private readonly BattleRules _rules;

    public RuntimeBattleRules(BattleRules battleRules)
    {
        _rules = battleRules;
        // Runs through the enum by number, before the first factor is added. A new type numbered
        // after GlobalAttackSpeed is registered only if the end of this loop moves with it.
        for (var type = CombatModifierType.None; type <= CombatModifierType.GlobalAttackSpeed; type++) CombatModifiers.RegisterMultiplier(type);
        Add(battleRules.CombatModifiers);
        Log.GameMode?.Log("Done Construction - Combat stat modifiers are now:\n" + CombatModifiers.BuildDebugString());
    }

    public SideEffectRules SideEffects => _rules.SideEffects;
    public HeroSpecialAbilityRules? HeroSpecialAbilities => _rules.HeroSpecialAbilities;
    public LastStandRules? LastStand => _rules.LastStand;
    public ResurrectionRules? Resurrections => _rules.Resurrections;
    public GameOverRules? GameOver => _rules.GameOver;
    public VictoryConditions? VictoryConditions => _rules.VictoryConditions;
    public IEnumerable<TimerRules> TimerRules => _rules.TimerRules;
    public CameraRules? Camera => _rules.Camera;
    public StatModifiers<CombatModifierType, CombatModifierSource> CombatModifiers { get; } = new();
    public LootRules? Loot => _rules.Loot;
    public SlingshotRules? Slingshot => _rules.Slingshot;
    public AutoplayRules? Autoplay => _rules.Autoplay;
    public GameSpeedRules? GameSpeed => _rules.GameSpeed;

    /// <summary>
    /// Comes on top of the record's factors and doesn't reset them; null changes nothing. The
    /// source text serves the log alone.
    /// </summary>
    public void ApplyGameplayParams(GameplayConfig.Types.GenericParams? gameplayParams, string? debugSource)
    {
        if (gameplayParams is null) return;
        Add(gameplayParams.CombatModifiers);
        string source = string.IsNullOrEmpty(debugSource) ? "Unknown" : debugSource;
        Log.GameMode?.Log($"Applied gameplay params '{source}' - Combat stat modifiers are now:\n{CombatModifiers.BuildDebugString()}");
    }

    private void Add(IEnumerable<CombatModifier> modifiers)
    {
        foreach (var modifier in modifiers) CombatModifiers.AddSource(modifier.Type, modifier.Value, modifier.Source);
    }
}
