using Google.Protobuf.WellKnownTypes;
using Proto;
using Proto.Api.Game;
using Proto.GameData.Leaderboard;
using Proto.Player;
using static LocalBackend.People;
using Board = Proto.Player.Progress.LeaderBoardProgress.Types.Board;
using BoardType = Proto.LeaderboardTypes.Types.Type;

namespace LocalBackend;

/// Who has how many trophies, and what that brings.
internal sealed partial class Boards : Chapter
{
    private const string OfClans = ":clan";
    private const int MostBoards = 12;
    private const long ShownAfterItsEnd = 3 * Calendar.Day;

    private readonly OtherPeople _people;
    private readonly Clans _clans;
    private readonly GameModes _modes;

    public Boards(Session session, OtherPeople people, Clans clans, GameModes modes) : base(session)
    {
        (_people, _clans, _modes) = (people, clans, modes);
        On(Operations.GetLeaderBoard, ShowBoard);
        On(Operations.GetLeaderBoardsList, ListBoards);
        On(Operations.GetLeaderBoardContribution, ShowContribution);
    }

    public void ChangeTrophies(int by)
    {
        Inventory.Player.Trophies = (int)Math.Clamp((long)Inventory.Player.Trophies + by, 0, Session.MostOfACurrency);
        Inventory.Player.MaxTrophies = Math.Max(Inventory.Player.MaxTrophies, Inventory.Player.Trophies);
        if (Session.SeasonId.Length > 0) PostScore(Session.SeasonId, Inventory.Player.Trophies);
    }

    private Board? FindBoard(string id) => Progress.LeaderBoardProgress?.Boards.FirstOrDefault(board => board.LeaderboardId == id);

    /// The player appears with the first battle. Boards where nothing happens any more go first.
    private void PostScore(string id, long score)
    {
        if (id.Length == 0) return;
        var all = (Progress.LeaderBoardProgress ??= new()).Boards;
        if (FindBoard(id) is not { } board) all.Add(board = new Board { LeaderboardId = id, PlayerLevelAtFirstPost = (uint)Inventory.Player.Level });
        board.LastPostedScore = score;
        board.LastPostTimestamp = new Timestamp { Seconds = Now };
        while (all.Count > MostBoards) all.Remove(all.MinBy(known => known.LastPostTimestamp?.Seconds ?? 0)!);
    }

    /// One of players, which the season names, and one of their clans.
    private IEnumerable<(string Id, LeaderboardConfig Config)> BoardsOf(string season)
    {
        if (Records.SeasonOf(season) is not { Season: { } known }) yield break;
        if (Records.Find<LeaderboardConfig>(known.TrophyLeaderboardPayoutId) is { } players) yield return (season, players);
        if (Records.World.Leaderboards.FirstOrDefault(board => board.Type == BoardType.Clan) is { } clans) yield return (season + OfClans, clans);
    }

    private static (long Start, long End) TimesOf(string season)
    {
        var start = new DateTimeOffset(int.Parse(season[..4]), int.Parse(season[5..]), 1, 0, 0, 0, TimeSpan.Zero);
        return (start.ToUnixTimeSeconds(), start.AddMonths(1).ToUnixTimeSeconds());
    }

    private LeaderboardConfig? ConfigOf(string board) =>
        board.Replace(OfClans, "") is var id && FindModeBoard(id) is { } ofMode
            ? ofMode.Config : BoardsOf(id).FirstOrDefault(known => known.Id == board).Config;

    private static Segment? SegmentFor(LeaderboardConfig? config, long level) => config?.Segments.FirstOrDefault(segment =>
        level >= segment.MinPlayerLevel && (segment.MaxPlayerLevel == 0 || level <= segment.MaxPlayerLevel));

    /// Everybody who adds to a board, best first; none for unknown boards, which stay empty pages.
    private List<LeaderboardEntry> RankedPlayers(string board)
    {
        var (id, config) = (board.Replace(OfClans, ""), ConfigOf(board));
        if (FindModeBoard(id) is { } ofMode) return RankedPlayers(id, config, person => ScoreOf(person, ofMode));
        if (id.Length != 7 || Records.SeasonOf(id) is null) return [];
        var (start, end) = TimesOf(id);
        return RankedPlayers(id, config, id == Session.SeasonId ? person => _people.TrophiesOf(person) : person => _people.TrophiesAt(person, start, end));
    }

