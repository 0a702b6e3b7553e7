using Engine;
using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Meta;
using Game.Ui;
using Proto;
using Proto.Api.Game;
using Proto.Player.PlayerHomeBase;

namespace Play.Tests;

/// Somebody looks after a town in which a wood pile, a workbench and a notice board stand.
public sealed class TownWorkTests : IDisposable
{
    private const ulong Wood = 271388201116423, Metal = 117155589894755, HoneyCake = 74085692669953;

    private readonly BackendPlayer _past = new();
    private readonly string _pile, _bench, _board;
    private readonly uint _pileUid;
    private MovedClock _clock = null!;
    private SpoiltBackend _backend = null!;

    public TownWorkTests()
    {
        _past.Inventory.Player.Level = 12;
        _past.Inventory.TutorialsSeen = ulong.MaxValue;
        foreach (var held in _past.Inventory.GameCurrencies)
            held.Count = held.CurrencyEnumId == InventoryExtension.GameCurrencyEnumIdGold
                ? 5000 : held.CurrencyEnumId is Wood or Metal ? 190 : 10;      // each on a shelf
        var town = new Town(_past);
        var (pile, bench, board) = (town.Build("WoodPile")!, town.Build("Workbench")!, town.Build("NoticeBoard")!);
        (_pile, _bench, _board, _pileUid) = ($"Element {pile.Uid}", $"Element {bench.Uid}", $"Element {board.Uid}", pile.Uid);
        _past.Wait(1);
        town.Visit();
        town.Upgrade(town.Find("Workshop")!);
        _past.Wait(1);
        town.Visit();
        _past.Wait(5);
        _past.Login();
    }

    public void Dispose() => _backend.Dispose();

    private static int CountOf(ulong currency) => Rozaru.Player.Get()!.Inventory.GetGameCurrency(currency)!.Count;
    private static int Goods => Rozaru.Player.Get()!.Inventory.GameCurrencies.Sum(held => held.Count);
    private CityElement Pile => Rozaru.Player.Get()!.HomeBase.Cities[0].CityElements.First(element => element.Uid == _pileUid);

    private PlayerOfTheGame Enter(string? folder = null)
    {
        _clock ??= new MovedClock(_past.GetUtcNow());
        _backend ??= new SpoiltBackend(_past.Documents, time: _clock);
        var player = new PlayerOfTheGame(_backend.Address, folder);
        player.ReachTown();
        return player;
    }

    /// As soon as the backend has said that there is something.
    private static void PressWhenReady(PlayerOfTheGame player, string words)
    {
        player.Until(() => player.Host.Scenes.FindAll<UIGenericButton>()
            .Any(button => button is { IsRunning: true, Interactable: true } && button.Object.GetInChildren<Label>()?.Text == words), words);
        player.Press(words);
    }

