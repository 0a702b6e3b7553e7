/*
 * Offers a defeated player up to two ways to go on, or to give up. Open shows the modal, and Setup
 * must follow with the offers, as it fills the row and template that Build has made. The caller
 * sets onContinue and onCancel to learn the outcome: an option leads to Revive and its offer's id,
 * while closing leads to OnClosePressed. The countdown is for show, and nothing here acts on it.
 */
using Engine.Ui;
using Game.Backend;
using Game.Battle;
using Game.Floor;
using Game.Ui;
using Proto.GameData.Config;

namespace Game.Client;

/// The battle is lost, unless the player goes on for a price. The seconds that run hurry nobody.
[Dialog("InGame/OutOfLivesModal")]
public sealed class OutOfLivesModal : Modal
{
    private const int MAX_CONTINUE_OPTIONS = 2;
    private const float PictureHeight = 330, OptionHeight = 270, Countdown = 104;      // logical units
    /// <summary>
    /// Up to this many fallen heroes are drawn large.
    /// </summary>
    private const int Few = 3;

    private readonly List<GameoverContinueOption> _continueOptions = [];
    /// <summary>
    /// Lives in the row itself and serves as the first option; the second is a copy of it.
    /// </summary>
    private GameoverContinueOption _continueOptionTemplate = null!;
    private UiRect _continueOptionsRoot = null!;
    private UITimer _fakeTimer = null!;

    public Action? onCancel { get; set; }

    /// Gets the id of the way that the player took.
    public Action<ulong>? onContinue { get; set; }

    public static OutOfLivesModal Open() => UIModalService.Open<OutOfLivesModal>();

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, width: 692);
        frame.Title.SetLocalizationReference(LocalizationEntries.UI_HEROES_ARE_DOWN);
        (frame.Body.Spacing, frame.Body.Padding) = (new Vector2(0, 18), new Vector4(34, 58, 34, 46));
        var picture = frame.AddRoom("Heroes", PictureHeight);
        picture.Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (Palette.NightLight, 26, false));
        var light = Kit.Picture(picture, "glow", 3);
        light.Rect.Center(new Vector2(0.5f, 0.4f), Vector2.Zero, new Vector2(620, 300));
        light.Color = Color.White.WithAlpha(0.4f);
        // The property runs its query at each read, so the list is kept for both uses below.
        var fallen = Fallen;
        // Three heroes are drawn at 1.1, four at 0.76, so that a larger group fits the picture.
        HeroRow.Add(picture, fallen, "Death", new Vector2(24, -60), fallen.Count > Few ? 0.76f : 1.1f, isOver: true);
        _fakeTimer = UITimer.Create(picture, Countdown);
        // Over nobody's face.
        ((UiRect)_fakeTimer.Transform).Center(Vector2.One, -new Vector2(Countdown / 2 + 12, Countdown / 2 + 20), new Vector2(Countdown, Countdown));
        frame.AddText(34).SetLocalizationReference(LocalizationEntries.UI_BRING_THEM_BACK);

        _continueOptionsRoot = frame.AddRoom("Ways", OptionHeight);
        _continueOptionsRoot.Object.Add<Row>(row => (row.Spacing, row.Padding) = (new Vector2(16, 0), new Vector4(10, 0, 10, 0)));
        _continueOptionTemplate = Engine.Assets.LoadNow<Template>("Modals/ContinueOption").Result!.Instantiate<GameoverContinueOption>(_continueOptionsRoot);

        var giveUp = GameKit.Button(frame.AddRoom("Way out", 104), "stop", LocalizationEntries.UI_GIVE_UP, textSize: 36);
        giveUp.Rect.Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(270, 100));
        // Giving up takes the place of the usual close button.
        CloseButton = giveUp;
        // The button stands in the body instead, so the frame's own row of buttons is not needed.
        frame.Buttons.Object.ActiveSelf = false;
    }

    /// <summary>
    /// Heroes without an asset or a figure address come out as null and are dropped by OfType.
    /// Without a scene or a local player the list is empty.
    /// </summary>
    private static List<string> Fallen =>
        [.. (ClientLevelScene.FindCurrentClientScene()?.LocalPlayer?.ControlledCharacters.Characters ?? [])
            .Select(hero => NewCharacterAssets.Instance?.GetCharacterAsset(hero.TypeId, false)?.GetFigureAddress(hero.VisualVariant)).OfType<string>()];

    /// <summary>
    /// Meant for one call per opened modal, since options are added to those already there. Returns
    /// the modal so that calls can be chained.
    /// </summary>
    public OutOfLivesModal Setup(IEnumerable<GameoverContinue> possibleGameOverContinues)
    {
        // Filtering comes before the limit, so an unavailable video takes up no place: of video,
        // gold and gems, the last two are then offered.
        foreach (var offer in possibleGameOverContinues.Where(IsThere).Take(MAX_CONTINUE_OPTIONS))
        {
            // Using the template for the first offer leaves no blank option in the row.
            var option = _continueOptions.Count == 0
                ? _continueOptionTemplate : _continueOptionTemplate.Object.Copy(_continueOptionsRoot).Get<GameoverContinueOption>()!;
            _continueOptions.Add(option);
            option.Setup(offer, Revive);
        }
        // Both balances stay in sight while the player decides.
        CurrencyEnum[] purse = [InventoryExtension.GameCurrencyEnumIdGold, InventoryExtension.GameCurrencyEnumIdGems];
        SetTopBar(true, new TopBarLayoutConfig { LayoutConfig = [new() { Rows = [.. purse.Select(currency =>
            new TopBarLayoutConfig.LayoutEntry { CurrencyId = new() { currentValue = currency } })] }] });
        _fakeTimer.StartCountdown(5, 0.45f, null);
        return this;
    }

    /// Most players have no videos.
    private static bool IsThere(GameoverContinue offer) =>
        offer.RevivePriceType != GameoverContinuePriceType.ReviveTypeAd || Rozaru.Player.Get()?.IsAdPlacementAllowed(offer.AdPlacementId, out _) == true;

    /// <summary>
    /// Goes through Close and not OnClosePressed, which is where onCancel is raised.
    /// </summary>
    private void Revive(GameoverContinue taken)
    {
        // Closed first, so that the handler may open something else without this modal in its way.
        Close();
        onContinue?.Invoke(taken.Header.Id);
    }

    /// Nobody gives up by accident.
    public override void OnBackPressed() { }

    public override void OnClosePressed()
    {
        base.OnClosePressed();
        // Comes after the base has dealt with the press, in the same order as in Revive.
        onCancel?.Invoke();
    }
}
