/*
 * Plays dungeons with a client joined to the run and checks after each step of a battle how the
 * fighters stand. Look compares two views: the client's scene for what is drawn and touched, the
 * run's scene for real positions. Counters hold steps and add up over all seeds given to Play,
 * until Print turns them into seconds. Beside them, _who keeps which fighters were at fault.
 */
using Battles;
using Engine;
using Game.Battle;
using Game.Client;
using static Game.Battle.CharacterGo;
using static Game.Battle.IPlacementStateHandler;

namespace Balance;

/// What a player would see of dungeons: in how many seconds of fighting somebody stands where nobody should.
internal sealed class Seen(string dungeon)
{
    private const int MostSeconds = 180;
    private const float Apart = 60, TooNear = 30;         // world units from middle to middle: really, and as they are drawn
    private const float OnePoint = 20, Inside = 25;       // world units: between two, and to the wall
    private static readonly Vector2 Chest = new(0, 45);

    private int _steps, _overlapping, _onePoint, _hovering, _inWall, _touches, _wrongTouches;
    private readonly Dictionary<string, int> _who = [];

    /// <summary>
    /// The widths have to match those in Print: 15 for the dungeon, then 7, 15, 15, 9, 10 and 13
    /// with a percent sign.
    /// </summary>
    public static void PrintHead() =>
        Console.WriteLine("                 fought  in one another  from one point  hovering  in a wall  wrong touches");

    public void Play(int seed)
    {
        using var run = DungeonRun.Through(dungeon, Floors.TeamFor(dungeon, seed), 1, seed,
            change: args => Floors.Prepare(args.Players[0].Inventory, Floors.ExpectedLevel(dungeon)));
        var client = run.Join();
        run.Place();
        var player = new RunPlayer(run);
        // Starts again at 0 whenever the run is not in battle, so the limit holds for one fight
        // and not for the dungeon.
        float since = 0;
        while (run.State is not (State.DungeonCompleted or State.DungeonFailed) && since < MostSeconds)
        {
            player.Step();
            since = run.State == State.Battle ? since + Battle.StepTime : 0;
            if (run.State == State.Battle) Look(run, client);
        }
        if (run.Faults.Length > 0) Console.Error.WriteLine($"{dungeon}, seed {seed}: {run.Faults}");
    }

    private void Look(DungeonRun run, ClientLevelScene client)
    {
        _steps++;
        var shown = client.Registry.AllCharacters.FindAll(who => IsStanding(who) && who.Offsets is not null && who.Altitude.SecondaryAltitude <= 0);
        // A step counts once however many pairs overlap, so the result is time and not a number of
        // pairs.
        if (Pairs(shown).Any(pair => IsDrawnIntoOther(pair.One, pair.Other))) _overlapping++;
        // Touches each hero that may be picked up at the chest, moved sideways by as much as the
        // hero is drawn aside. The touch is wrong if the layout finds somebody else or nobody
        // there.
        foreach (var hero in shown.Where(who => who.IsLocalPlayer && client.LocalPlayer!.CanPickUpHero(who, true)))
        {
            _touches++;
            if (PlacementRpgLayout.FindHeroAt(client.LocalPlayer!, hero.Position + Chest + new Vector2(ElbowRoom.WayOf(hero), 0), false) != hero) _wrongTouches++;
        }

        bool onePoint = false;
        var there = run.Scene.Registry.AllCharacters.FindAll(IsStanding);
        // Note stands behind |=, which evaluates it every time; with || the pairs after the first
        // would be missing from _who.
        foreach (var (one, other) in Pairs(there))
            if ((one.Position - other.Position).Length < OnePoint) onePoint |= Note($"{Table.NameOf(one.TypeId)} in", [other]);
        if (onePoint) _onePoint++;
        // Height is fine for those who are falling or stand on a scaffold.
        if (Note("hovering", there.Where(who => who.Altitude is { FundamentalAltitude: > 0, IsFalling: false } && !who.ScaffoldComponent.StandingOnScaffoldStack)))
            _hovering++;
        var room = run.Mode.GetCurrentRoomLayout()!;
        var size = LevelGo.FromGridSpaceTile(new Vector2(room.GridSpaceWidth, room.GridSpaceHeight));
        if (Note("in a wall", there.Where(who => who.Position.X < Inside || who.Position.Y < Inside || who.Position.X > size.X - Inside
            || who.Position.Y > size.Y - Inside)))
            _inWall++;
    }

    /// <summary>
    /// Goes through all of them instead of stopping at the first, as each gets an entry. Two
    /// hovering fighters add two to _who but one step to the column, so the names' seconds can
    /// exceed the column's.
    /// </summary>
    private bool Note(string what, IEnumerable<CharacterGo> all)
    {
        bool any = false;
        foreach (var who in all)
        {
            string fault = $"{what} {Table.NameOf(who.TypeId)}";
            _who[fault] = _who.GetValueOrDefault(fault) + 1;
            any = true;
        }
        return any;
    }

    /// <summary>
    /// Leaves out those who are moving, held or flung, since they pass through others and the air
    /// for good reason.
    /// </summary>
    private static bool IsStanding(CharacterGo who) => who.IsActiveAndNotDead() && who.ArcheType == ArcheType.Character && !who.IsMoving()
        && !who.Blackboard.BeingPickedUp && who.CurrentActSlotId is not (ActSlotId.Slingshot or ActSlotId.PickUp);

    private static IEnumerable<(CharacterGo One, CharacterGo Other)> Pairs(List<CharacterGo> all)
    {
        // Gives each pair once: three fighters make (0, 1), (0, 2) and (1, 2).
        for (int i = 0; i < all.Count; i++)
            for (int j = i + 1; j < all.Count; j++) yield return (all[i], all[j]);
    }

    private static bool IsDrawnIntoOther(CharacterGo one, CharacterGo other)
    {
        var apart = one.Position - other.Position;
        // Both must be in about the same row and really stand apart. The sign makes the drawn
        // distance positive while they keep their sides: at -70, shifts of 25 and -20 leave -25,
        // so 25, which is below 30. If they are drawn past each other it turns negative and counts
        // too.
        return MathF.Abs(apart.Y) < CombatMaths.GridSpaceTileSize.Y / 2 && MathF.Abs(apart.X) > Apart
            && (apart.X + ElbowRoom.WayOf(one) - ElbowRoom.WayOf(other)) * MathF.Sign(apart.X) < TooNear;
    }

    public void Print()
    {
        string Seconds(int steps) => $"{steps * Battle.StepTime:0.0}";
        // With no touches at all the divisor is 1, which prints 0.0% and not NaN.
        Console.WriteLine($"{dungeon,-15} {Seconds(_steps),7} {Seconds(_overlapping),15} {Seconds(_onePoint),15} {Seconds(_hovering),9} {Seconds(_inWall),10} {_wrongTouches * 100f / Math.Max(_touches, 1),13:0.0}%"
            + (_who.Count > 0 ? $"  {string.Join(", ", _who.OrderByDescending(fault => fault.Value).Take(6).Select(fault => $"{fault.Key} {Seconds(fault.Value)}"))}" : ""));
    }
}
