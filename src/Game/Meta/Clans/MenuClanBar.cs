using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// One clan of a list.
public sealed class MenuClanBar : Component
{
    private LocalizedTextLabel _memberCountText = null!, _nameText = null!, _trophyCount = null!;
    private Image _bannerIconImage = null!, _lockIconImage = null!;
    private string _clanDbKey = "";

    public static MenuClanBar Create(Transform parent)
    {
        var row = Kit.Frame(parent, "row");
        row.SetSize(-1, 134);
        var bar = row.Object.Add<MenuClanBar>();
        bar._bannerIconImage = row.Transform.AddRect("Banner").Place(new Vector2(0, 0.5f), new Vector2(16, 2), new Vector2(84, 96))
            .Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        bar._nameText = ClanScreens.Written(row.Transform, 34);
        bar._nameText.Rect.Place(new Vector2(0, 1), new Vector2(120, -16), new Vector2(440, 46));
        bar._memberCountText = ClanScreens.Count(row.Transform, "page-heroes", new Vector2(120, -68), 150);
        bar._trophyCount = ClanScreens.Count(row.Transform, "trophy", new Vector2(276, -68), 190);
        bar._lockIconImage = Kit.Picture(row.Transform, "lock");
        bar._lockIconImage.KeepsAspect = true;
        bar._lockIconImage.Rect.Place(new Vector2(0, 1), new Vector2(470, -68), new Vector2(40, 44));
        var go = Kit.Picture(row.Transform, "round", 0.86f);
        go.Rect.Place(new Vector2(1, 0.5f), new Vector2(-14, 2), go.Rect.Size);
        var arrow = Kit.Picture(go.Transform, "next");
        arrow.Rect.SizeDelta *= 44 / MathF.Max(1, arrow.Rect.Height);
        row.Object.Add<ScalingButton>(button => button.DownScale = 0.97f).OnClick.AddListener(bar.OnButtonPressed);
        return bar;
    }

    public void Setup(string clanName, int memberCount, int trophyCount, string bannerIcon, string clanDbKey, bool showLock)
    {
        int capacity = ClanScreens.Rules.MemberCapacity;
        _nameText.SetNonLocalizedText(clanName);
        _trophyCount.SetNumber(trophyCount);
        _memberCountText.SetNonLocalizedText($"{memberCount}/{capacity}");
        _memberCountText.Color = memberCount < capacity ? Palette.Ink : Color.Parse("#B02A30");
        _lockIconImage.Object.ActiveSelf = showLock;
        _bannerIconImage.Object.ActiveSelf = false;      // the row may have shown another clan
        ClanScreens.ShowBanner(_bannerIconImage, bannerIcon);
        _clanDbKey = clanDbKey;
    }

    public void OnButtonPressed() => InspectClanModal.Open().Setup(_clanDbKey);
}
