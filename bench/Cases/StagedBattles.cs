/*
 * Times the battle simulation alone. Open builds a battle from the Fighters of the derived class
 * and speeds up the clock, so that each frame holds several steps. EmptyLevel gives the base cost
 * to set against a real fight.
 */
using Battles;
using Engine;
using Proto;

namespace Bench;

/// Ten simulation steps of a battle in every frame, without clients.
public abstract class StagedBattle : Benchmark
{
    private const int StepsAFrame = 10;

    private Battle _battle = null!;

    protected abstract IEnumerable<Fighter> Fighters { get; }
    protected abstract string Who { get; }

    public override string What => $"{StepsAFrame} battle steps, {Who}";

    public override void Open(Host host)
    {
        _battle = Battle.In(host, 1, [.. Fighters]);
        // A frame of 1/60 s then spans 10 * StepTime of game time, which is ten steps.
        host.Clock.Scale = StepsAFrame * Battle.StepTime * 60;
        // Healing after each frame keeps wounds from adding up, so the number of fighters stays
        // steady.
        host.At(FramePhase.AfterUpdate, _battle.HealAll);
    }
}

public sealed class EmptyLevel : StagedBattle
{
    protected override string Who => "nobody there";
    protected override IEnumerable<Fighter> Fighters => [];
}

public sealed class FiveAgainstEight : StagedBattle
{
    protected override string Who => "5 against 8";

    /// <summary>
    /// Enemies 0 to 6 fill row 9, and the eighth wraps to column 0 of row 10.
    /// </summary>
    protected override IEnumerable<Fighter> Fighters =>
    [
        .. Enumerable.Range(0, 5).Select(i => Fighter.Hero(CharacterTypeId.PellixGenericWizard, 1 + i, 2, 20)),
        .. Enumerable.Range(0, 8).Select(i => Fighter.Enemy(CharacterTypeId.SmallPigNoarmor, i % 7, 9 + i / 7, 20)),
    ];
}