    private List<LeaderboardEntry> RankedPlayers(string id, LeaderboardConfig? config, Func<Person, long> scoreOf)
    {
        var entries = Records.People.All.Select(person => (Person: person, Score: Counted(scoreOf(person), _people.LevelOf(person, Now))))
            .Where(ranked => ranked.Score > 0)
            .Select(ranked => Entry(ranked.Score, ranked.Person.Key, ranked.Person.Name, _clans.ClanOf(ranked.Person), _people.PictureOf(ranked.Person),
                _people.FrameOf(ranked.Person))).ToList();
        if (FindBoard(id) is { } own)
            entries.Add(Entry(Counted(own.LastPostedScore, own.PlayerLevelAtFirstPost), Session.PlayerKey, Local.DisplayName, _clans.Find(Local.Clan?.Key),
                Inventory.Player.CurrentIconV2, Inventory.Player.CurrentIconFrameV2));
        return Numbered(entries.OrderByDescending(entry => entry.Score).ThenBy(entry => entry.PlayerEntry.PlayerKey, StringComparer.Ordinal));

        long Counted(long score, long level) =>
            SegmentFor(config, level)?.MaxContribution is > 0 and var most && (ulong)Math.Max(0, score) > most ? (long)most : score;

        static LeaderboardEntry Entry(long score, string key, string name, Clan? clan, ulong picture, ulong frame) => new()
        {
            Score = score, PlayerEntry = new() { PlayerKey = key,
                PlayerData = new() { PlayerName = name, ClanName = clan?.Name ?? "", ClanId = clan?.Key ?? "", PlayerIconV2 = picture,
                    PlayerIconFrameV2 = frame } },
        };
    }

    /// A clan has what its members have.
    private List<LeaderboardEntry> RankedClans(string board)
    {
        var scores = RankedPlayers(board).ToLookup(entry => entry.PlayerEntry.PlayerData.ClanId, entry => entry.Score);
        return scores.Count == 0 ? [] : Numbered(_clans.DescribeAll()
            .Select(clan => new LeaderboardEntry { Score = scores[clan.ClanDbKey].Sum(),
                ClanEntry = new() { ClanKey = clan.ClanDbKey,
                    ClanData = new() { ClanName = clan.Name, BannerIcon = clan.BannerIcon, MemberCount = (uint)clan.MemberCount } } })
            .OrderByDescending(entry => entry.Score).ThenBy(entry => entry.ClanEntry.ClanKey, StringComparer.Ordinal));
    }

    private static List<LeaderboardEntry> Numbered(IEnumerable<LeaderboardEntry> sorted)
    {
        var entries = sorted.ToList();
        for (int i = 0; i < entries.Count; i++) entries[i].Rank = (ulong)i + 1;
        return entries;
    }

    private List<LeaderboardEntry> Ranked(string board) =>
        board.EndsWith(OfClans, StringComparison.Ordinal) ? RankedClans(board) : RankedPlayers(board);

    /// Who has a score may still have no place.
    private int PlacesOf(string board) => ConfigOf(board)?.MaxPlayersCount is > 0 and <= int.MaxValue and var places ? (int)places : int.MaxValue;

    private bool IsOwn(LeaderboardEntry entry) =>
        entry.PlayerEntry?.PlayerKey == Session.PlayerKey || entry.ClanEntry is { } clan && clan.ClanKey == Local.Clan?.Key;

    private GetLeaderBoardResponse ShowBoard(GetLeaderBoardRequest request)
    {
        const int most = 100;
        var entries = Ranked(request.BoardId);
        int own = entries.FindIndex(IsOwn), places = PlacesOf(request.BoardId);
        return new()
        {
            Entries = { entries.Take(places).Skip((int)Math.Min(request.Offset, int.MaxValue)).Take((int)Math.Clamp(request.Limit, 1, most)) },
            PlayerRank = own < places ? own : -1,
            PlayerScore = own < 0 ? -1 : entries[own].Score, PlayerSegmentIdx = 0,
            ExpireAt = EndOf(request.BoardId.Replace(OfClans, "")),
            PreviousEntries = { request.PreviousBoardId.Length > 0 ? Ranked(request.PreviousBoardId).Take(3) : [] },
        };
    }

