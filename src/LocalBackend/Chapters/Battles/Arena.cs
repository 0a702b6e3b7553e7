/*
 * Finds opponents for arena and friendly matches and prepares the battle. LookForOpponent puts a
 * Search into Local; each AskForOpponent counts its patience down, then introduces somebody, and
 * one poll later BeginMatch records the started run and the Rival that ArenaResults settles with.
 * Invitations are not stored but computed from time and hashes, so one that comes back is checked
 * by computing it again.
 */
using Economy;
using Google.Protobuf;
using Proto;
using Proto.Api.Game;
using Proto.GameData;
using Proto.GameData.Features;
using Proto.GameData.GameMode;
using Proto.Matchmaker;
using Proto.Player;
using Proto.Player.Progress;
using static LocalBackend.People;
using static LocalBackend.Refusal;
using MatchType = Proto.Api.Game.StartMatchmakingRequest.Types.MatchType;

namespace LocalBackend;

/// Battles against other players: who is found, and what they play with.
internal sealed class Arena : Chapter
{
    private const string ArenaName = "Arena", ArenaSong = "st_mus_pvp_arena";
    /// <summary>
    /// Nearest caps both the candidates for a match and the invitations shown. LevelsApart counts
    /// hero levels, and MostPatience is the longest wait in polls.
    /// </summary>
    private const int Nearest = 8, LevelsApart = 3, MostPatience = 3;
    private const int StrangersAreOneIn = 5, FarInTrophies = 300;
    private const long InvitationLasts = 900;      // seconds

    private readonly OtherPeople _people;
    private readonly Strangers _strangers;
    private readonly Clans _clans;
    private readonly Teams _teams;
    private readonly ClanChat _chat;
    private readonly Introductions _introductions;
    private readonly BattleResults _results;
    private readonly BattlePlans _plans;

    public Arena(Session session, OtherPeople people, Strangers strangers, Clans clans, Teams teams, ClanChat chat, Introductions introductions,
        BattleResults results, BattlePlans plans) : base(session)
    {
        (_people, _strangers, _clans, _teams, _chat, _introductions, _results, _plans) = (people, strangers, clans, teams, chat, introductions, results, plans);
        On(Operations.MatchMakingStart, LookForOpponent);
        On(Operations.MatchMakingPoll, AskForOpponent);
        // Without a Search the next poll is told that there is no match.
        On(Operations.MatchMakingStop, _ =>
        {
            Local.Search = null;
            return new() { ResponseError = new() { Error = Error.Ok } };
        });
        On(Operations.MatchReconnect, _ => new());      // it ran in the process that asks
        On(Operations.GetFriendlyMatches, request => new() { Matches = { Invitations(request.MatchType).Select(Invite) } });
        On(Operations.DeleteFriendlyMatchMessages, _ =>
        {
            // Runs backwards, so that removing a post doesn't shift those still to be looked at.
            for (int i = Local.Posts.Count - 1; i >= 0; i--)
                if (Local.Posts[i].IsInvitation) Local.Posts.RemoveAt(i);
            return new();
        });
    }

    /// <summary>
    /// Looks for the mode whose slot bears the arena's name, anew at each use. When none is found
    /// the tuple is a default one with a null Mode, which is why Mode is tested and not the tuple.
    /// </summary>
    private (ulong Slot, GameMode Mode) Field =>
        Records.Modes.FirstOrDefault(entry => Records.ValuesOf(GameDataEnums.Types.EnumType.GameModeSlot)
            .Any(value => value.Id == entry.Slot && value.Name == ArenaName)) is { Mode: not null } arena
        ? arena : throw new Refusal(Error.MisconfiguredProductError, "There is no arena.");

    // Searching

    private StartMatchmakingResponse LookForOpponent(StartMatchmakingRequest request)
    {
        Require(request.MatchType is MatchType.Standard or MatchType.ClanFriendly or MatchType.WorldFriendly, Error.InvalidData, "There is no such match.");
        Require(request.MatchType != MatchType.Standard || Session.HasFeature(FeatureId.GameModeBattlefieldChallenge), Error.NotUnlocked,
            "The arena comes later.");
        Require(request.MatchType != MatchType.ClanFriendly || Local.Clan is not null, Error.ClanNotFound, "The player is in no clan.");
        Require(Teams.IsFull(_teams.Active), Error.InvalidLevelLoadout, "The active team isn't full.");
        // Replaces any search still running. With a patience of 2 the first poll brings only a
        // cursor, the second the opponent, and the third the battle.
        var search = Local.Search = new Search { Type = (int)request.MatchType, Patience = Chance.Draw(2, MostPatience) };
        if (request.FriendlyMatchParams is { } invitation)
        {
            // The invitation must still come out the same, with its owner and cookie; one from an
            // earlier time window doesn't. For a standard match the list is empty, so an
            // invitation given there is always taken as full.
            bool isOpen = Invitations(request.MatchType)
                .Any(person => person.Key == invitation.OwnerPlayerId && Invite(person).Cookie.Equals(invitation.Cookie));
            (search.InvitedBy, search.Patience, search.IsFull) = (invitation.OwnerPlayerId, 1, !isOpen);      // the game hears of it when it asks
        }
        else if (request.MatchType == MatchType.ClanFriendly)
        {
            _chat.Say(Local.Language == "de" ? "Wer spielt mit mir?" : "Who wants to play?");
            // Relies on Say having put its post at the end of the list.
            Local.Posts[^1].IsInvitation = true;
        }
        // Not a failure: this code tells the client to go on polling.
        return new() { ResponseError = new() { Error = Error.MatchMakerPoll } };
    }

