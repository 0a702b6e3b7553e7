/*
 * Builds a battle from one hero and the given enemies, gives the hero a single ability to test and
 * turns the damage done into hit counts. A test makes a scene, calls Start to begin the ability's
 * act and Run to let battle time pass, then reads Hits, which lists the enemies in the order of
 * their cells. Start and Run return the scene so that calls can be chained, and Dispose ends the
 * battle.
 */
using Battles;
using Engine;
using Game.Battle;
using Proto;
using static Game.Battle.CombatMaths;

/// A hero that does what the test says, and enemies that do nothing. Every hit of the ability takes 10 hit points.
internal sealed class ActScene : IDisposable
{
    public const float Damage = 10;
    private const string Ability = "tested";

    public static PowerDef Hit => new() { DirectDamage = Damage, ImpactApplied = ImpactApplyType.None };
    public static readonly Vector2Int HeroCell = new(3, 4);

    private readonly Battle _battle;

    public ActScene(AbilityDef ability, params Vector2Int[] enemyCells) : this(CharacterTypeId.ShieldPig, ability, enemyCells) { }

    public ActScene(CharacterTypeId heroType, AbilityDef ability, params Vector2Int[] enemyCells)
    {
        _battle = Battle.With([Fighter.Hero(heroType, HeroCell.X, HeroCell.Y),
            .. enemyCells.Select(cell => Fighter.Enemy(CharacterTypeId.ShieldPig, cell.X, cell.Y))]);
        foreach (var character in _battle.Characters) HoldStill(character);

        // The caller's own AbilityDef is changed here. Start asks for the ability by this Id, so
        // it has to be set before the hero gets the def.
        ability.Id = Ability;
        ability.AimFilters ??= new AimFilterDef();
        ability.TargetFilters ??= new TargetFilterDef();
        Hero.AddGenericActions([ability]);
    }

    public CharacterGo Hero => _battle.Heroes[0];
    public IReadOnlyList<CharacterGo> Enemies => _battle.Enemies;
    public Battle Battle => _battle;
    /// <summary>
    /// Throws when the hero's current act is of a kind other than an attack.
    /// </summary>
    public AttackActBase Act => (AttackActBase)Hero.CurrentAct!;

    public static void HoldStill(CharacterGo character)
    {
        character.SetDefaultBrain(CharacterGo.BrainId.Turnip, "test");
        character.ActivateBrain(CharacterGo.BrainId.Turnip, true, "test");
    }

    public ActScene Start(CharacterGo target) => Start(AimResult.Create(target, target.Position, Hero.DirectionToOther(target), CatchArea.None));

    public ActScene Start(AimResult aim)
    {
        Hero.StartGenericAct(Ability, AttackActParameters.CreateFromAimResult(Hero, aim), "test");
        return this;
    }

    /// Until the act is done, or for so many seconds.
    public ActScene Run(float seconds = 20)
    {
        // The outcome of the wait is dropped, so running out of time is no failure: Run(0.4f)
        // stops in the middle of an act this way.
        _battle.StepUntil(() => Hero.CurrentAct is not { } act || act.IsDone(), seconds);
        return this;
    }

    public void EndAct() => Hero.StartAct(CharacterGo.ActSlotId.Idle, IdleActParameters.NoneParameters, "test");

    /// How often each enemy was hit.
    public int[] Hits => [.. Enemies.Select(enemy => (int)MathF.Round(enemy.HealthMissing / Damage))];

    public void Dispose() => _battle.Dispose();
}