    private long EndOf(string board) => FindModeBoard(board)?.End ?? (board.Length == 7 && Records.SeasonOf(board) is not null ? TimesOf(board).End : 0);

    /// Those of modes come first: they end soon, or have just ended.
    private GetLeaderBoardsListResponse ListBoards(GetLeaderBoardsListRequest request)
    {
        var reply = new GetLeaderBoardsListResponse();
        foreach (var posted in (Progress.LeaderBoardProgress?.Boards ?? []).Reverse())
        {
            if (FindModeBoard(posted.LeaderboardId) is not { } board || board.End <= Now - ShownAfterItsEnd) continue;
            var title = board.Mode.Presentation?.Title;
            reply.Entries.Add(new BoardEntry
            {
                BoardId = posted.LeaderboardId, LeaderboardConfigId = board.Config.Header.Id,
                Title = title is null ? null : new() { Ref = new() { Id = new() { Table = (uint)title.TableId, Entry = (ulong)title.KeyId } } },
                PlayerRank = Ranked(posted.LeaderboardId).Take(PlacesOf(posted.LeaderboardId)).FirstOrDefault(IsOwn)?.Rank ?? 0,
                PlayerScore = posted.LastPostedScore, ExpireAt = board.End,
            });
        }
        foreach (var (id, config) in BoardsOf(Session.SeasonId))
        {
            var own = Ranked(id).Find(IsOwn);
            reply.Entries.Add(new BoardEntry
            {
                BoardId = Session.SeasonId, LeaderboardConfigId = config.Header.Id,
                Title = config.Type == BoardType.Clan ? Session.TextOf("leaderboard:clans") : null,      // the game asks for clans by the configuration's type
                PlayerRank = own?.Rank <= (ulong)PlacesOf(id) ? own.Rank : 0, PlayerScore = own?.Score ?? 0, ExpireAt = TimesOf(Session.SeasonId).End,
            });
        }
        return reply;
    }

    /// Whether both of its boards can be read, and who else is on them.
    public bool CanPay(string season) => FindBoard(season) is not { PayoutDone: false } || Records.People.All.Count > 0 && BoardsOf(season).Count() == 2;

    /// When a season has ended, the ranks decide once what comes by mail.
    public void PayBoards(string season)
    {
        if (FindBoard(season) is not { PayoutDone: false } board) return;
        foreach (var (id, config) in BoardsOf(season)) PayBoard(board, id, config, config.Type == BoardType.Clan ? "inbox:clan_board" : "inbox:board");
    }

    private void PayBoard(Board board, string id, LeaderboardConfig config, string letter)
    {
        board.PayoutDone = true;
        if (Ranked(id).Take(PlacesOf(id)).FirstOrDefault(IsOwn) is not { Rank: var rank }) return;      // also in no clan
        if (id == board.LeaderboardId) board.LastRank = (uint)rank;
        var segment = SegmentFor(config, board.PlayerLevelAtFirstPost);
        if (segment?.MinContribution > (ulong)Math.Max(0, board.LastPostedScore)) return;
        Session.Post(segment?.Rewards.FirstOrDefault(reward => rank >= reward.MinRank && (reward.MaxRank == 0 || rank <= reward.MaxRank))?.Reward_,
            InboxItem.Types.Type.LeaderboardReward, InboxItem.Types.Icon.Leaderboard, letter, letter + "_message");
    }

    private GetLeaderBoardClanContributionResponse ShowContribution(GetLeaderBoardClanContributionRequest request)
    {
        var members = RankedPlayers(request.BoardId.Replace(OfClans, "") + OfClans).Where(entry => entry.PlayerEntry.PlayerData.ClanId == request.ClanId)
            .ToList();
        return new() { Entries = { Numbered(members) }, TotalScore = members.Sum(entry => entry.Score) };
    }
}
