using Engine.Ui;
using Game.Ui;
using Game.Floor;

namespace Game.Meta;

public sealed partial class TrophyProgressPanel
{
    private const float RoadWidth = 44;

    private ScrollView _scroll = null!;
    private Column _list = null!;
    private LeaderboardButton _seasonBoard = null!;

    private void BuildLook()
    {
        var frame = BuildPage(LocalizationEntries.MENU_TROPHIES, PlayerNameAndTrophyCountTitleBar.Height + 20);
        var board = GameKit.Round<ScalingButton>(Rect, "medal");
        board.Rect.Center(Vector2.One, new Vector2(-66, -TopBarHeight - 54), board.Rect.Size);
        board.Name = "Season board";
        _seasonBoard = board.Object.Add<LeaderboardButton>();
        _trophyBar = PlayerNameAndTrophyCountTitleBar.Create(Rect);
        _trophyBar.Rect.Top(PlayerNameAndTrophyCountTitleBar.Height, TopBarHeight + 118, 12);

        _scroll = Kit.Scroll(frame.AddRect("Window").Fill(30, 36, 30, 26), 12);
        _list = _scroll.Content!.Object.Get<Column>()!;
        _list.Padding = new Vector4(0, 24, 0, 24);
        _progressBarBg = AddRoad("rail");
        _progressBar = AddRoad("rail-fill");
        _entryPrototype = TrophyProgressEntry.Create(_scroll.Content);
    }

    private UiRect AddRoad(string piece)
    {
        var road = Kit.Picture(_scroll.Content!, piece);
        road.Kind = ImageKind.Sliced;
        road.Object.Add<LayoutElement>(element => element.IsIgnored = true);
        float width = piece == "rail" ? RoadWidth : RoadWidth - 12;
        (road.Rect.AnchorMin, road.Rect.AnchorMax, road.Rect.Pivot) = (Vector2.Zero, piece == "rail" ? new Vector2(0, 1) : Vector2.Zero, new Vector2(0.5f, 0));
        (road.Rect.AnchoredPosition, road.Rect.SizeDelta) =
            (new Vector2(TrophyProgressEntry.RoadX, piece == "rail" ? 8 : 14), new Vector2(width, piece == "rail" ? -16 : 0));
        return road.Rect;
    }
}
