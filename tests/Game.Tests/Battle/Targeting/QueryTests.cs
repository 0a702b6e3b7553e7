/*
 * Checks which characters a query yields, and which ones a line-shaped catch area hits. The
 * constructor sets up a battle of one hero and three foes, moves two foes to known places and
 * kills the third. Tests name the characters by letter, and Found turns a query's result into a
 * string of such letters. xUnit makes a new instance for each row, so a death or a move in one
 * test doesn't reach the next.
 */
using Core;
using Engine;
using Game.Battle;
using Proto;
using Game.Tests.Battle;
using Entry = Proto.EnemyLayout.Types.Entry;
using TeamId = Game.Battle.CombatMaths.TeamId;

public sealed class QueryTests : IDisposable
{
    private readonly BattleStage _battle;
    private readonly Dictionary<char, CharacterGo> _characters;

    /// h is a hero; b stands 100 above a, and d is dead.
    public QueryTests()
    {
        _battle = new BattleStage([CharacterTypeId.PellixGenericWizard],
            (Entry[])[.. Enumerable.Range(1, 3).Select(x => BattleStage.Foe(CharacterTypeId.ShieldlessPig, x, 8))]).Place();
        var foes = _battle.Foes.ToList();
        _characters = new() { ['a'] = foes[0], ['b'] = foes[1], ['d'] = foes[2], ['h'] = _battle.Heroes[0] };
        _characters['a'].Position = new Vector2(500, 800);
        _characters['b'].Position = new Vector2(500, 900);
        _characters['d'].DieOnServer(null, TeamId.None, "test", false);
    }

    public void Dispose() => _battle.Dispose();

    /// <summary>
    /// The query runs anew for each character. Letters come in the order in which the dictionary
    /// was filled, so expected strings must read a, b, d, h.
    /// </summary>
    private string Found(Query query) => string.Concat(_characters.Where(pair => query.Iterate().Contains(pair.Value)).Select(pair => pair.Key));

    /// <summary>
    /// The rows are static and know no battle, so each holds a function that is given the
    /// characters later. Teams widen each other, and None narrows nothing, while other conditions
    /// must all hold: altitudes 0 to 5 and 2 to 9 leave 2 to 5, where nobody is. b lies exactly 100
    /// from a, so a radius of 100 gets it only when precise, and 101 counts it as contained.
    /// </summary>
    public static TheoryData<string, Func<Query, Dictionary<char, CharacterGo>, Query>, string> Conditions => new()
    {
        { "none", (query, _) => query, "abdh" },
        { "team 0", (query, _) => query.OnTeam(TeamId.None), "abdh" },
        { "enemies", (query, _) => query.OnTeam(TeamId.Enemies), "abd" },
        { "either team", (query, _) => query.OnTeam(TeamId.Enemies).OnTeam(TeamId.HeroesA), "abdh" },
        { "living", (query, _) => query.Living(), "abh" },
        { "dead", (query, _) => query.Dead(), "d" },
        { "one and another", (query, known) => query.Is(known['a']).Is(known['b']), "" },
        { "one twice", (query, known) => query.Is(known['a']).Is(known['a']), "a" },
        { "neither", (query, known) => query.IsNot(known['a']).IsNot(known['b']), "dh" },
        { "type", (query, _) => query.IsCharacterType(CharacterTypeId.PellixGenericWizard), "h" },
        { "altitudes", (query, _) => query.BetweenAltitudes(0, 5).BetweenAltitudes(2, 9), "" },
        { "in a circle", (query, _) => query.AddSpatialFilter(new CircleFilter(new Vector2(500, 800), 100)), "a" },
        { "touching it", (query, _) => query.AddSpatialFilter(new CircleFilter(new Vector2(500, 800), 100).Precise(true)), "ab" },
        { "outside", (query, _) => query.Living().AddSpatialFilter(new CircleFilter(new Vector2(500, 800), 101).AcceptsContained(false)), "h" },
        { "in a rectangle or on a line", (query, _) => query.AddSpatialFilter(new CompoundSpatialFilter(
            new RectFilter(new Rect(400, 700, 200, 100)), new LineFilter(new Vector2(0, 900), new Vector2(900, 900), 0))), "ab" },
    };

    /// <summary>
    /// The condition's name is on both sides of the comparison only so that a failure shows it.
    /// </summary>
    [Theory]
    [MemberData(nameof(Conditions))]
    public void Finds_those_who_fulfil_all_conditions(string condition, Func<Query, Dictionary<char, CharacterGo>, Query> narrow, string expected) =>
        Assert.Equal((condition, expected), (condition, Found(narrow(_battle.Scene.Registry.QueryAllCharacters(false), _characters))));

    [Fact]
    public void A_protected_query_takes_conditions_only_as_a_clone()
    {
        // The refused condition throws nothing: the query stays as wide as before, and one error
        // is logged.
        var query = _battle.Scene.Registry.QueryAllCharactersWp(false);
        Assert.Equal("abdh", Found(query.OnTeam(TeamId.Enemies)));
        Assert.Contains("Clone it first", Assert.Single(_battle.Errors));
        Assert.Equal("abd", Found(query.Clone().OnTeam(TeamId.Enemies)));
    }

    [Fact]
    public void A_baked_query_keeps_who_passed()
    {
        var living = _battle.Scene.Registry.QueryAllCharacters(false).Living();
        // Baking fixes the result at this moment, while the unbaked query tests its conditions
        // again at each iteration and so loses a.
        var baked = living.Bake();
        _characters['a'].DieOnServer(null, TeamId.None, "test", false);
        Assert.Equal(("bh", "abh"), (Found(living), Found(baked)));
    }

    [Theory]
    [InlineData(100, 0, "ab")]         // straight up, both bodies
    [InlineData(100, 90, "a")]         // to the left, past the one that it starts at
    [InlineData(40, 0, "a")]
    public void A_line_catches_the_bodies_on_it(float length, float turn, string expected)
    {
        var area = new Game.Battle.CatchArea { AreaShape = Game.Battle.CatchArea.Shape.Line, LineLength = length, LineWidth = 20 };
        // An angle of 90 points up and 180 to the left. From a at y 800 a length of 100 reaches
        // b's centre at 900, while 40 ends at 840, short of its body.
        var aim = AimResult.Create(new Vector2(500, 800), MathTools.FromAngle(90 + turn), 0, Game.Battle.CatchArea.None);
        var caught = Targeting.GetCharactersInCatchArea(_battle.Scene, aim, area, true).ToList();
        Assert.Equal(expected, string.Concat(_characters.Where(pair => caught.Contains(pair.Value)).Select(pair => pair.Key)));

        Assert.Empty(Targeting.GetCharactersInCatchArea(_battle.Scene, aim with { Altitude = 1 }, area,
            true));      // two heroes tall, and still a level too high
    }
}
