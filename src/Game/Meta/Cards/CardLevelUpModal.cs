/*
 * Builds a full-screen dialog around one card and takes it through two states, kept in
 * _isLevelUpSequenceDone. Setup has to follow Open, since it fills the card and starts the show,
 * whose callback sets the flag at the end. Taps found in Update and the back button both lead to
 * OnTapOnScreen, which skips the show while the flag is false and closes once it is true.
 */
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// Celebrates a level of a hero or a spell. The first tap shows everything, the next one closes.
[Dialog("Hero/CardLevelUpModal", FullScreen = true, BackButtonClosesModal = true, UseDefaultFade = false)]
public sealed class CardLevelUpModal : Modal
{
    private LevelUpCard _card = null!;
    private LocalizedTextLabel _tapToContinue = null!;
    private CardSetup? _cardModel;
    private bool _isLevelUpSequenceDone;

    public static CardLevelUpModal Open() => UIModalService.Open<CardLevelUpModal>();

    protected override void Build()
    {
        var screen = Transform.AddRect("Screen").Fill();
        GameKit.Cover(screen, Color.Parse("#C2456E"));
        _card = LevelUpCard.Create(screen);
        var (cloth, title) = GameKit.Ribbon(screen, 66, 122, LocalizationEntries.MENU_HERO_LEVEL_UP);
        cloth.Center(new Vector2(0.5f, 1), new Vector2(0, -130), new Vector2(600, 130));
        title.Wraps = false;
        _tapToContinue = GameKit.Text(screen, 38, LocalizationEntries.UI_TAP_TO_CONTINUE);
        _tapToContinue.Rect.Bottom(60, 24);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _tapToContinue.Alpha = 0;
    }

    public CardLevelUpModal Setup(CardSetup cardModel)
    {
        (_isLevelUpSequenceDone, _cardModel) = (false, cardModel);
        _card.Setup(cardModel, CardLayoutOption.ShowMaxLevel(false));
        _card.ShowCard(0.05f, () =>
        {
            // The callback runs later, when the modal may already be gone and its label can no
            // longer be faded.
            if (!this.Exists()) return;
            // The hint takes 0.9 seconds to appear, but the flag is set at once, so a tap in
            // between already closes.
            _tapToContinue.FadeTo(0.47f, 0.5f).SetDelay(0.4f);
            _isLevelUpSequenceDone = true;
        });
        return this;
    }

    protected override void Update()
    {
        base.Update();
        if (CheckTapOnScreen()) OnTapOnScreen();
    }

    public void OnTapOnScreen()
    {
        if (IsClosing) return;
        if (_isLevelUpSequenceDone)
        {
            MainMenuScene.Instance?.AwaitRest();
            Close();
        }
        else _card.SkipToEnd();
        AudioWrapper.Instance?.PostEvent("util_stop_ui_levelup");
    }

    public override void OnBackPressed()
    {
        base.OnBackPressed();
        OnTapOnScreen();
    }
}
