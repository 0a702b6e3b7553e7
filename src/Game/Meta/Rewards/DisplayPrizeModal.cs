/*
 * Presents prizes as a grid of cards on a panel with light, camera shakes and confetti. Build lays
 * out the screen, then one of the two Setup overloads makes the cards and starts the show: a
 * single prize reveals its cards together after a glow, a list reveals them one by one. Both fill
 * _cards and _showSeq, which tapping, skipping, closing and destroying work on. Setup has to
 * follow Open, because it uses the widgets that Build creates.
 */
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// Shows what is in a prize, card by card. The first tap shows all, the next one closes.
[Dialog("Reward/DisplayPrizeModal", BackButtonClosesModal = true)]
public sealed class DisplayPrizeModal : Modal
{
    public static readonly float SmallPanelHeight = 600, LargePanelHeight = 720;

    private const float SparkleTurn = 12;      // degrees a second
    private const int TwoRows = 8;             // cards

    [Authored] private Image _sparkleImage = null!, _collectingEnergyVfx = null!;
    [Authored] private Confetti _confettiRainVfx = null!;
    [Authored] private UiRect _panelRectTransform = null!, _prizeContentsRoot = null!;
    [Authored] private Template? _rewardCardTemplate;
    [Authored] private CardSpriteSettings? _cardSettings;
    [Authored] private CurrencyPaymentButton? _currencyPriceButton;

    private readonly List<SmallRewardCard> _cards = [];
    private Sequence? _showSeq;

    public CurrencyPaymentButton? CurrencyPriceButton => _currencyPriceButton;

    public static DisplayPrizeModal Open() => UIModalService.Open<DisplayPrizeModal>();
    public static DisplayPrizeModal Open(Prize prize) => Open().Setup(prize);

