using Proto;
using Proto.Api.Game;
using static LocalBackend.People;
using static LocalBackend.Refusal;
using PlayResult = Proto.MatchViewResult.Types.PlayResult;

namespace LocalBackend;

/// Matches that can be watched again. Recordings lie with the game that made them; it finds them by this name.
internal sealed class Recordings : Chapter
{
    private readonly OtherPeople _people;
    private readonly ClanChat _chat;
    private readonly Introductions _introductions;

    public Recordings(Session session, OtherPeople people, ClanChat chat, Introductions introductions) : base(session)
    {
        (_people, _chat, _introductions) = (people, chat, introductions);
        On(Operations.PlayerArenaHistory, ShowMatches);
        On(Operations.GetPlaybackList, request =>
            new() { Playbacks = { Local.Matches.Where(match =>
                request.PlayerId == Session.PlayerKey && IsWatchable(match) && (request.StartTimeBefore == 0 || match.Timestamp < request.StartTimeBefore))
                .Select(DescribeRecording) } });
        On(Operations.GetPlayback, request => new() { Error = new() { Error = Error.Ok }, Playback = DescribeRecording(Watchable(request.MatchId)) });
        On(Operations.SharePlayback, ShareMatch);
    }

    private static string RecordingOf(MatchViewResult match) => $"recordings/{match.MatchId}";

    private bool IsWatchable(MatchViewResult match) => match.ServerTag == Local.ServerTag;

    private MatchViewResult Watchable(string id)
    {
        var match = Local.Matches.FirstOrDefault(match => match.MatchId == id) ?? throw new Refusal(Error.PlaybackNotFound, "This match isn't kept.");
        Require(IsWatchable(match), Error.ServerTagMismatch, "Another version of the game has recorded it.");
        return match;
    }

    private static PlaybackMeta DescribeRecording(MatchViewResult match) => new()
    {
        PlaybackStreamUrl = RecordingOf(match), StartTime = match.Timestamp - match.MatchDuration, GameMode = match.GameMode,
        Players = { match.Players.Zip(match.PlayResults,
            (player, result) => new PlaybackMeta.Types.Player { DisplayName = player.DisplayName, Level = player.Level, IsBot = player != match.Players[0],
                Won = result.DidWin }) },
    };

    private PlayerArenaHistoryResponse ShowMatches(PlayerArenaHistoryRequest request)
    {
        if (request.PlayerId.Length == 0 || request.PlayerId == Session.PlayerKey)
        {
            var own = Local.Matches.Where(match => !request.ServerTagMustMatch || IsWatchable(match)).ToList();
            return new() { Matches = { own }, PlayableMatches = { own.Select(IsWatchable) } };
        }
        var person = _people.Find(request.PlayerId) ?? throw new Refusal(Error.InvalidData, "Nobody is called so.");
        var matches = MatchesOf(person).Take(5).ToList();
        return new() { Matches = { matches }, PlayableMatches = { matches.Select(_ => false) } };
    }

    /// One from each of the last sessions.
    private IEnumerable<MatchViewResult> MatchesOf(Person person)
    {
        for (long day = Calendar.DayOf(Now); day > Calendar.DayOf(Now) - OtherPeople.SessionsSearched; day--)
            foreach (var (start, _, wins) in _people.SessionsOf(person, day).Reverse())
            {
                var other = Records.People.All[(int)(Chance.HashOf((ulong)start, Question.Opponent) % (ulong)Records.People.All.Count)];
                if (other != person)
                    yield return new()
                    {
                        MatchId = $"{person.Key}-{start}", Timestamp = start, GameMode = GameplayConfig.Types.GameModeType.PlacementRpg,
                        Players = { _introductions.Describe(person), _introductions.Describe(other) },
                        PlayResults = { new PlayResult { DidWin = wins > 1 }, new PlayResult { DidWin = wins <= 1 } },
                    };
            }
    }

    private SharePlaybackResponse ShareMatch(SharePlaybackRequest request)
    {
        var match = Watchable(request.MatchId);
        Require(Local.Clan is not null, Error.ClanNotFound, "The player is in no clan.");
        _chat.WaitToShare();
        _chat.Say($"{match.Players[0].DisplayName} – {match.Players[1].DisplayName}");
        Local.Posts[^1].Match = match;
        return new() { Error = new() { Error = Error.Ok } };
    }
}
