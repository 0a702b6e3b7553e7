using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public sealed partial class ArenaPanel
{
    // Logical units
    private const float FightHeight = 164, OtherHeight = 120, LowFightHeight = 124, LowOtherHeight = 92, ButtonGap = 16;
    private const float BannerHeight = 166, TeamHeight = 330, TeamAboveFoot = 16, ComfortHeight = 900;
    private const float FootBottom = 42, Side = 36, Gap = 14;

    private UiRect? _frame;
    private UiRect _stage = null!, _team = null!, _foot = null!, _others = null!;
    private ArenaModeBanner _banner = null!;
    private ArenaKeysAvaliableInfo _keys = null!;
    private ScalingButton _fightButton = null!, _historyButton = null!, _friendsButton = null!;

    private void BuildLook()
    {
        var frame = BuildPage(LocalizationEntries.UI_ARENA);
        _stage = frame.AddRect("Stage");
        _stage.Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (Color.Parse("#3E8EE0"), 26, false));
        _stage.Object.Add<ClipArea>();
        var rays = Kit.Picture(_stage, "rays", 4);
        rays.Rect.Center(new Vector2(0.5f, 0.4f), Vector2.Zero, rays.Rect.Size);
        (rays.Color, rays.Blend) = (Color.Parse("#5CB4F0"), Blend.Screen);
        _banner = ArenaModeBanner.Create(_stage);
        _banner.Rect.Place(new Vector2(0.5f, 1), new Vector2(0, -16), new Vector2(640, BannerHeight - 16));
        _team = _stage.AddRect("Team");
        TeamInPerson.AddRow(_team, 0);
        _keys = ArenaKeysAvaliableInfo.Create(frame);

        _foot = frame.AddRect("Buttons");
        _fightButton = GameKit.Button(_foot, "go", LocalizationEntries.MENU_FIND_OPPONENT, null, 52);
        _others = ClanScreens.Spread(_foot.AddRect("Others"));
        _historyButton = ClanScreens.FootButton(_others, "neutral", LocalizationEntries.MENU_BATTLES, () => { }, 34);
        _friendsButton = ClanScreens.FootButton(_others, "neutral", LocalizationEntries.MENU_FRIENDLY, () => { }, 34);
        _frame = frame;
        Fit();
    }

    protected override void OnResized() => Fit();

    /// In a low window the buttons are lower and the team is smaller: it stays below the banner. In a high one it is larger.
    private void Fit()
    {
        if (_frame is null) return;
        bool isLow = _frame.Height < ComfortHeight;
        var (fight, other) = isLow ? (LowFightHeight, LowOtherHeight) : (FightHeight, OtherHeight);
        float foot = fight + ButtonGap + other;
        _foot.Bottom(foot, FootBottom, Side);
        _fightButton.Rect.Top(fight, 0, 0);
        _others.Bottom(other, 0, 0);
        foreach (var button in new[] { _historyButton, _friendsButton }) button.Object.Get<LayoutElement>()!.Preferred = new Vector2(0, other);
        _keys.Rect.Bottom(ArenaKeysAvaliableInfo.Height, FootBottom + foot + Gap, Side);
        _stage.Fill(26, FootBottom + foot + ArenaKeysAvaliableInfo.Height + 2 * Gap, 26, 24);
        _team.Center(new Vector2(0.5f, 0), new Vector2(0, isLow ? -TeamAboveFoot : TeamAboveFoot), Vector2.Zero);
        _team.LocalScale = Vector3.One * Math.Clamp((_stage.Height - BannerHeight - _team.AnchoredPosition.Y) / TeamHeight, 0.4f, 1.15f);
    }
}
