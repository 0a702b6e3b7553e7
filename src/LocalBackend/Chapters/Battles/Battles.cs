/*
 * Starts battles and sells continues for the one that is running. StartBattle turns a request for
 * a slot, quest or building into one wanted dungeon, checks it, ends a leftover run through
 * BattleResults, takes the cost and stores the new run with the plan from BattlePlans. Continue
 * works on that stored run and counts its uses in Local.ContinuesUsed, which BattleResults reads
 * for the stars and clears when the run is over.
 */
using Proto;
using Proto.Api.Game;
using Proto.GameData.Config;
using Proto.GameData.Dungeons;
using Proto.GameData.GameMode;
using Proto.GameData.Quests;
using Proto.Player;
using Proto.Player.PlayerHomeBase;
using Proto.Player.Progress;
using static LocalBackend.Refusal;
using static Proto.Api.Game.GameModeStartRequest.Types;
using Node = Proto.GameData.GameMode.DungeonNode.Types.NodeType;

namespace LocalBackend;

/// Which battle begins, and what it costs; continues.
internal sealed class Battles : Chapter
{
    private readonly Teams _teams;
    private readonly Town _town;
    private readonly Adverts _adverts;
    private readonly GameModes _modes;
    private readonly BattleResults _results;
    private readonly BattlePlans _plans;

    public Battles(Session session, Teams teams, Town town, Adverts adverts, GameModes modes, BattleResults results, BattlePlans plans) : base(session)
    {
        (_teams, _town, _adverts, _modes, _results, _plans) = (teams, town, adverts, modes, results, plans);
        On(Operations.GameModeStart, StartBattle);
        On(Operations.ConsumeGameoverContinue, Continue);
    }

    private GameModeStartResponse StartBattle(GameModeStartRequest request)
    {
        // Each branch makes its own checks and throws a Refusal, so nothing has been changed or
        // paid when a request fails here.
        var wanted = request.RequestType switch
        {
            RequestType.BySlot => BySlot(request),
            RequestType.Quest => ForQuest(request.QuestId),
            RequestType.HomeBaseObject => ForBuilding(request.HomeBaseCityUid, request.HomeBaseElementUid),
            _ => throw new Refusal(Error.InvalidData, "The request names no slot, quest or building."),
        };
        Require(wanted.Node.NodeType == Node.Dungeon && Records.Find<Dungeon>(wanted.Node.NodeAssetId) is not null, Error.InvalidItem, "This is no dungeon.");
        Require(Teams.IsFull(_teams.Active), Error.InvalidLevelLoadout, "The active team isn't full.");
        // Must come after the checks, so that a request refused by them leaves the open run alone,
        // and before the new run replaces it, or the old one would never be booked and its
        // continues would count for this one.
        _results.EndOpenRun();
        Session.PayOrBuy(wanted.Mode.Cost);

        var progress = _modes.ProgressOf(wanted.Slot);
        if (request is { RequestType: RequestType.BySlot, SelectUsage: SelectedUsage.SetSelectedPointer }) progress.SelectedPointer = wanted.Place;
        var tries = _modes.DungeonAt(wanted.Mode, progress, wanted.Place);
        // Raised after the node was chosen: RandomSelect hashes the sum of the attempts, so this
        // alters the next choice and not the current one.
        tries.Attempts++;
        // MatchId must not be empty, as OpenRun takes an empty one for no run.
        var run = Account.LastStartedGameMode = new LastStartedGameMode
        {
            Timestamp = Now, MatchId = Guid.NewGuid().ToString("N"), SlotId = wanted.Slot, GameModeId = wanted.Mode.Header.Id,
            DungeonId = wanted.Node.NodeAssetId,
            QuestId = request.RequestType == RequestType.Quest ? request.QuestId : 0, GameplayConfig = _plans.Describe(wanted, tries),
        };
        // Lets BattleResults.End see that an aborted run began under another tag and return its
        // cost.
        Local.RunTag = Local.ServerTag;
        // Otherwise both stay 0, and CountBattle then leaves the town alone.
        if (request.RequestType == RequestType.HomeBaseObject)
            (run.HomeBaseCityUid, run.HomeBaseElementUid) = (request.HomeBaseCityUid, request.HomeBaseElementUid);

        Session.Count(new Deed.BattleBegun(run));
        Session.Interact(GameRecords.HasAreas(wanted.Mode) ? PlayerInteraction.CampaignNormalStart : PlayerInteraction.ActiveEventAnyModeStart);
        return new() { GameplayConfig = run.GameplayConfig, MatchId = run.MatchId };
    }

