/*
 * Exercises the extension methods on protocol messages: loadouts, level filters, time ranges, team
 * masks, placements and repeated fields. Most tests build a message in memory, call one extension
 * and compare the result by value, which works because generated messages define equality over
 * their fields. Only the filter test needs a made-up player, since rarities are looked up from the
 * heroes that player owns.
 */
using Game.Battle;
using Game.Floor;
using Google.Protobuf.Collections;
using Google.Protobuf.WellKnownTypes;
using Proto;
using Proto.Level.Battle;
using Proto.Math;
using Filter = Proto.LevelLoadoutFilter.Types.HeroFilter;

[Collection("Player")]
public class MessageExtensionsTests
{
    private const CharacterTypeId Archer = (CharacterTypeId)6000, Brute = (CharacterTypeId)6001, Cook = (CharacterTypeId)6002;

    private static Loadout Team(params CharacterTypeId[] heroes) => new() { Heroes = { heroes.Select(hero => new Loadout.Types.Hero { HeroId = hero }) } };

    [Fact]
    public void A_team_travels_without_its_empty_places()
    {
        var writer = new TypedBinaryWriter();
        // The 0 in the middle stands for an empty place; it is dropped on the way, so three
        // entries go in and two come out, still in order.
        Team(Archer, 0, Brute).Serialize(writer);
        Assert.Equal(Team(Archer, Brute), new TypedBinaryReader(writer.ArraySegment).DeserializeLoadout());
    }

    [Fact]
    public void Teams_tell_who_is_only_in_one_of_them()
    {
        // Brute is there twice on one side and once on the other, yet appears in neither result:
        // only presence counts, not how often.
        Team(Archer, Brute, Brute).CompareContentsWith(Team(Brute, Cook), out var here, out var there);
        Assert.Equal([Archer], here);
        Assert.Equal([Cook], there);
    }

    [Fact]
    public void A_level_lets_in_whom_its_filters_leave()
    {
        using var player = new MadeUpPlayer(p =>
        {
            p.Hero(Archer, Rarity.Epic);
            p.Hero(Brute, Rarity.Epic);
            p.Hero(Cook, Rarity.Rare);
        });
        Check(new LevelLoadoutFilter(), Archer, Brute, Cook);
        Check(new LevelLoadoutFilter { HeroesIncluding = new Filter { Heroes = { Archer } } }, Archer);
        // Excluding epics takes out Archer and Brute, then the including filter brings Archer
        // back. Cook stays although it is not named, because next to an exclusion the inclusion
        // only adds; alone, as in the check before, it lets in nobody else.
        Check(new LevelLoadoutFilter { HeroesExcluding = new Filter { Rarities = { Rarity.Epic } }, HeroesIncluding = new Filter { Heroes = { Archer } } },
            Archer, Cook);

        static void Check(LevelLoadoutFilter filter, params CharacterTypeId[] expected)
        {
            // The leading 0 is no hero and has to vanish even under an empty filter.
            List<CharacterTypeId> heroes = [0, Archer, Brute, Cook];
            filter.FilterHeroes(ref heroes);
            Assert.Equal(expected, heroes);
        }
    }

    [Theory]
    [InlineData(10, 20, 9, false)]
    [InlineData(10, 20, 20, false)]      // the end is outside
    [InlineData(10, null, 99, true)]
    [InlineData(null, 20, 0, true)]
    [InlineData(null, null, 5, true)]
    public void A_window_without_a_bound_is_open_there(int? from, int? to, int moment, bool isInside)
    {
        // A null bound leaves the message field unset, which is not the same as a timestamp of
        // zero seconds.
        var window = new TimeRange { From = from is { } start ? new Timestamp { Seconds = start } : null,
            To = to is { } end ? new Timestamp { Seconds = end } : null };
        Assert.Equal(isInside, window.IsInRange(moment));
        if (isInside) Assert.Equal(0, window.TimeTillRange(moment));
    }

    [Fact]
    public void Team_ids_become_the_battles_bits()
    {
        // Each team becomes a bit of its own and a mask joins them, so these two together give 3.
        Assert.Equal(3u, (uint)new TeamMask { Includes = { TeamId.HeroesA, TeamId.Enemies } }.ToTeamId());
        foreach (var team in System.Enum.GetValues<TeamId>()) Assert.Equal(team.ToString(), team.ToTeamId().ToString());
        // Numbers outside the mapped teams give None instead of some stray bit.
        Assert.Equal(CombatMaths.TeamId.None, ((TeamId)31).ToTeamId());
        Assert.Equal(CombatMaths.TeamId.None, ((TeamId)(-1)).ToTeamId());
    }

    [Theory]
    [InlineData(99, false, 1)]
    [InlineData(100, true, 0)]
    [InlineData(200, false, 0)]
    [InlineData(203, false, -3)]
    public void A_time_range_ends_before_its_end(long now, bool isInside, long till)
    {
        var range = new TimeRange { From = new Timestamp { Seconds = 100 }, To = new Timestamp { Seconds = 200 } };
        Assert.Equal((isInside, till), (range.IsInRange(now), range.TimeTillRange(now)));
    }

    [Fact]
    public void A_placement_without_a_position_keeps_none_at_zero()
    {
        var placement = new Uniform2dTRS();
        // A position of 0, 0 must leave Position unset, or the comparison with a message that has
        // none would fail.
        placement.FromFloat(0, 0, 90, 2);
        Assert.Equal(new Uniform2dTRS { RotationDegrees = 90, Scale = 2 }, placement);
        placement.FromFloat(1, 0, 90, 2);
        Assert.Equal(1, placement.Position.X);
    }

    [Fact]
    public void Lists_of_messages_take_any_size()
    {
        var list = new RepeatedField<Vec2> { new Vec2 { X = 1 } };
        // RepeatedField refuses null, so growing has to add real messages. Shrinking takes from
        // the end, which is why the first element survives with its X of 1.
        list.SetArraySize(3);
        Assert.Equal(3, list.Count);
        list.SetArraySize(1);
        Assert.Equal(1, Assert.Single(list).X);
    }
}
