/*
 * Builds what the waiting dialog looks like and fills the fields that the rest of the class writes
 * to. Build runs before anything else here: it lays the player's half down first and the
 * opponent's picture and half after it, and lets Side furnish both halves alike, mirrored by
 * `edge`. ShowLeader and Clash come later, as teams and an opponent get known. ShowLeader tells
 * the halves apart by comparing with `_own`, so it has to be given one of the two rects made here.
 */
using Engine.Figures;
using Engine.Ui;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// The opponent's half lies over the player's, behind a slanted rod.
public sealed partial class MatchMakingModal
{
    private const float Above = 645, RodTop = 940;      // logical units: of the opponent's half over the middle of the screen, and its picture's height
    private const float TallestHero = 300, CardsHeight = 178;

    private ScalingButton _cancelButton = null!;
    private LocalizedTextLabel _messageText = null!, _serverText = null!, _titleText = null!, _player1NameText = null!, _player2NameText = null!;
    private PlayerIcon _player1Icon = null!, _player2Icon = null!;
    private UiRect _player1HeroesParent = null!, _player2HeroesParent = null!, _foe = null!, _own = null!, _swords = null!;
    private Image _player2Spinner = null!;

    protected override void Build()
    {
        var screen = Transform.AddRect("Screen").Fill();
        screen.Object.Add<Image>(image => image.Color = Color.Parse("#2F6FD0"));
        screen.Object.Add<ClipArea>();
        var rays = Kit.Picture(screen, "rays", 4.4f);
        rays.Rect.Center(new Vector2(0.4f, 0.32f), Vector2.Zero, rays.Rect.Size);
        (rays.Color, rays.Blend) = (Color.Parse("#5CB4F0"), Blend.Screen);
        // Reaches from 680 below the middle to 20 above it, so it overlaps the other half by 40.
        // It is added before the cover, which therefore lies over it.
        _own = screen.AddRect("Own").Center(new Vector2(0.5f, 0.5f), new Vector2(0, -330), new Vector2(Screen.LogicalWidth, 700));
        var cover = screen.AddRect("Foe's half").Place(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(Screen.LogicalWidth, RodTop));
        // With the pivot at the top edge the position has to be set again: the picture starts 645
        // + 200 = 845 over the middle and, being 940 high, ends 95 below it.
        cover.Pivot = new Vector2(0.5f, 1);
        cover.AnchoredPosition = new Vector2(0, Above + 200);
        cover.Object.Add<Image>(image => (image.TakesHits, image.Sprite) = (false, Engine.Assets.LoadNow<Sprite>("Menu/versus").Result));
        _foe = screen.AddRect("Foe").Center(new Vector2(0.5f, 0.5f), new Vector2(0, 330), new Vector2(Screen.LogicalWidth, 700));

        (_player2Icon, _player2NameText, _player2HeroesParent) = Side(_foe, 172, 0);
        (_player1Icon, _player1NameText, _player1HeroesParent) = Side(_own, 104, 1);
        _player2Spinner = Kit.Picture(_foe, "top", 1.8f);
        _player2Spinner.Rect.Center(new Vector2(0.5f, 0.5f), new Vector2(0, -20), _player2Spinner.Rect.Size);
        var swords = Kit.Picture(screen, "page-battle", 2.3f);
        _swords = swords.Rect;
        _swords.Center(new Vector2(0.5f, 0.5f), new Vector2(0, 28), _swords.Size);

        (var cloth, _titleText) = GameKit.Ribbon(screen, 50, 112);
        cloth.Place(new Vector2(0.5f, 1), new Vector2(0, -26), new Vector2(640, 120));
        _titleText.Wraps = false;
        _messageText = GameKit.Text(screen, 30);
        _messageText.Rect.Bottom(44, 168, 40);
        _serverText = GameKit.Text(screen, 22);
        _serverText.Rect.Bottom(30, 8, 40);
        _cancelButton = GameKit.Button(screen, "neutral", LocalizationEntries.UI_CANCEL, null, 46);
        _cancelButton.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, 36), new Vector2(360, 122));
        // Stays off until CancelCallback gets a value, as there is nobody to tell before.
        _cancelButton.Interactable = false;
    }

    /// `edge` is 0 for who is written on the left, and 1 on the right.
    private static (PlayerIcon, LocalizedTextLabel, UiRect) Side(UiRect half, float top, float edge)
    {
        // Turns offsets towards the middle: 34 becomes +34 from the left edge and -34 from the
        // right one.
        float inward = edge == 0 ? 1 : -1;
        var icon = PlayerIcon.Create(half, 96);
        icon.Rect.Place(new Vector2(edge, 1), new Vector2(inward * 34, -top), new Vector2(96, 96));
        var name = ClanScreens.Written(half, 50, isOnColour: true);
        name.Rect.Place(new Vector2(edge, 1), new Vector2(inward * 144, -top - 16), new Vector2(310, 64));      // beside the leader
        name.Align = edge == 0 ? TextAlign.Left : TextAlign.Right;
        // Cards start below icon and name: at 172 + 200 = 372 for the opponent, at 104 + 246 = 350
        // for the player.
        var heroes = half.AddRect("Heroes").Top(CardsHeight, top + (edge == 0 ? 200 : 246), 34);
        heroes.Object.Add<Row>(row => (row.Spacing, row.Alignment) = (new Vector2(14, 0), new Vector2(edge == 0 ? 0 : 1, 0.5f)));
        return (icon, name, heroes);
    }

    /// The first of the team stands behind the cards, on the side where nothing is written.
    private void ShowLeader(UiRect half, CharacterTypeId hero)
    {
        // The player's own figure comes from HeroStand, the opponent's from the character assets.
        // Where no address is found, no stand is added and the cards remain alone.
        bool isOwn = half == _own;
        if ((isOwn
            ? HeroStand.FigureOf(hero)
            : NewCharacterAssets.Instance?.GetCharacterAsset(hero, false)?.GetFigureAddress("")) is not { } address)
            return;
        // A point without size, hung from the half's top edge. The player's name is on the right,
        // so the leader is at 0.24 of the width; the opponent's is at 0.76.
        var stand = half.AddRect("Leader").Center(new Vector2(isOwn ? 0.24f : 0.76f, 1), new Vector2(0, isOwn ? -430 : -480), Vector2.Zero);
        stand.SiblingIndex = 0;      // names and cards lie before it
        stand.LocalRotation = Quaternion.Euler(-8, 0, 0) * Quaternion.Euler(0, isOwn ? 160 : 200, 0);
        stand.Object.Add<FigureView>(view =>
        {
            (view.Address, view.HasShadow) = (address, false);
            // The height is known only once the figure is loaded, so scaling waits for it. A
            // figure 2 high gets 300 / 2 = 150, and so all leaders end up equally tall.
            view.Loaded += shown => shown.Transform.LocalScale = Vector3.One * (TallestHero / shown.Figure!.Height);
        });
    }

    private void Clash()
    {
        // Unscaled time keeps the swords moving when the game's time is slowed or stopped.
        _swords.PunchScale(new Vector3(0.5f, 0.5f, 0.5f), 0.3f, 8).SetTime(TweenTime.Unscaled);
        AudioWrapper.Instance?.PostEvent("play_ui_reward_coin");
    }
}
