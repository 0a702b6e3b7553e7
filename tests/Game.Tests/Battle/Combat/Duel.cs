using Engine;
using Game.Battle.Definitions;
using Game.Battle.Network;
using Game.Battle;
using static Game.Battle.Combat;
using CharacterTypeId = Proto.CharacterTypeId;
using Modifier = Proto.CombatModifier.Types.CombatModifierType;
using Rules = Proto.GameData.GameMode.SideEffectRules;
using ModifierSource = Proto.CombatModifier.Types.CombatModifierSource;

namespace Game.Tests.Battle;

/// A hero and a foe who stand still, with 1000 hitpoints, no defence, and the stats that a test gives them. Hits are dealt by hand.
public sealed class Duel : IDisposable
{
    private readonly BattleStage _stage;
    private int _errorsTaken;

    public Duel(Action<CharacterDef>? foe = null, Action<CharacterDef>? hero = null, int heroes = 1, int foes = 1, float level = 1)
    {
        _stage = new BattleStage(new[] { CharacterTypeId.PellixGenericWizard, CharacterTypeId.CorvanGenericPaladin, CharacterTypeId.Tulve }.Take(heroes),
            Enumerable.Range(0, foes).Select(i => BattleStage.Foe(CharacterTypeId.ShieldlessPig, 2 + 2 * i, 8)).ToArray());
        _stage.Fight();
        foreach (var modifier in Enum.GetValues<Modifier>())
            foreach (var source in Enum.GetValues<ModifierSource>()) Battle.BattleRules.CombatModifiers.SetValue(modifier, 1, source);
        foreach (var character in Heroes) Dress(character, hero, level);
        foreach (var character in Foes) Dress(character, foe, level);
        Combat.Enabled = true;
    }

    private static void Dress(CharacterGo character, Action<CharacterDef>? change, float level)
    {
        var was = character.Def;
        var def = new CharacterDef
        {
            CharTypeId = was.CharTypeId, Health = 1000, WalkSpeed = was.WalkSpeed, GridShape = was.GridShape, RegularAttack = was.RegularAttack,
            SpecialAbility = was.SpecialAbility, AlertOthersOn = CharacterDef.AlertOthersOnType.Never,
        };
        change?.Invoke(def);
        character._def = def;
        character.Blackboard.Blind = true;
        character.TargetFinder.Clear();
        character._brains[(int)CharacterGo.BrainId.Sleeping] ??= new BrainSleeping(character);
        character._resolveBrainPriority = _ => character.IsDead() ? CharacterGo.BrainId.Death
            : character.ShouldHandleExternalInfluences() ? CharacterGo.BrainId.ExternalInfluence : CharacterGo.BrainId.Sleeping;
        character.ReevaluateCurrentBrain("Duel");
        character.SideEffectComponent.ClearAllSideEffects("A clean start");
        character.ChangeCharacterLevel(CharacterLevel.Create(level));
    }

    public ServerLevelScene Scene => _stage.Scene;
    public Combat Combat => Scene.Combat;
    public GameModeBase Battle => Scene.GameMode;
    public Rules Rules => Battle.BattleRules.SideEffects!;
    public IReadOnlyList<CharacterGo> Heroes => _stage.Heroes;
    public List<CharacterGo> Foes => [.. _stage.Foes];
    public CharacterGo Hero => _stage.Heroes[0];
    public CharacterGo Foe => _stage.Foes.First();

    public IReadOnlyList<CharacterGo> Characters => Scene.Registry.AllCharacters;

    public void Wait(float seconds) => _stage.Step((int)MathF.Round(seconds * 35));

    /// Answers the health and armour that the target lost.
    public float Hit(CharacterGo? attacker, CharacterGo target, PowerDef power, PowerTags tags = PowerTags.RegularAttack, uint cluster = 0)
    {
        float before = target.TotalHealthAndArmor;
        Combat.ResolvePower(new ResolvePowerParcel(PowerEffects.Everything)
        {
            Attacker = attacker, AttackerLevel = attacker?.Level ?? 1, AttackerStarRank = 1, AttackerTeam = attacker?.Team ?? CombatMaths.TeamId.HeroesA,
            Target = target, Aim = AimResult.Create(target, target.Position, Vector2.Up, CatchArea.None), Power = power, PowerTags = tags, PowerCluster = cluster,
        });
        return before - target.TotalHealthAndArmor;
    }

    public float Hit(CharacterGo? attacker, CharacterGo target, float damage, PowerTags tags = PowerTags.RegularAttack) => Hit(attacker, target, new PowerDef { BaseDamage = damage }, tags);

    public void Put(CharacterGo character, CombatMaths.SideEffectId effect, float seconds = 10, CharacterGo? source = null) =>
        character.SideEffectComponent.TriggerSideEffect(source?.SyncedObjectId ?? SyncedObjectId.Invalid, 1, null, source?.Team ?? 0,
            new PowerDef { SideEffectId = effect, SideEffectTimer = seconds }, true);

    /// The errors that a test has expected.
    public List<string> TakeErrors()
    {
        var taken = _stage.Errors.Skip(_errorsTaken).ToList();
        _errorsTaken += taken.Count;
        return taken;
    }

    public void Dispose()
    {
        string errors = string.Join("\n", TakeErrors());
        _stage.Dispose();
        if (errors.Length > 0) Assert.Fail(errors);
    }
}
