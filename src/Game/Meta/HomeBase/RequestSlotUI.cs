/*
 * Shows one request of a board as a sheet with two faces that lie over each other. The ready face
 * has the wisher and his words, the goods wanted, the payment, and buttons to fulfil or replace
 * the request; the waiting face has a clock that a tap can hurry. Create builds both faces and
 * wires the buttons to the caller's actions. UpdateProgress picks the face and fills it, Update
 * runs the clock, and NeedRefresh tells the owner that the wait is about over.
 */
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto.Player.PlayerHomeBase;

namespace Game.Meta;

/// One wish: whose it is, what is wanted, what it brings, and a way to be rid of it. Until the next one comes, a clock.
public sealed class RequestSlotUI : Component
{
    public const float Height = 304;

    private const float CardScale = 0.86f, Words = 74;      // what its owner says takes so much from the top

    /// Everybody who lives in the town has something to say.
    private static readonly string[] Wishers = ["odo", "hulda", "gesa", "rolf", "minna", "tilda", "ambrose", "ilka", "bodo", "nix"];

    private HomeBaseBuilding _homeBaseObject = null!;
    private UiRect _readyToFullfillRoot = null!, _waiting = null!;
    private ProductContentArea _inputs = null!;
    private LocalizedTextLabel _outputResourcesText = null!, _time = null!, _words = null!;
    private AsyncImageLoader _face = null!;
    private CurrencyPaymentButton _fulfillButton = null!;
    private CityElement.Types.RequestProgress? _progress;
    private Action? _refresh;
    private ScalingButton _hurry = null!;

    /// <summary>
    /// A request that can be fulfilled doesn't ask for a refresh, even if it still carries a timer.
    /// </summary>
    public bool NeedRefresh => _progress is { CanFulfill: false, Timer: not null } && HomeBaseTimers.SecondsLeft(_progress.Timer) < 1;

    /// <summary>
    /// Neither face has data yet, and both are active until the first UpdateProgress, which
    /// therefore has to follow.
    /// </summary>
    public static RequestSlotUI Create(Transform parent, HomeBaseBuilding building, Action<CurrencyPaymentButton> fulfill, Action refill)
    {
        var paper = Kit.Frame(parent, "row");
        paper.TakesHits = true;
        return paper.Object.Add<RequestSlotUI>(slot =>
        {
            slot._homeBaseObject = building;
            var ready = slot._readyToFullfillRoot = paper.Transform.AddRect("Ready").Fill();
            // Everything but the wisher's own line is pushed down by Words: this starts 8 + 74 =
            // 82 below the top, just under the face, which ends at 80.
            var wanted = ready.AddRect("Wanted").Place(new Vector2(0, 1), new Vector2(12, -8 - Words), new Vector2(190, 140));
            wanted.LocalScale = new Vector3(CardScale, CardScale, 1);
            slot._inputs = ProductContentArea.Create(wanted);
            slot._outputResourcesText = GameKit.Print(ready, 28);
            slot._outputResourcesText.Rect.Place(Vector2.One, new Vector2(-8, -84 - Words), new Vector2(150, 44));
            slot._outputResourcesText.Wraps = false;
            var refresh = GameKit.Round<UIGenericButton>(ready, "auto", refill);
            refresh.Object.Name = "refill";
            refresh.Rect.Center(Vector2.One, new Vector2(-56, -46 - Words), refresh.Rect.Size);
            refresh.Transform.LocalScale = new Vector3(0.74f, 0.74f, 1);
            var face = ready.AddRect("Face").Place(new Vector2(0, 1), new Vector2(10, -8), new Vector2(72, 72)).Object;
            face.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
            slot._face = face.Add<AsyncImageLoader>();
            slot._words = GameKit.Print(ready, 22, isSecond: true);
            // The face takes up the left side as far as 10 + 72 = 82, so the words begin at 88.
            slot._words.Rect.Top(70, 8, 12).OffsetMin = new Vector2(88, slot._words.Rect.OffsetMin.Y);
            (slot._words.Align, slot._words.SmallestSize) = (TextAlign.Left, 20);
            var button = slot._fulfillButton = CurrencyPaymentButton.Create(ready, "go", 34);
            button.Rect.Bottom(92, 12, 12);
            button.ButtonText.SetLocalizationReference(LocalizationEntries.UI_FULFILL);
            button.OnPurchase = fulfill;

            var waiting = slot._waiting = paper.Transform.AddRect("Waiting").Fill();
            waiting.Object.Add<HitArea>();
            slot._hurry = waiting.Object.Add<ScalingButton>(made => (made.ScaledRoot, made.DownScale) = (waiting.Object, 0.94f));
            slot._hurry.OnClick.AddListener(slot.OnClick);
            var clock = Kit.Picture(waiting, "clock");
            clock.KeepsAspect = true;
            clock.Rect.Center(new Vector2(0.5f, 0.68f), Vector2.Zero, new Vector2(84, 84));
            slot._time = GameKit.Print(waiting, 30);
            slot._time.Rect.Bottom(44, 98);
            GameKit.Print(waiting, 24, LocalizationEntries.UI_REFRESH_IN_PROGRESS, isSecond: true).Rect.Bottom(44, 44, 8);
        });
    }

