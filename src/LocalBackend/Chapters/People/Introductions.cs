/*
 * Builds the PlayerInfo messages by which a client sees the two sides of a match. For another
 * person everything is derived through OtherPeople and Clans, while the player's own values are
 * read from the stored documents and the active team.
 */
using Proto;
using Proto.Matchmaker;
using Proto.Player;
using static LocalBackend.People;

namespace LocalBackend;

/// How players are shown to each other.
internal sealed class Introductions : Chapter
{
    private readonly OtherPeople _people;
    private readonly Clans _clans;
    private readonly Teams _teams;

    public Introductions(Session session, OtherPeople people, Clans clans, Teams teams) : base(session) => (_people, _clans, _teams) = (people, clans, teams);

    /// <summary>
    /// HeroesOf gives at most Teams.Size heroes. ClanInfo stays null for a person without a clan.
    /// </summary>
    public PlayerInfo Describe(Person person) => new()
    {
        PlayerId = person.Key, DisplayName = person.Name, Level = _people.LevelOf(person, Now),
        ClanInfo = _clans.ClanOf(person) is { } clan ? _clans.Describe(clan) : null, PlayerIconV2 = _people.PictureOf(person),
        PlayerIconFrameV2 = _people.FrameOf(person),
        UsedHeroes = { _people.HeroesOf(person, Teams.Size) }, UsedSpells = { _people.SpellsOf(person) },
    };

    public PlayerInfo DescribePlayer() => new()
    {
        PlayerId = Session.PlayerKey, DisplayName = Local.DisplayName, Level = Inventory.Player.Level, ClanInfo = _clans.DescribeOwn()?.ClanInfo,
        PlayerIconV2 = Inventory.Player.CurrentIconV2,
        PlayerIconFrameV2 = Inventory.Player.CurrentIconFrameV2, UsedHeroes = { _teams.Active.Heroes.Select(hero => hero.HeroId) },
    };

    /// <summary>
    /// The order counts: the player comes first, the opponent second.
    /// </summary>
    public Assignment Introduce(Person opponent) => new() { Players = { DescribePlayer(), Describe(opponent) } };
}