    protected override void Build()
    {
        var screen = Transform.AddRect("Screen").Fill();
        _panelRectTransform = screen.AddRect("Panel").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(768, SmallPanelHeight));
        _sparkleImage = Kit.Picture(_panelRectTransform, "rays", 1.7f);
        (_sparkleImage.Color, _sparkleImage.Blend) = (Palette.Critical, Blend.Screen);
        _collectingEnergyVfx = AddLight(_panelRectTransform, 4);
        var (cloth, title) = GameKit.Ribbon(_panelRectTransform, 56, 112, LocalizationEntries.UI_REWARD);
        cloth.Center(new Vector2(0.5f, 1), new Vector2(0, -40), new Vector2(560, 116));
        title.Wraps = false;
        var hint = Kit.Picture(_panelRectTransform, "pill");
        hint.Kind = ImageKind.Sliced;
        hint.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, -50), new Vector2(360, 64));
        GameKit.Text(hint.Transform, 32, LocalizationEntries.UI_TAP_TO_CONTINUE).Wraps = false;
        _prizeContentsRoot = _panelRectTransform.AddRect("Cards").Fill(40, 60, 40, 120);
        _prizeContentsRoot.Object.Add<Grid>(grid =>
            (grid.Cell, grid.Spacing, grid.Alignment, grid.CentersLastRow) = (new Vector2(160, 204), new Vector2(16, 66), new Vector2(0.5f, 0.5f), true));
        _confettiRainVfx = Confetti.Create(screen);
    }

    /// <summary>
    /// The light starts at scale zero, so it stays unseen until the caller's tween grows it.
    /// </summary>
    private static Image AddLight(Transform parent, float size)
    {
        var light = Kit.Picture(parent, "glow", size);
        (light.Color, light.Blend) = (Color.White, Blend.Screen);
        light.Transform.LocalScale = Vector3.Zero;
        return light;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Hidden until the sequence of the single-prize Setup, or SkipToEnd, scales it up.
        _sparkleImage.Transform.LocalScale = Vector3.Zero;
    }

    /// <summary>
    /// Turns a prize into card models and those into views under the grid. The template is loaded
    /// at the first call if none was authored, and kept for later prizes.
    /// </summary>
    private List<SmallRewardCard> MakeCards(Prize prize)
    {
        _rewardCardTemplate ??= Engine.Assets.LoadNow<Template>("Cards/SmallRewardCard").Result;
        var (models, views) = (new List<CardSetup>(), new List<SmallRewardCard>());
        CardUtils.GenerateCardsFromPrize(prize, _cardSettings, models);
        CardUtils.GenerateCardViews(models, CardUtils.DefaultCardSettings, () => _rewardCardTemplate!.Instantiate<SmallRewardCard>(_prizeContentsRoot), views);
        return views;
    }

    public DisplayPrizeModal Setup(Prize prize)
    {
        _cards.AddRange(MakeCards(prize));
        // Three cards leave the panel at 600, four make it 720.
        _panelRectTransform.SizeDelta = _panelRectTransform.SizeDelta.WithY(_cards.Count < 4 ? SmallPanelHeight : LargePanelHeight);
        // The glow grows until 1.05 s and ends in a shake, the cards begin to pop at 1.15 s, and
        // from 1.2 to 1.5 s the rays grow while the glow fades.
        _showSeq = Tweens.Sequence().Insert(0, _collectingEnergyVfx.Transform.ScaleTo(1, 1.05f)).InsertCall(1.05f, CameraShake)
            .Insert(1.2f, _sparkleImage.Transform.ScaleTo(1, 0.3f)).Insert(1.2f, _collectingEnergyVfx.FadeTo(0, 0.3f));
        Arrange();
        if (_cards.Count == 1) _cards[0].Transform.LocalScale = Vector3.One * 1.4f;
        foreach (var card in _cards) card.ShowCard(1.15f);
        return this;
    }

    public DisplayPrizeModal Setup(List<Prize> prizes)
    {
        _showSeq = Tweens.Sequence();
        float after = 0;
        // Cards come 0.3 s apart, at 0.25, 0.55 and 0.85 s, each with a flash as it begins and a
        // shake 0.1 s later. The prizes run together into one row of times, with no pause between
        // them.
        foreach (var card in prizes.SelectMany(MakeCards))
        {
            float at = after + 0.25f;
            card.ShowCard(at);
            _showSeq.InsertCall(at + 0.1f, CameraShake).InsertCall(at, () => Hit(card));
            after += 0.3f;
            _cards.Add(card);
        }
        Arrange();
        // About halfway through the show: three cards leave after at 0.9, so the confetti starts
        // at 0.7 s.
        _showSeq.InsertCall(0.5f * after + 0.25f, _confettiRainVfx.Rain);
        return this;
    }

    /// Four in a row, or five smaller ones.
    private void Arrange()
    {
        // Four cells of 160 with gaps of 16 take 688, just what the insets of 40 leave of the
        // panel's 768. Insets of -70 widen the area to 908, which holds five cells (864) but not
        // six, and the scale of 0.76 brings it back to about 690. So 5 cards stay in one row, 6 to
        // 8 make two rows of up to four, and from 9 on there are five in a row.
        bool isTight = _cards.Count is 5 or > TwoRows;
        _prizeContentsRoot.LocalScale = Vector3.One * (isTight ? 0.76f : 1);
        _prizeContentsRoot.Fill(isTight ? -70 : 40, 60, isTight ? -70 : 40, 120);
    }

    /// A flash where it lands.
    private void Hit(SmallRewardCard card)
    {
        var light = AddLight(_panelRectTransform, 1.6f);
        // Read when the flash fires and not when Setup schedules it, because Arrange changes the
        // grid after the cards are scheduled.
        light.Transform.Position = card.Transform.Position;
        light.Transform.ScaleTo(1, 0.15f);
        // Growing and fading start together. The object goes at the end of the fade, which is the
        // longer of the two.
        light.FadeTo(0, 0.4f).OnEnd(light.Object.Destroy);
    }

    protected override void Update()
    {
        base.Update();
        // Unscaled time keeps the rays turning while the game's time is slowed or stopped. A full
        // turn takes 30 seconds.
        _sparkleImage.Transform.LocalRotation *= Quaternion.Euler(0, 0, SparkleTurn * Clock.UnscaledDelta);
        if (CheckTapOnScreen()) OnTapOnScreen();
    }

    public override void OnBackPressed()
    {
        base.OnBackPressed();
        OnTapOnScreen();
    }

    /// <summary>
    /// Back presses come here too, after the base class has handled them, so a modal that is
    /// closing already ignores the call. With no cards there is nothing to skip and the modal
    /// closes at once.
    /// </summary>
    public void OnTapOnScreen()
    {
        if (IsClosing) return;
        if (_cards.Count == 0 || _cards[0].IsCardVisible) Close();
        else SkipToEnd();
    }

    public void SkipToEnd()
    {
        // Killed and not completed, so that shakes, flashes and confetti still to come do not go
        // off together. The end state of rays and glow is then set by hand, and each card finishes
        // its own sequence.
        _showSeq?.Kill();
        _sparkleImage.Transform.LocalScale = Vector3.One;
        _collectingEnergyVfx.Alpha = 0;
        foreach (var card in _cards) card.SkipToEnd();
    }

    public override void OnClosing()
    {
        base.OnClosing();
        MainMenuScene.Instance?.AwaitRest();
        foreach (var card in _cards) card.HideCard(true);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // The sequence holds callbacks into this modal and its cards, which must not run once they
        // are gone.
        _showSeq?.Kill();
    }
}
