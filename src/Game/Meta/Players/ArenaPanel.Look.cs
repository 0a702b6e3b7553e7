using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public sealed partial class ArenaPanel
{
    private const float FootHeight = 300, BannerHeight = 166, TeamHeight = 330, TeamAboveFoot = 16;      // logical units
    private const float FootBottom = 42, Side = 36, Gap = 14;

    private UiRect? _stage, _team;
    private ArenaModeBanner _banner = null!;
    private ArenaKeysAvaliableInfo _keys = null!;
    private ScalingButton _fightButton = null!, _historyButton = null!, _friendsButton = null!;

    private void BuildLook()
    {
        var frame = BuildPage(LocalizationEntries.UI_ARENA);
        var stage = frame.AddRect("Stage").Fill(26, FootBottom + FootHeight + ArenaKeysAvaliableInfo.Height + 2 * Gap, 26, 24);
        stage.Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (Color.Parse("#3E8EE0"), 26, false));
        stage.Object.Add<ClipArea>();
        var rays = Kit.Picture(stage, "rays", 4);
        rays.Rect.Center(new Vector2(0.5f, 0.4f), Vector2.Zero, rays.Rect.Size);
        (rays.Color, rays.Blend) = (Color.Parse("#5CB4F0"), Blend.Screen);
        _banner = ArenaModeBanner.Create(stage);
        _banner.Rect.Place(new Vector2(0.5f, 1), new Vector2(0, -16), new Vector2(640, BannerHeight - 16));
        var team = stage.AddRect("Team").Center(new Vector2(0.5f, 0), new Vector2(0, TeamAboveFoot), Vector2.Zero);
        BattleEndModal.AddHeroes(team, "Idle", 0);
        (_stage, _team) = (stage, team);
        FitTeam();
        _keys = ArenaKeysAvaliableInfo.Create(frame);
        _keys.Rect.Bottom(ArenaKeysAvaliableInfo.Height, FootBottom + FootHeight + Gap, Side);

        var foot = frame.AddRect("Buttons").Bottom(FootHeight, FootBottom, Side);
        _fightButton = GameKit.Button(foot, "go", LocalizationEntries.MENU_FIND_OPPONENT, null, 52);
        _fightButton.Rect.Top(164, 0, 0);
        var others = ClanScreens.Spread(foot.AddRect("Others").Bottom(120, 0, 0));
        _historyButton = ClanScreens.FootButton(others, "neutral", LocalizationEntries.MENU_BATTLES, () => { }, 34);
        _friendsButton = ClanScreens.FootButton(others, "neutral", LocalizationEntries.MENU_FRIENDLY, () => { }, 34);
    }

    protected override void OnResized() => FitTeam();

    /// In a low window the team is smaller, and stays below the banner. In a high one it is larger.
    private void FitTeam()
    {
        if (_stage is not null && _team is not null)
            _team.LocalScale = Vector3.One * Math.Clamp((_stage.Height - BannerHeight - TeamAboveFoot) / TeamHeight, 0.4f, 1.15f);
    }
}
