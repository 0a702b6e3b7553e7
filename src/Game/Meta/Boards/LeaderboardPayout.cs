using Engine.Ui;
using Proto.GameData.Leaderboard;

namespace Game.Meta;

/// The rewards of a place, or of many.
public sealed class LeaderboardPayout : Component
{
    private const int CardsInRow = 4;

    private ProductContentArea _productContentArea = null!;
    private SceneObject _goldOutline = null!;
    private RankMedal _rankImage = null!;
    private Label _rankText = null!;
    private LayoutElement _size = null!;

    public static LeaderboardPayout Create(Transform parent) =>
        SceneObject.Build("Payout", parent, made => made.Add<LeaderboardPayout>().BuildLook(), isRect: true).Get<LeaderboardPayout>()!;

    private void BuildLook()
    {
        _size = Object.Add<LayoutElement>();
        var outline = Transform.AddRect("Own place").Fill();
        outline.Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (Palette.Critical, 28, false));
        _goldOutline = outline.Object;
        var row = Kit.Frame(Transform, "row").Rect.Fill(6, 6, 6, 6);
        _rankImage = RankMedal.Create(row, new Vector2(64, 4), 92);
        _rankText = Kit.Print(row, "", 30);
        _rankText.Rect.Place(new Vector2(0, 0.5f), new Vector2(4, 3), new Vector2(122, 60));
        _rankText.SmallestSize = 18;
        _productContentArea = ProductContentArea.CreateGrid(row.AddRect("Rewards").Fill(128, 0, 8, 22), CardsInRow, new Vector2(104, 130), new Vector2(4, -10));
    }

    public void Setup(Reward rankPayout, long playerRank)
    {
        long place = playerRank + 1;
        var (min, max) = (rankPayout.MinRank, rankPayout.MaxRank);
        _rankText.Text = _rankImage.Show(min == max ? min : 0) ? "" : min == max ? $"{min}" : max == 0 ? $"{min}+" : $"{min} - {max}";
        _goldOutline.ActiveSelf = place >= min && (place <= max || max == 0) && place > 0;
        int cards = _productContentArea.Fill(rankPayout.Reward_, CardCollection.CardSettingsWithToast);
        _size.Preferred = new Vector2(-1, ((cards + CardsInRow - 1) / CardsInRow - 1) * 120 + 185);
    }
}
