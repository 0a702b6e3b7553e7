using Engine.Ui;

namespace Game.Meta;

public sealed partial class MatchMakingModal
{
    private const float Middle = 0.52f;

    private ScalingButton _cancelButton = null!;
    private LocalizedTextLabel _messageText = null!, _serverText = null!, _titleText = null!, _player1NameText = null!, _player2NameText = null!;
    private PlayerIcon _player1Icon = null!, _player2Icon = null!;
    private UiRect _player1HeroesParent = null!, _player2HeroesParent = null!;
    private Image _player2Spinner = null!;

    protected override void Build()
    {
        var screen = Transform.AddRect("Screen").Fill();
        var (foe, own) = (Half(screen, Middle, 1, "#A83468", "#C85C80"), Half(screen, 0, Middle, "#2F6FD0", "#5CB4F0"));
        var rod = screen.AddRect("Rod");
        (rod.AnchorMin, rod.AnchorMax, rod.SizeDelta) = (new Vector2(0, Middle), new Vector2(1, Middle), new Vector2(40, 20));
        rod.Object.Add<Image>(image => (image.Color, image.TakesHits) = (Palette.Ink, false));
        rod.AddRect("Gold").Fill(0, 5, 0, 5).Object.Add<Image>(image => (image.Color, image.TakesHits) = (Color.Parse("#FFC22E"), false));
        var swords = Kit.Picture(screen, "page-battle", 2);
        swords.Rect.Center(new Vector2(0.5f, Middle), Vector2.Zero, swords.Rect.Size);

        (var cloth, _titleText) = GameKit.Ribbon(screen, 50, 112);
        cloth.Place(new Vector2(0.5f, 1), new Vector2(0, -26), new Vector2(700, 120));
        _titleText.Wraps = false;
        (_player2Icon, _player2NameText, _player2HeroesParent) = Side(foe, 150);
        (_player1Icon, _player1NameText, _player1HeroesParent) = Side(own, 90);
        _player2Spinner = Kit.Picture(foe, "top", 1.4f);
        _player2Spinner.Rect.Center(new Vector2(0.5f, 0.5f), new Vector2(0, -30), _player2Spinner.Rect.Size);
        _messageText = GameKit.Text(screen, 30);
        _messageText.Rect.Bottom(44, 190, 40);
        _serverText = GameKit.Text(screen, 22);
        _serverText.Rect.Bottom(30, 8, 40);
        _cancelButton = GameKit.Button(screen, "stop", LocalizationEntries.UI_CANCEL, null, 46);
        _cancelButton.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, 54), new Vector2(360, 126));
        _cancelButton.Interactable = false;
    }

    private static UiRect Half(UiRect screen, float from, float to, string color, string light)
    {
        var half = screen.AddRect("Side");
        (half.AnchorMin, half.AnchorMax, half.SizeDelta) = (new Vector2(0, from), new Vector2(1, to), Vector2.Zero);
        half.Object.Add<Image>(image => image.Color = Color.Parse(color));
        half.Object.Add<ClipArea>();
        var rays = Kit.Picture(half, "rays", 3.4f);
        (rays.Color, rays.Blend) = (Color.Parse(light), Blend.Screen);
        return half;
    }

    private static (PlayerIcon, LocalizedTextLabel, UiRect) Side(UiRect half, float top)
    {
        var icon = PlayerIcon.Create(half, 150);
        icon.Rect.Place(new Vector2(0, 1), new Vector2(40, -top), new Vector2(150, 150));
        var name = ClanScreens.Written(half, 52, isOnColour: true);
        name.Rect.Place(new Vector2(0, 1), new Vector2(214, -top - 40), new Vector2(510, 70));
        var heroes = half.AddRect("Heroes").Top(140, top + 176, 34);
        heroes.Object.Add<Row>(row => (row.Spacing, row.Alignment) = (new Vector2(12, 0), new Vector2(0.5f, 0.5f)));
        return (icon, name, heroes);
    }
}