    /// First nobody, then somebody, then the battle.
    private PollMatchmakingResponse AskForOpponent(PollMatchmakingRequest request)
    {
        if (Local.Search is not { } search) return new() { ResponseError = new() { Error = Error.MatchMakerNoMatch } };
        if (search.IsFull)
        {
            Local.Search = null;
            return new() { ResponseError = new() { Error = Error.MatchMakerMatchFull } };
        }
        // The cursor is one byte that goes up with each poll: an empty one is answered with 1, and
        // 1 with 2.
        var reply = new PollMatchmakingResponse { ResponseError = new() { Error = Error.MatchMakerPoll },
            Cursor = ByteString.CopyFrom((byte)(request.Cursor.IsEmpty ? 1 : request.Cursor[0] + 1)) };
        // After the introduction patience is 0 and the next poll makes it -1, so that poll passes
        // here and goes on to the battle.
        if (--search.Patience > 0) return reply;
        if (search.Found.Length == 0)
        {
            // An inviter who can be found comes first; otherwise somebody is chosen by the type of
            // match.
            if ((_people.Find(search.InvitedBy) ?? ChooseOpponent((MatchType)search.Type)) is not { } found)
            {
                Local.Search = null;
                return new() { ResponseError = new() { Error = Error.MatchMakerNoMatch } };
            }
            // Only the key is kept. That it is no longer empty is what makes the next poll begin
            // the battle.
            search.Found = found.Key;
            reply.Assignment = new() { Assignment = _introductions.Introduce(found) };
            reply.Assignment.Assignment.Extensions =
                new() { MatchConfig = new() { ParamsPlacementRpg = new() { Difficulty = DifficultyOf(found) } } };      // screens tell the heroes' level
            return reply;
        }
        // The person is looked up again by key, so Find must still know whoever was introduced one
        // poll earlier, strangers included.
        reply.Assignment = BeginMatch(_people.Find(search.Found)!, isFriendly: search.Type != (int)MatchType.Standard);
        reply.ResponseError = new() { Error = Error.Ok };
        Local.Search = null;
        return reply;
    }

    /// Of those who are nearest in strength and trophies, but not the one of last time. Now and then, and where nobody is near, a stranger comes.
    private Person? ChooseOpponent(MatchType type)
    {
        // Players[1] is the opponent, since ArenaResults puts the player first. Friendly matches
        // are in this list too.
        string last = Local.Matches.LastOrDefault()?.Players[1].PlayerId ?? "";
        var known = (type == MatchType.ClanFriendly ? _clans.Mates : Records.People.All).Where(person => person.Key != last).ToList();
        // Who is shown with a low level can't bring strong heroes.
        var equals = known.FindAll(person => Math.Abs(HeroLevelOf(person) - _teams.Level) <= LevelsApart);
        // One hero level weighs as much as 20 trophies: somebody one level and 50 trophies away
        // scores 70 and comes before an equal level at 80 trophies. If nobody is within three
        // levels, all known people are ranked.
        var all = (equals.Count > 0 ? equals : known).OrderBy(person => Math.Abs(HeroLevelOf(person) - _teams.Level) * 20
            + Math.Abs(_people.TrophiesOf(person) - Inventory.Player.Trophies)).Take(Nearest).ToList();
        // Only for standard matches. Invent is asked when the draw hits, or when none of the
        // nearest is within 300 trophies; if it gives null, one of the known people is taken after
        // all.
        if (type == MatchType.Standard && (Chance.Draw(1, StrangersAreOneIn) == 1
            || !all.Exists(person => Math.Abs(_people.TrophiesOf(person) - Inventory.Player.Trophies) <= FarInTrophies))
            && _strangers.Invent() is { } stranger)
            return stranger;
        // Draw includes both ends, hence the - 1.
        return all.Count == 0 ? null : all[Chance.Draw(0, all.Count - 1)];
    }