    [Fact]
    public void What_is_made_is_fetched_orders_are_filled_and_waits_end_over_a_new_start()
    {
        string folder;
        int wood;
        using (var player = Enter())
        {
            folder = GameFiles.Folder;
            wood = CountOf(Wood);
            player.Press(_pile);
            player.Until(() => player.Sees("Ready for you"), "What the pile holds");
            PressWhenReady(player, "Collect");
            player.Until(() => CountOf(Wood) == wood + 5 * 6, "The wood of five hours");
            player.SeeRewards();

            int metal = CountOf(Metal), gems = CountOf(InventoryExtension.GameCurrencyEnumIdGems);
            player.Press(_bench);
            player.Press("make-Nails");
            player.Until(() => CountOf(Metal) == metal - 10, "Metal in the works");
            player.Press("queue-1");
            player.Press("Finish now");
            player.Until(() => CountOf(InventoryExtension.GameCurrencyEnumIdGems) == gems - 1, "The end of the wait");
            player.Wait(1);
            player.CloseAll();
            int goods = Goods;
            player.Press(_bench);
            player.Until(() => Goods == goods + 1, "The nails");

            player.Press(_board);
            player.Until(() => player.Sees("Hand over"), "The orders");
            long done = Rozaru.Player.Get()!.HomeBase.Cities[0].CityElements.Max(element => element.Totalizer?.Points ?? 0);
            var order = Interface.Current.Pointers.PlaceToPress("Hand over")!.Value;
            player.Host.Input.Touch(0, order, isDown: true);      // the first of a double tap
            player.Wait(0.1f);
            player.Host.Input.Touch(0, order, isDown: false);
            player.Until(() => Rozaru.Player.Get()!.HomeBase.Cities[0].CityElements.Max(element => element.Totalizer?.Points ?? 0) == done + 1,
                "The reward of an order");
            player.Until(() => player.Sees("Waiting for orders"), "The wait for the next order");
            player.Touch(order);
            Assert.False(player.Sees("Finish now"), "Who handed something over is asked for gems at once");
            player.CloseAll();

            player.Press(_pile);
            player.Press("Improve");
            player.Press("Level up");
            player.Until(() => Pile.State == CityElementState.Upgrading, "Work on the pile");
            wood = CountOf(Wood);
        }

        _clock.Wait(hours: 13);
        using (var player = Enter(folder))
        {
            Assert.Equal(wood, CountOf(Wood));
            Assert.Equal(CityElementState.UpgradeReady, Pile.State);

            // Whoever looks elsewhere finds its sign at the edge.
            var town = player.Host.Scenes.FindFirst<Game.Meta.HomeBase>()!;
            var place = town.HomeBaseObjects.First(building => building.Uid == _pileUid).Place;
            town.CameraControl.CenterToObject(new Vector2(place.X > 0 ? -12 : 12, place.Y > 0 ? -9 : 9), true, 1.6f);
            player.Wait(0.5f);
            Assert.Null(Interface.Current.Pointers.PlaceToPress(_pile));
            player.Press("ReadyToOpenSignUI");
            player.Until(() => Pile is { State: CityElementState.Idle, UpgradeLevel: 1 }, "The better pile");
            player.SeeRewards();
            player.Press(_pile);
            player.Until(() => player.Sees("Level 2 of 5"), "Its new level");
        }
    }

    [Fact]
    public void Whoever_lacks_coins_goods_or_room_keeps_everything()
    {
        new Town(_past).Make("Nails");
        _past.Wait(1);
        _past.Login();
        foreach (var held in _past.Inventory.GameCurrencies) held.Count = held.CurrencyEnumId == HoneyCake ? 80 : 0;      // on every shelf
        _past.Inventory.GameCurrencyStorages[0].Cells.Clear();
        using var player = Enter();
        int before = Goods;

        player.Press(_bench);
        player.Until(() => player.Sees("Storage full!"), "No room for nails");
        player.Until(() => player.Sees("In the works"), "The workbench");
        player.Press("make-Nails");
        player.Until(() => player.Sees("Not quite enough"), "An offer of metal");
        player.Press("Buy now");
        player.Until(() => player.Sees("You can't afford that yet."), "No coins for metal");
        player.CloseAll();

        player.Press(_pile);
        player.Press("Improve");
        player.Press("Level up");
        player.Until(() => player.Sees("You can't afford that yet."), "No coins");
        player.CloseAll();

        _backend.Spoil = path =>
            path == "home_base/object/collect"
                ? SpoiltBackend.Reply.Of(new HomeBaseObjectCollectResponse { Error = new() { Error = Error.InvalidItem } }) : null;
        player.Press(_pile);
        PressWhenReady(player, "Collect");
        player.Until(() => Rozaru.Modals.Get()!.GetTopModal(true) is not MineBuildingDetailModal, "The fault");
        player.CloseAll();
        Assert.Equal(before, Goods);
        Assert.True(Pile.Storage.GameCurrencies[0].Count >= 6 * 6);
        Assert.Equal(CityElementState.Idle, Pile.State);
    }
}
