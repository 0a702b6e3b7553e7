using Engine;
using Game.Backend;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Meta;
using Game.Ui;
using Proto;
using Proto.GameCurrency;
using Proto.GameData.Dungeons;

/// For those who work on battles: opens one as soon as the menu stands, and goes on to the fight by itself if asked.
internal sealed class DirectBattle(HurriedClock clock, string? dungeon, string? recording, bool fights, int room, string? outcome = null)
{
    private const int TimeToRest = 10;         // frames in the menu, which has things to show

    private const int TimeToEnd = 60;          // frames of fighting before the outcome is declared

    private const int TimeToPonder = 240;      // frames before a boost is taken

    private bool _isStarted = dungeon is null && recording is null;
    private int _rested, _pondered, _fought;
    private (IPlacementStateHandler.State State, int Room, int Attempt) _answered;

    /// The player can do something.
    public bool HasBegun => _answered.State == (fights ? IPlacementStateHandler.State.Battle : IPlacementStateHandler.State.Placement);

    public void Follow(Host host) => host.At(FramePhase.Input, Step);
    public void Leave(Host host) => host.NoLongerAt(FramePhase.Input, Step);

    private void Step()
    {
        if (!_isStarted && Shell.Instance is { GameActions.IsRunning: false } init && !init.IsLoadingScene() && SceneRoot.Of(Host.Current.Scenes.Active) is Game.Meta.MainMenuScene menu && menu.IsAsyncInitComplete() == SceneRoot.InitCompleteResult.Ready && ++_rested == TimeToRest) Start();
        if (ClientLevelScene.FindCurrentClientScene() is not { AsyncLoadingDone: true, LocalPlayer: { PlacementRpg: { } run } player }) return;
        if (fights && run.IsSelectingBoost())
        {
            if (++_pondered == TimeToPonder) ClientLevelScene.FindCurrentClientScene()!.LevelUi?.BoostSelectUi?.PressRandomBoosts();
            return;
        }
        _pondered = 0;
        if (outcome is not null && ServerLevelScene.Instance is not null && run.CurrentState == IPlacementStateHandler.State.Battle && ++_fought % TimeToEnd == 0) Decide((GameModePlacementRpg)ServerLevelScene.Instance!.GameMode);
        var now = (run.CurrentState, run.CurrentRoomIndex, run.CurrentRoomAttemptIndex);
        if (now == _answered) return;
        _answered = now;
        if (run.CurrentState == IPlacementStateHandler.State.TeamSelection) player.HandleTeamSelectorStartButton();
        if (fights && run.CurrentState == IPlacementStateHandler.State.Placement) player.HandlePlacementStartButton();
    }

    /// Winners skip to the last room first.
    private void Decide(GameModePlacementRpg battle)
    {
        if (outcome == "lost") battle.AbortLevel(CombatMaths.TeamId.HeroesA);
        else if (outcome == "beaten") battle.KillAllCharactersInTeamMask(CombatMaths.TeamId.AllHeroes, "asked for");
        else if (_fought == TimeToEnd)
        {
            clock.Ahead += TimeSpan.FromMinutes(1);      // the backend believes in no victory that is faster than its rooms
            battle.RequestGameModeCheat(GameModeBase.Cheat.PlacementRpgJumpToRoom, battle.GameplayConfig.ParamsPlacementRpg.RoomFlow.RequiredNumberOfRooms - 1);
        }
        else battle.KillAllRemainingRoomEnemies("asked for");
    }

    private void Start()
    {
        _isStarted = true;
        Rozaru.Modals.Get()?.CloseAllModal(instantClose: true, includeSystem: false);      // gifts wait for another visit
        if (recording is not null)
        {
            Shell.ClientInterface.ShowPlayback(new Shell.PlaybackStartArgs { Uri = recording, ClientIndexToWatch = 0 });
            return;
        }
        if (Rozaru.GameData.Get()!.Enums.GetEnumValueId(Proto.GameData.GameDataEnums.Types.EnumType.GameModeSlot, dungeon!, out var slot))
        {
            Rozaru.BattleFlow.Get()!.PlayLevel(BattleFlowService.BattleStartRequest.CreateFromGameMode(Rozaru.GameModes.Get()!.GetActiveGameMode(slot)!));
            return;
        }
        var (data, player) = (Rozaru.GameData.Get()!, Rozaru.Player.Get()!);
        data.DungeonAssets.GetAllRaw(out var all);
        if (all.FirstOrDefault(known => Path.GetFileNameWithoutExtension(known.Header.Source).Equals(dungeon!.Replace("_", ""), StringComparison.OrdinalIgnoreCase)) is not { } found)
        {
            Console.Error.WriteLine($"There is no dungeon \"{dungeon}\". Known are {string.Join(", ", all.Select(known => Path.GetFileNameWithoutExtension(known.Header.Source)))}.");
            Host.Current.IsQuitting = true;
            return;
        }
        var flow = new BattleClientLevelFlow();
        var battle = Describe(found, player.Inventory.Teams.ActiveSlot, room - 1);
        foreach (var room in found.RoomChains.SelectMany(chain => chain.Rooms))
            if (data.GetAssetRawByGuid<Room>(room.RoomId, out var record)) battle.ParamsPlacementRpg.GeneratedLoot[record.Header.Id] = SomeLoot();
        flow.OnStartLevel(battle, null, "");
        ClientLevelScene.LoadScene(flow, "");
    }

    private static BoostPool AllBoosts()
    {
        Rozaru.GameData.Get()!.BoostAssets.GetAllRaw(out var boosts);
        return new BoostPool { Entries = { boosts.Select(boost => new BoostInstance { BoostId = boost.Header.Id }) } };
    }

    private static ChestReward SomeLoot() => new()
    {
        GameCurrencies =
        {
            new GameCurrencyStack { CurrencyEnumId = InventoryExtension.GameCurrencyEnumIdGold, Count = 48 },
            new GameCurrencyStack { CurrencyEnumId = InventoryExtension.GameCurrencyEnumIdHeroXp, Count = 30 },
            new GameCurrencyStack { CurrencyEnumId = InventoryExtension.GameCurrencyEnumIdMana, Count = 32 },
        },
    };

    private static GameplayConfig Describe(Dungeon dungeon, SavedLoadout.Types.SavedLoadoutSlot team, int firstRoom)
    {
        var modes = Rozaru.GameModes.Get()!;
        var campaign = modes.GetGameModeAsset(Globals.CampaignGameModeSlotId)!;
        var node = campaign.Selector.DungeonAreaIds.Select(area => modes.GetDungeonNode_UnsafeById(campaign, area, new DungeonId(dungeon.Header.Id))).FirstOrDefault(found => found is not null);
        return new GameplayConfig
        {
            Mode = GameplayConfig.Types.GameModeType.PlacementRpg, GameModeId = campaign.Header.Id, GameModeSlot = Globals.CampaignGameModeSlotId,
            ParamsPlacementRpg = new()
            {
                DungeonId2 = dungeon.Header.Id, BattleRulesId = campaign.BattleRulesId, TeamSlot = team, BoostPool = AllBoosts(), Difficulty = new() { EnemyFractionalLevelAdd = node?.Difficulty?.EnemyFractionalLevelAdd ?? 0 },
                RoomFlow = new() { RequiredNumberOfRooms = Math.Max(1, dungeon.RoomFlow.RequiredNumberOfRooms - firstRoom), NextRoom = InstanceNextRoomSelection.InSequence, StartRoomIndex = firstRoom },
            },
        };
    }
}