    /// <summary>
    /// Three quarters of the person's level, rounded down: level 10 gives 7, and level 1 gives 0,
    /// which is raised to 1.
    /// </summary>
    private int HeroLevelOf(Person person) => Math.Clamp(_people.LevelOf(person, Now) * 3 / 4, 1, Records.MaxHeroLevel);

    /// Makes the other team as strong as its player, but never more than a level away: two already decide a battle. Who lost the last matches meets weaker
    /// opponents, and who won them stronger ones.
    private GameplayConfigDifficultyMod DifficultyOf(Person person)
    {
        var rules = Records.World.BotConfig?.Handicap ?? new();
        // For a team of level 6 the base lies between 5 and 6: a person of hero level 9 counts as
        // 6, one of level 2 as 5. The handicap is added after this, so it can lead out of that
        // range.
        float level = Math.Clamp(HeroLevelOf(person), Math.Max(1, _teams.Level - 1), _teams.Level)
            + Bots.HandicapOf(rules, Progress.Pvp) * rules.HeroLevelsPerHandicap;
        // The value is added to level 1, therefore the - 1: a level of 6 is sent as 5.
        return new() { EnemyFractionalLevelAdd = Math.Clamp(level, 1, Math.Max(1, Records.MaxHeroLevel + rules.HeroLevelCapAdj)) - 1 };
    }

    /// The address without a port says that the battle runs where the player is.
    private PlayerAssignment BeginMatch(Person person, bool isFriendly)
    {
        // An unfinished run has to be ended first, because LastStartedGameMode is overwritten
        // below.
        _results.EndOpenRun();
        var (slot, mode) = Field;
        int place = Records.RankOf(Inventory.Player.Trophies);
        // The trophy rank picks the dungeon, and ranks beyond the list get the last one. The list
        // must not be empty, or Clamp throws.
        var node = mode.Selector.DungeonInstances[Math.Clamp(place, 0, mode.Selector.DungeonInstances.Count - 1)];
        var config = _plans.Describe(new BattlePlans.Wanted(slot, mode, node, new()), new DungeonProgress { Attempts = 1 });
        config.ParamsPlacementRpg.Difficulty = DifficultyOf(person);
        config.Music = ArenaSong;
        // The stored run and the match sent to the client share this config, so the loot is gone
        // from both.
        if (isFriendly) config.ParamsPlacementRpg.GeneratedLoot.Clear();

        var run = Account.LastStartedGameMode = new LastStartedGameMode
        {
            Timestamp = Now, MatchId = Guid.NewGuid().ToString("N"), SlotId = slot, GameModeId = mode.Header.Id, DungeonId = node.NodeAssetId,
            GameplayConfig = config,
        };
        // The rival's trophies are fixed here, and ArenaResults.End reckons with them, whatever
        // the person has by then.
        Local.Rival = new Rival { Key = person.Key, Trophies = _people.TrophiesOf(person), IsFriendly = isFriendly };
        Session.Interact(PlayerInteraction.ArenaStart);
        // The match takes over the id of the stored run, so that both speak of the same battle.
        var match = _introductions.Introduce(person);
        (match.MatchId, match.Addr, match.Extensions) = (run.MatchId, new() { Host = "localhost" }, new() { MatchConfig = config, CreatedTimestamp = Now });
        return new() { Assignment = match, AuthCookie = ByteString.CopyFrom(System.Security.Cryptography.RandomNumberGenerator.GetBytes(16)) };
    }

    // Friendly matches

    /// Mates who play just now, and one or two who left word.
    private IEnumerable<Person> Invitations(MatchType type) =>
        (type == MatchType.ClanFriendly ? _clans.Mates : type == MatchType.WorldFriendly ? Records.People.All : [])
        .Where(person =>
            _people.SessionsOf(person, Calendar.DayOf(Now)).Any(session => session.Start <= Now && Now <= session.End)
                || Chance.HashOf((ulong)person.Index, (ulong)(Now / InvitationLasts), Question.LeavesWord) % 7 == 0).Take(Nearest);

    /// <summary>
    /// The signature is a hash of the person and the current window of 900 seconds. Times from 1800
    /// to 2699 share window 2; from 2700 on the cookie is another, and the older one no longer
    /// matches.
    /// </summary>
    private FriendlyMatchData Invite(Person person)
    {
        ulong proof = Chance.HashOf((ulong)person.Index, (ulong)(Now / InvitationLasts), Question.ProofOfInvitation);
        return new()
        {
            PlayerInfo = _introductions.Describe(person),
            Cookie = new() { SignedData = new() { OwnerGameplayConfig = new() { Mode = GameplayConfig.Types.GameModeType.PlacementRpg,
                GameModeSlot = Field.Slot, GameModeId = Field.Mode.Header.Id } }, Signature = ByteString.CopyFrom(BitConverter.GetBytes(proof)) },
        };
    }
}
