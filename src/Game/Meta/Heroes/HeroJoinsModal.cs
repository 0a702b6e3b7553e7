/*
 * Presents a newly won hero on a full screen: first a silhouette, then the coloured figure with
 * confetti, a flash and a cheer. Build lays out the scene once; Setup must follow to fill in the
 * hero's texts and signs and to start the entrance. That sequence is kept in _entrance, because it
 * also decides when a tap or the back button may close the dialog, and it has to be stopped when
 * the dialog goes.
 */
using Engine.Ui;
using Game.Battle;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// Somebody joins: in person, as a shape at first, then in colour and with a jump.
[Dialog("Hero/HeroJoinsModal", FullScreen = true, BackButtonClosesModal = true, UseDefaultFade = false)]
public sealed class HeroJoinsModal : Modal
{
    private const float Floor = 470, Tallest = 470, PanelHeight = 222, SignsAbove = 42;      // logical units
    private const float ShapeTime = 0.9f;                                   // seconds

    private HeroStand _stand = null!;
    private LocalizedTextLabel _title = null!, _about = null!, _elementText = null!, _roleText = null!;
    private Image _element = null!, _role = null!;
    private Confetti _confetti = null!;
    private Sequence? _entrance;

    public static HeroJoinsModal Open() => UIModalService.Open<HeroJoinsModal>();

    protected override void Build()
    {
        var screen = Transform.AddRect("Screen").Fill();
        GameKit.Cover(screen, Color.Parse("#C4553C"));
        var light = Kit.Picture(screen, "glow", 9);
        (light.Color, light.Rect.AnchoredPosition) = (Color.Parse("#F2B24A"), new Vector2(0, 60));
        var rays = Kit.Picture(screen, "rays", 4.6f);
        // The rays turn around the middle of the tallest figure: 470 + 470 / 2 = 705 above the
        // lower edge.
        rays.Rect.Center(new Vector2(0.5f, 0), new Vector2(0, Floor + Tallest / 2), rays.Rect.Size);
        (rays.Color, rays.Blend, rays.Alpha) = (Color.Parse("#FFFBE0"), Blend.Screen, 0.45f);
        // Even speed and endless loops of a full turn leave no visible seam.
        rays.Rect.TurnBy(new Vector3(0, 0, -360), 36).SetEase(Ease.Linear).SetLoops(-1).SetTime(TweenTime.Unscaled);

        _stand = HeroStand.Create(screen, Tallest);
        _stand.Rect.Center(new Vector2(0.5f, 0), new Vector2(0, Floor), Vector2.Zero);
        var (cloth, title) = GameKit.Ribbon(screen, 66, 122);
        cloth.Center(new Vector2(0.5f, 1), new Vector2(0, -116), new Vector2(700, 134));
        (_title = title).Wraps = false;

        var panel = Kit.Frame(screen, "panel").Rect.Bottom(PanelHeight, 190, 12);
        _about = GameKit.Print(panel, 34);
        _about.Rect.Fill(40, 104, 40, 24);
        (_element, _elementText) = AddSign(panel, 130);
        (_role, _roleText) = AddSign(panel, 420);
        _confetti = Confetti.Create(screen);
        // The button calls Close directly, so unlike a tap elsewhere it works during the entrance
        // too.
        GameKit.Button(screen, "reward", LocalizationEntries.MENU_HERO_LOVELY, Close, 56)
            .Rect.Place(new Vector2(0.5f, 0), new Vector2(0, 26), new Vector2(440, 146));
    }

    private static (Image, LocalizedTextLabel) AddSign(UiRect panel, float x)
    {
        var picture = panel.AddRect("Sign").Place(Vector2.Zero, new Vector2(x, SignsAbove), new Vector2(54, 54))
            .Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        var text = GameKit.Print(panel, 30, isSecond: true);
        // The picture is 54 wide, so starting 64 further right leaves a gap of 10.
        text.Rect.Place(Vector2.Zero, new Vector2(x + 64, SignsAbove), new Vector2(250, 54));
        (text.Align, text.Wraps) = (TextAlign.Left, false);
        return (picture, text);
    }

    /// <summary>
    /// Returns the dialog itself, so that the call can be chained to Open.
    /// </summary>
    public HeroJoinsModal Setup(CharacterTypeId hero)
    {
        // Only the type id is set; name and description are both read through this asset.
        var asset = new CharacterAsset { typeId = hero };
        _title.SetLocalizationReference(LocalizationEntries.MENU_HERO_JOINS, asset.LocalizedName.GetLocalizedString());
        _about.SetLocalizationReference(asset.LocalizedDescription);
        // Without a hero record the element and role signs stay as Build left them.
        if (World.GetHeroDef(hero) is { } record)
        {
            _element.Sprite = Kit.Piece(InspectHeroFullScreenModal.SignOf(record.ElementalType));
            _elementText.SetLocalizationReference(LocalizationGlobals.GetLocalizedKey(record.ElementalType));
            _role.Sprite = NewCharacterAssets.Instance?.GetHeroTypeIconSprite(record.RoleType);
            _roleText.SetLocalizationReference(LocalizationGlobals.GetLocalizedKey(record.RoleType));
        }
        _stand.LeaveRoomForTitle(Floor);
        _stand.Show(hero, "", isSilhouette: true);
        // The silhouette stands from the start, colour, confetti and sound come at 0.9 seconds,
        // flash and cheer at 1.05.
        _entrance = Tweens.Sequence().InsertCall(ShapeTime, () =>
        {
            _stand.Show(hero, "", isSilhouette: false);
            _confetti.Rain();
            AudioWrapper.Instance?.PostEvent("play_ui_progress_card_unlock");
        }).InsertCall(ShapeTime + 0.15f, () =>
        {
            _stand.Flash();
            _stand.Cheer();
        });
        // Unscaled time keeps the entrance going when game time is stopped. If it stood still,
        // IsDone would stay false and OnBackPressed would not close the dialog.
        _entrance.SetTime(TweenTime.Unscaled).SetTarget(this);
        return this;
    }

    protected override void Update()
    {
        base.Update();
        // A tap takes the same way as the back button, and so waits for the entrance as well.
        if (CheckTapOnScreen()) OnBackPressed();
    }

    /// Seen before it can be tapped away.
    public override void OnBackPressed()
    {
        // Closes if there is no entrance or it is done; IsClosing keeps a second tap from closing
        // twice.
        if (!IsClosing && _entrance is not { IsDone: false }) Close();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // The button can close the dialog before 1.05 seconds are over. The calls still waiting
        // would then reach for a stand and confetti that are gone.
        _entrance?.Kill();
    }
}
