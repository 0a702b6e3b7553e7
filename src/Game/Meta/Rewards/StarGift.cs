/*
 * Builds a small card for the things that one star gives and switches it between four looks.
 * Create makes the card models and the object, Build fits a loot card to the wanted size, and
 * ListThings replaces its picture with a list when there are several things. Callers then choose
 * the look with Show, or with Win for a star that lands, since Build creates both lock and tick
 * without deciding between them.
 */
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Proto;

namespace Game.Meta;

/// What a star brings, on one card.
internal sealed class StarGift : Component
{
    /// In colour: to be had. In colour with a tick: just won. Grey with a tick: had before. Grey with a lock: missed this time.
    public enum State { Open, Won, Had, Missed }

    private const float CardHeight = 205;      // of the card's own pieces, in logical units

    private static readonly Material Grey = new("Grey");

    private readonly List<CardSetup> _things = [];
    private CardBasic _card = null!;
    private Image _lock = null!, _check = null!;

    public State Shown { get; private set; }

    /// The currencies among the things, which fly to their counters.
    public IEnumerable<CardSetup> Currencies => _things.Where(thing => thing.CardType == CardType.GameCurrency);

    /// None where the star brings nothing.
    public static StarGift? Create(Transform parent, int star, Prize? prize, Vector2 size)
    {
        var things = new List<CardSetup>();
        CardUtils.GenerateCardsFromPrize(prize, null, things);
        // Leaves before anything is added to the parent, so callers must expect null.
        if (things.Count == 0) return null;
        var place = parent.AddRect($"Gift {star + 1}");
        place.SizeDelta = size;
        var gift = place.Object.Add<StarGift>();
        gift._things.AddRange(things);
        // Stars count from 0 here: star 0 becomes "Gift 1" and gets the rarity with the number 1
        // as its frame.
        gift.Build((Rarity)(star + 1), size);
        return gift;
    }

    private void Build(Rarity frame, Vector2 size)
    {
        // Only currencies take the star's frame; other things keep their own. This comes before
        // card.Setup, which is handed the first of these models.
        foreach (var thing in _things)
            if (thing.CardType == CardType.GameCurrency) thing.FrameRarity = frame;
        var card = _card = Engine.Assets.LoadNow<Template>("Cards/LootCard").Result!.Instantiate<CardBasic>(Transform);
        card.Rect.Fill();
        var body = (UiRect)card.Transform.Find("Card")!;
        // The body keeps its own units and is scaled as a whole. For a size of 120 by 164 the
        // scale is 0.8 and the body measures 150 by 205, which shows as 120 by 164.
        float scale = size.Y / CardHeight;
        (body.SizeDelta, body.LocalScale) = (size / scale, new Vector3(scale, scale, 1));
        // The rims take the real size and the inverse scale, so the two scales cancel out: 0.8
        // times 1.25 is 1.
        foreach (string rim in (string[])["Frame", "Portrait/Rim"])      // as strong as those of large cards
            (((UiRect)body.Find(rim)!).Center(new Vector2(0.5f, 0.5f), Vector2.Zero, size)).LocalScale = new Vector3(1 / scale, 1 / scale, 1);
        card.Setup(_things[0], CardLayoutOption.ShowCardName(false),
            CardLayoutOption.AmountFormatType(_things[0].CardType == CardType.GameCurrency ? CardSetup.FormatType.Plain : CardSetup.FormatType.Unspecified));
        if (_things.Count > 1) ListThings(body);

        _lock = Kit.Picture(Transform, "lock");
        Put(_lock, 0.36f, new Vector2(0.97f, 0.09f));
        _check = Kit.Picture(Transform, "check");
        Put(_check, 0.38f, new Vector2(0.9f, 0.14f));

        // Sizes a sign by a share of the gift's height and keeps its proportions. At a height of
        // 200, a share of 0.36 makes a 96 high picture 72 high. Max keeps a picture without height
        // from dividing by zero.
        void Put(Image sign, float height, Vector2 at) =>
            sign.Rect.Center(at, Vector2.Zero, sign.Rect.Size * (size.Y * height / MathF.Max(1, sign.Rect.Height)));
    }

    /// Several things share the card, each with its amount beside it.
    private void ListThings(UiRect body)
    {
        // Setup has filled these pieces with the first thing alone. They are switched off because
        // the list shows that thing along with the others.
        body.Find("Place")!.Object.ActiveSelf = body.Find("Portrait")!.Object.ActiveSelf = body.Find("Amount")!.Object.ActiveSelf = false;
        var list = body.AddRect("Things").Fill(12, 30, 12, 22);
        list.Object.Add<Column>(column => column.Alignment = new Vector2(0.5f, 0.5f));
        // The insets of 30 and 22 leave 153 of the body's 205. Two things get lines of 72, three
        // about 51 and four 38, so the lines together stay within that space.
        float height = MathF.Min(72, 152f / _things.Count);
        foreach (var thing in _things)
        {
            var line = list.AddRect("Thing");
            line.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, height));
            line.Object.Add<Row>(row => (row.Spacing, row.Alignment) = (new Vector2(6, 0), new Vector2(0.5f, 0.5f)));
            var picture = line.AddRect("Picture");
            picture.Object.Add<Image>(image => (image.Sprite, image.KeepsAspect, image.TakesHits) = (PictureOf(thing), true, false));
            picture.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(height * 0.84f, height * 0.84f));
            var amount = Kit.Text(line, $"{thing.Amount}", height * 0.54f);
            amount.Wraps = false;
        }
    }

    /// <summary>
    /// A sprite that is already at hand wins over loading one by its address. With neither, the
    /// picture has no sprite.
    /// </summary>
    private static Sprite? PictureOf(CardSetup thing) =>
        thing.IconAsSprite ?? (thing.IconAsAddress is { } address ? Shell.Instance?.LoadSpriteBlocking(address) : null);

    public void Show(State state)
    {
        Shown = state;
        bool isGrey = state is State.Had or State.Missed;
        // Inactive images are included so that none has the wrong material when it is switched on
        // later; null brings the colours back. Lock and tick are siblings of the card and not its
        // children, so they stay in colour.
        foreach (var image in _card.Object.GetAllInChildren<Image>(inactiveToo: true)) image.Material = isGrey ? Grey : null;
        (_lock.Object.ActiveSelf, _check.Object.ActiveSelf) = (state == State.Missed, state is State.Won or State.Had);
    }

    /// The star has landed.
    public void Win()
    {
        Show(State.Won);
        // Show comes first because it switches the tick on. Unscaled time lets the punch play even
        // while the game's time stands still.
        _check.Transform.PunchScale(new Vector3(0.8f, 0.8f, 0.8f), 0.2f, 10).SetTime(TweenTime.Unscaled);
    }
}
