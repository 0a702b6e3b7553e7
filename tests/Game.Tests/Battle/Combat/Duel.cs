/*
 * Gives combat tests a battle whose numbers can be worked out by hand. The constructor places the
 * fighters, sets the combat modifiers to 1, has Dress replace each character's definition and
 * brain choice, and then enables combat. Tests deal damage with Hit, lay on side effects with Put
 * and let time pass with Wait. Errors written to the console are gathered all the while, and
 * Dispose fails the test if any are left, so a test that provokes one must fetch it with
 * TakeErrors.
 */
using Core;
using Engine;
using Game.Battle;
using static Game.Battle.Combat;
using CharacterTypeId = Proto.CharacterTypeId;
using Modifier = Proto.CombatModifier.Types.CombatModifierType;
using ModifierSource = Proto.CombatModifier.Types.CombatModifierSource;
using Rules = Proto.GameData.GameMode.SideEffectRules;

/// A hero and a foe who stand still, with 1000 hitpoints, no defence, and the stats that a test gives them. Hits are dealt by hand.
public sealed class Duel : IDisposable
{
    /// <summary>
    /// One type for each hero, taken by index, so a duel can have at most three heroes.
    /// </summary>
    private static readonly CharacterTypeId[] HeroTypes = [CharacterTypeId.PellixGenericWizard, CharacterTypeId.CorvanGenericPaladin, CharacterTypeId.Tulve];

    private readonly Battles.Battle _battle;
    private readonly List<string> _errors = [];

    public Duel(Action<CharacterDef>? foe = null, Action<CharacterDef>? hero = null, int heroes = 1, int foes = 1, float level = 1)
    {
        if (!Log.Initialized) Log.InitLogger();
        // Listening starts before the battle is built, so errors from its construction count as
        // well.
        EngineConsole.Written += Listen;
        _battle = Battles.Battle.With([
            .. Enumerable.Range(0, heroes).Select(i => Battles.Fighter.Hero(HeroTypes[i], 1 + 2 * i, 2)),
            .. Enumerable.Range(0, foes).Select(i => Battles.Fighter.Enemy(CharacterTypeId.ShieldlessPig, 1 + 2 * i, 8))]);
        // 1 is neutral for a multiplier, so the game mode's own scaling drops out of the sums.
        foreach (var modifier in Enum.GetValues<Modifier>())
            foreach (var source in Enum.GetValues<ModifierSource>()) Scene.GameMode.BattleRules.CombatModifiers.SetValue(modifier, 1, source);
        foreach (var character in Heroes) Dress(character, hero, level);
        foreach (var character in Foes) Dress(character, foe, level);
        Combat.Enabled = true;
    }

    /// <summary>
    /// The new definition takes over what the character needs to stand, walk and attack, and leaves
    /// the rest, such as defence, at its default. The test's change comes after that and can
    /// override any of it. The level is set last, so that hitpoints are worked out from the new
    /// definition.
    /// </summary>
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
        // Death goes first, then outside influences such as fear, otherwise sleep. Fighting is
        // never chosen, so characters don't strike by themselves, yet side effects can still take
        // hold of them.
        character._resolveBrainPriority = _ => character.IsDead() ? CharacterGo.BrainId.Death
            : character.ShouldHandleExternalInfluences() ? CharacterGo.BrainId.ExternalInfluence : CharacterGo.BrainId.Sleeping;
        character.ReevaluateCurrentBrain("Duel");
        character.SideEffectComponent.ClearAllSideEffects("A clean start");
        character.ChangeCharacterLevel(CharacterLevel.Create(level));
    }

    public ServerLevelScene Scene => _battle.Scene;
    public Combat Combat => Scene.Combat;
    public Rules Rules => Scene.GameMode.BattleRules.SideEffects!;
    public List<CharacterGo> Heroes => _battle.Heroes;
    public List<CharacterGo> Foes => _battle.Enemies;
    public CharacterGo Hero => Heroes[0];
    public CharacterGo Foe => Foes[0];
    public IReadOnlyList<CharacterGo> Characters => _battle.Characters;

    /// <summary>
    /// The simulation runs 35 steps a second: 1.2 seconds are 42 steps, and 0 seconds none.
    /// </summary>
    public void Wait(float seconds) => _battle.Step((int)MathF.Round(seconds * 35));

    /// Answers the health and armour that the target lost.
    public float Hit(CharacterGo? attacker, CharacterGo target, PowerDef power, PowerTags tags = PowerTags.RegularAttack, uint cluster = 0)
    {
        // Health and armour are measured together before and after, so healing gives a negative
        // answer, and a blow beyond what is left answers just what was left.
        float before = target.TotalHealthAndArmor;
        Combat.ResolvePower(new ResolvePowerParcel(PowerEffects.Everything)
        {
            Attacker = attacker, AttackerLevel = attacker?.Level ?? 1, AttackerStarRank = 1, AttackerTeam = attacker?.Team ?? CombatMaths.TeamId.HeroesA,
            Target = target, Aim = AimResult.Create(target, target.Position, Vector2.Up, CatchArea.None), Power = power, PowerTags = tags,
            PowerCluster = cluster,
        });
        return before - target.TotalHealthAndArmor;
    }

    public float Hit(CharacterGo? attacker, CharacterGo target, float damage, PowerTags tags = PowerTags.RegularAttack) =>
        Hit(attacker, target, new PowerDef { BaseDamage = damage }, tags);

    /// <summary>
    /// Without a source the effect carries an invalid id and team 0, so it belongs to no character.
    /// </summary>
    public void Put(CharacterGo character, CombatMaths.SideEffectId effect, float seconds = 10, CharacterGo? source = null) =>
        character.SideEffectComponent.TriggerSideEffect(source?.SyncedObjectId ?? SyncedObjectId.Invalid, 1, null, source?.Team ?? 0,
            new PowerDef { SideEffectId = effect, SideEffectTimer = seconds }, true);

    private void Listen(string text, string stack, ConsoleKind kind)
    {
        if (kind is not (ConsoleKind.Info or ConsoleKind.Warning)) _errors.Add($"{text}\n{stack}");
    }

    /// The errors that a test has expected.
    public List<string> TakeErrors()
    {
        // Copied before the clearing, which would otherwise empty the list that the caller gets.
        List<string> taken = [.. _errors];
        _errors.Clear();
        return taken;
    }

    public void Dispose()
    {
        // Unsubscribing comes first, so what the battle writes while it is disposed doesn't count.
        // The failure comes last because it throws, and the battle must be gone by then.
        EngineConsole.Written -= Listen;
        _battle.Dispose();
        if (_errors.Count > 0) Assert.Fail(string.Join('\n', _errors));
    }
}