    /// <summary>
    /// There are three outcomes: a request that can be fulfilled shows the ready face, one that
    /// can't but has a timer shows the clock, and null or one without a timer hides both. The
    /// refresh action is kept for the tap on the clock.
    /// </summary>
    public void UpdateProgress(CityElement.Types.RequestProgress? progress, Action refresh)
    {
        (_progress, _refresh) = (progress, refresh);
        bool canFulfill = progress?.CanFulfill == true;
        _hurry.Price = canFulfill ? null : "Time";      // it leads to one that falls with each minute
        (_readyToFullfillRoot.Object.ActiveSelf, _waiting.Object.ActiveSelf) = (canFulfill, progress is { CanFulfill: false, Timer: not null });
        // The ready face is hidden by now, so its old contents may stay until the next request
        // fills them.
        if (!canFulfill) return;
        _outputResourcesText.SetNonLocalizedText(Rozaru.Currency.Get()!.GameCurrencyCostString(progress!.OutputResources, false, false));
        _inputs.Fill(progress.InputResources, HomeBaseCards.WithAfford);
        ShowWisher(progress);
        _fulfillButton.Setup(progress.InputResources, false);
        // The goods stand on the cards already, with what one can afford, so the button needs no
        // cost. It is hidden after Setup, which is given that cost.
        _fulfillButton.HideCost();
    }

    /// The same wish is the same person's, whenever one looks. Each place has people of its own, so that nobody wishes twice.
    private void ShowWisher(CityElement.Types.RequestProgress wish)
    {
        const int Places = 4;
        // Each place owns every fourth name, starting with its own number. Ten names give places 0
        // and 1 three people each, and places 2 and 3 two each: (10 - 2 + 3) / 4 = 2. There have
        // to be at least four names, or the last place has 0 people and the remainder below
        // divides by zero.
        int place = Transform.SiblingIndex % Places, people = (Wishers.Length - place + Places - 1) / Places;
        // The sum of all counts serves as a fixed number for the request, so drawing it again
        // finds the same person without anything being stored.
        int goods = wish.InputResources.GameCurrencies.Concat(wish.OutputResources.GameCurrencies).Sum(stack => stack.Count);
        // With 7 goods at place 1, 7 % 3 = 1 and 1 + 1 * 4 = 5, which is tilda. The remainder is
        // taken before the multiplication, as both operators rank the same and go from left to
        // right.
        string wisher = Wishers[place + goods % people * Places];
        // The name is part of the address, so a new entry in Wishers needs a picture under the
        // same name, and a text from WishOf.
        _face.LoadSpriteFromAddress($"figures/cast/{wisher}[head]", false);
        _words.SetLocalizationReference(HomeBaseTexts.WishOf(wisher));
    }

    protected override void Update()
    {
        if (_progress is { CanFulfill: false, Timer: { } timer })
            _time.SetLocalizationReference(LocalizationGlobals.ToLocalizedTimeFormat(HomeBaseTimers.SecondsLeft(timer), out var parts), parts);
    }

    private void OnClick()
    {
        // The same condition that shows the clock, checked again because the progress may have
        // changed since.
        if (_progress is { CanFulfill: false, Timer: not null })
            ClockTimer.SpeedUp(_progress.Timer, _homeBaseObject.DescribeWait(LocalizationEntries.UI_REFRESH_IN_PROGRESS), _refresh);
    }
}