    private BattlePlans.Wanted BySlot(GameModeStartRequest request)
    {
        var mode = _modes.ModeOf(request.SlotId);
        var progress = _modes.ProgressOf(request.SlotId);
        // The stored pointer may stand behind the last area and is brought back to the last
        // dungeon. Indices from the request are taken as sent, and IsOpen below decides on them.
        var place = request.SelectUsage == SelectedUsage.Unspecified ? _modes.WithinAreas(mode, progress.SelectedPointer)
            : new GameModePointer { CurrentDungeonAreaIdx = request.SelectAreaIndex, CurrentDungeonIdx = request.SelectDungeonIndex };
        Require(_modes.IsOpen(mode, progress, place), Error.NotUnlocked, "The player hasn't come that far yet.");
        // Without areas the place is emptied, since indices sent by the game would otherwise make
        // DungeonAt add entries up to them.
        return new(request.SlotId, mode, _modes.NodeAt(mode, progress, place) ?? throw new Refusal(Error.InvalidData, "There is no such dungeon."),
            GameRecords.HasAreas(mode) ? place : new());
    }

    private BattlePlans.Wanted ForQuest(ulong id)
    {
        var quest = Inventory.QuestGroupProgress.SelectMany(group => group.Quests).FirstOrDefault(quest => quest.Id == id);
        // An unknown quest gives null here, which isn't Active either, so the next line can rely
        // on the quest.
        Require(quest?.State == QuestProgressState.Active, Error.InvalidItem, "This quest isn't running.");
        return Embedded(Records.Find<QuestDefinition>(id)?.EmbeddedDungeons, quest.Progress);
    }

    private BattlePlans.Wanted ForBuilding(uint city, uint uid)
    {
        var element = _town.ElementAt(city, uid);
        // The element must be idle, as a battle already won leaves it ready and must not be fought
        // again, and the upgrade at its present level must be one that a battle brings.
        if (element.State != CityElementState.Idle || Records.UpgradeOf(element, element.UpgradeLevel) is not { UpgradeByBattle: { } battle } upgrade)
            throw new Refusal(Error.InvalidItem, "Nobody fights for this building now.");
        Require(Session.AreMet(upgrade.RequirementIds), Error.NotUnlocked, "Its requirements aren't met.");
        // Buildings keep no count of battles won, so it is the first dungeon of the list.
        return Embedded(battle.DungeonsToClear, 0);
    }

    /// One after the other, for each battle that was won.
    private BattlePlans.Wanted Embedded(EmbeddedDungeonSource? source, int won)
    {
        Require(source?.DungeonSource is { DungeonNodes.Count: > 0 }, Error.InvalidItem, "It has no dungeon.");
        // Starts again from the front when the list is used up: with 3 dungeons and 4 battles won,
        // 4 % 3 = 1 picks the second.
        return new(source.GameModeSlotEnumId, _modes.ModeOf(source.GameModeSlotEnumId),
            source.DungeonSource.DungeonNodes[won % source.DungeonSource.DungeonNodes.Count], new());
    }

    /// <summary>
    /// Searches the continues of these battle rules alone, so an id from other rules finds nothing.
    /// Null rules give null too, which is why Continue may use rules without a check once it has a
    /// record.
    /// </summary>
    private GameoverContinue? ContinueOf(string guid, BattleRules? rules) =>
        rules?.GameOver?.GameoverContinueIds.Select(Records.Find<GameoverContinue>).FirstOrDefault(record => record?.Header.Guid == guid);

    private ConsumeGameoverContinueResponse Continue(ConsumeGameoverContinueRequest request)
    {
        var run = _results.OpenRun ?? throw new Refusal(Error.NoRunningMatch, "No battle is running.");
        // Paid before the game was closed.
        if (Session.Call.Length > 0 && Session.Call == Local.ContinueCall) return new() { AdStatus = _adverts.Describe() };
        var rules = Records.Find<BattleRules>(run.GameplayConfig.ParamsPlacementRpg.BattleRulesId);
        var record = ContinueOf(request.GameoverContinueId, rules) ?? throw new Refusal(Error.InvalidData, "These battle rules have no such continue.");
        int uses = Local.ContinuesUsed.GetValueOrDefault(request.GameoverContinueId);
        // Two limits hold together: the uses of this one continue, and those of all continues in
        // the run.
        Require(IsBelow(uses, record.MaxNumUses) && IsBelow(Local.ContinuesUsed.Values.Sum(), rules!.GameOver.NumGameOverContinues), Error.InvalidItem,
            "All continues of this battle are used up.");
        if (record.RevivePriceType == GameoverContinuePriceType.ReviveTypeCurrency) Session.PayOrBuy(record.Price);
        else
        {
            // The request has to carry the reward of an advert before one is taken from its
            // placement.
            Require(request.AdRewardReq is not null, Error.InvalidData, "Nobody has seen a video.");
            _adverts.Take(record.AdPlacementId);
        }
        // Counted after the payment, so a refusal thrown there uses up no continue.
        Local.ContinuesUsed[request.GameoverContinueId] = uses + 1;
        // The same call sent again is then answered at the top without paying twice.
        Local.ContinueCall = Session.Call;
        return new() { AdStatus = _adverts.Describe() };

        // A limit below 1 means none; a limit of 2 lets 0 and 1 earlier uses pass.
        static bool IsBelow(int uses, int most) => most < 1 || uses < most;
    }
}
