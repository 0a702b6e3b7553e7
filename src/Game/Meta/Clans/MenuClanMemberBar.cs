using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// One member of a clan's list. Tapping it shows who that is.
public sealed class MenuClanMemberBar : Component
{
    private const long Day = 24 * 3600, Inactive = 5 * Day, LongInactive = 14 * Day;      // seconds

    public Color InactivityYellowTextColor { get; set; } = new(0.3843137f, 0.4745098f, 0.5647059f);
    public Color InactivityRedTextColor { get; set; } = Color.White;

    private ScalingButton _button = null!;
    private LocalizedTextLabel _memberNumberText = null!, _nameText = null!, _simpleNameText = null!, _memberRoleText = null!, _lastLoginText = null!,
        _trophyCount = null!;
    private Image _trophyImage = null!, _winsImage = null!, _row = null!;
    private ImageHost _inactivityBox = null!;
    private PlayerIcon _playerIcon = null!;

    public int TrophyCount { get; private set; }
    public int WinCount { get; private set; }
    public ClanMemberRole ClanMemberRole { get; private set; }

    public static MenuClanMemberBar Create(Transform parent)
    {
        var row = Kit.Frame(parent, "row");
        row.SetSize(-1, 92);
        var bar = row.Object.Add<MenuClanMemberBar>();
        bar._row = row;
        bar._memberNumberText = GameKit.Print(row.Transform, 28, isSecond: true);
        bar._memberNumberText.Rect.Place(new Vector2(0, 0.5f), new Vector2(6, 2), new Vector2(48, 60));
        bar._playerIcon = PlayerIcon.Create(row.Transform, 80);
        bar._playerIcon.Rect.Place(new Vector2(0, 0.5f), new Vector2(54, 2), new Vector2(80, 80));
        bar._nameText = ClanScreens.Written(row.Transform, 30);
        bar._nameText.Rect.Place(new Vector2(0, 1), new Vector2(146, -10), new Vector2(270, 40));
        bar._simpleNameText = ClanScreens.Written(row.Transform, 30);
        bar._simpleNameText.Rect.Place(new Vector2(0, 0.5f), new Vector2(60, 2), new Vector2(380, 44));
        bar._memberRoleText = ClanScreens.Written(row.Transform, 24, isSecond: true);
        bar._memberRoleText.Rect.Place(new Vector2(0, 1), new Vector2(146, -48), new Vector2(230, 32));
        var box = row.Transform.AddRect("Away").Place(new Vector2(1, 0.5f), new Vector2(-152, 2), new Vector2(92, 44));
        var ground = box.Object.Add<Image>(image => (image.Kind, image.TakesHits) = (ImageKind.Sliced, false));
        bar._inactivityBox = box.Object.Add<ImageHost>(host => (host.Image, host.Sprites) = (ground, [Kit.Piece("row")!, Kit.Piece("button-stop")!]));
        bar._lastLoginText = GameKit.Print(box, 22);
        bar._lastLoginText.Rect.Fill(6, 2, 6, 2);
        (bar._lastLoginText.Wraps, bar._lastLoginText.SmallestSize) = (false, 18);
        box.Object.ActiveSelf = false;
        bar._trophyCount = GameKit.Print(row.Transform, 30);
        bar._trophyCount.Rect.Place(new Vector2(1, 0.5f), new Vector2(-68, 2), new Vector2(90, 44));
        (bar._trophyCount.Align, bar._trophyCount.Wraps, bar._trophyCount.SmallestSize) = (TextAlign.Right, false, 20);
        (bar._trophyImage, bar._winsImage) = (Sign("trophy"), Sign("page-battle"));
        bar._button = row.Object.Add<ScalingButton>(button => button.DownScale = 0.97f);
        return bar;

        Image Sign(string piece)
        {
            var sign = Kit.Picture(row.Transform, piece);
            sign.KeepsAspect = true;
            sign.Rect.Place(new Vector2(1, 0.5f), new Vector2(-12, 2), new Vector2(48, 48));
            return sign;
        }
    }

    public void Setup(string memberName, ClanShortInfo clanInfo, int trophyOrWinCount, string playerDbKey, ClanMemberRole role,
        ClanMemberRole roleOfLocalPlayer, bool showWins)
    {
        _nameText.SetNonLocalizedText(memberName);
        _trophyCount.SetNumber(trophyOrWinCount);
        (TrophyCount, WinCount, ClanMemberRole) = (trophyOrWinCount, trophyOrWinCount, role);
        (_trophyImage.Object.ActiveSelf, _winsImage.Object.ActiveSelf) = (!showWins, showWins);
        _memberRoleText.SetLocalizationReference(LocalizationGlobals.General(LocalizationGlobals.GetClanRoleLocalizedKey(role)));
        _row.Sprite = Kit.Piece(playerDbKey == ClanScreens.OwnKey ? "row-own" : "row");
        _button.Interactable = true;
        _button.OnClick.RemoveAllListeners();
        _button.OnClick.AddListener(() => InspectPlayerModal.Open().Setup(memberName, playerDbKey, role, clanInfo, roleOfLocalPlayer));
    }

    /// Only a name and wins: last week's.
    public void SetupSimple(string memberName, int wins)
    {
        _nameText.SetNonLocalizedText("");
        _simpleNameText.SetNonLocalizedText(memberName);
        _trophyCount.SetNumber(wins);
        WinCount = wins;
        (_trophyImage.Object.ActiveSelf, _winsImage.Object.ActiveSelf) = (false, true);
        _memberRoleText.SetNonLocalizedText("");
        _button.OnClick.RemoveAllListeners();
        _button.Interactable = _playerIcon.Object.ActiveSelf = _inactivityBox.Object.ActiveSelf = false;
    }

    public void AssignListNumber(int number) => _memberNumberText.SetNumber(number);

    public void SetLastLogin(long time)
    {
        long away = time <= 0 ? 0 : ClanScreens.Player.ServerTimeRaw - time;
        _inactivityBox.Object.ActiveSelf = away >= Inactive;
        if (away < Inactive) return;
        _lastLoginText.SetLocalizationReference(LocalizationEntries.UI_NUMBER_DAYS, away / Day);
        _lastLoginText.Color = away < LongInactive ? InactivityYellowTextColor : InactivityRedTextColor;
        _inactivityBox.SelectSpriteByIndex(away < LongInactive ? 0 : 1, false, false);
    }

    public void SetPlayerIconAndFrame(PlayerIconEnum iconId, PlayerIconFrameEnum frameId) => _playerIcon.Setup(iconId, frameId);
}
