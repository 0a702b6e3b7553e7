using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// One number of a hero, with room for what an upgrade adds.
public sealed class HeroStatItem : Component
{
    public Image? Icon { get; set; }
    public Label? ValueText { get; set; }
    public Label? UpgradeValueText { get; set; }
    public RootVfx? UpgradeVfx { get; set; }

    /// What the next level would add.
    public Label? NextText { get; set; }

    /// Where the gain starts from: the tiles find their places only after they are filled.
    public Vector2 GainHome => _home ?? Vector2.Zero;

    private Label? _nameText;
    private Vector2? _home;

    /// A tile of a row, with its sign and its name.
    public static HeroStatItem Create(Transform row, string icon, LocalizedKey caption)
    {
        var place = Kit.Frame(row, "row").Rect;
        place.Object.Add<LayoutElement>(element => (element.Preferred, element.Flexible) = (new Vector2(0, -1), new Vector2(1, 0)));
        var name = GameKit.Print(place, 22, caption, isSecond: true);
        name.Rect.Fill(14, 50, 8, 6);
        (name.Align, name.SmallestSize, name.Wraps) = (TextAlign.Left, 16, false);
        var next = Kit.Print(place, "", 20);
        next.Rect.Place(new Vector2(1, 1), new Vector2(-12, -9), new Vector2(80, 30));
        (next.Align, next.SmallestSize, next.Wraps, next.Color) = (TextAlign.Right, 18, false, Palette.Gain);
        var sign = Kit.Picture(place, icon, 0.5f);
        sign.Rect.Center(new Vector2(0, 0), new Vector2(34, 32), sign.Rect.Size);
        var value = Kit.Print(place, "0", 34);
        value.Rect.Fill(62, 8, 8, 36);
        (value.Align, value.SmallestSize, value.Wraps) = (TextAlign.Left, 22, false);
        var gain = Kit.Text(place, "", 34);
        gain.Rect.Center(new Vector2(0.5f, 1), new Vector2(0, 20), new Vector2(160, 46));
        (gain.Color, gain.Wraps) = (Palette.Healing, false);
        var made = place.Object.Add<HeroStatItem>(item =>
            (item.Icon, item._nameText, item.ValueText, item.UpgradeValueText, item.NextText) = (sign, name, value, gain, next));
        made.ShowNext(0);
        return made;
    }

    public void Setup(float value)
    {
        if (Icon is { } icon) icon.Object.ActiveSelf = true;
        Write(value);
        if (ValueText is { } text) text.Object.ActiveSelf = true;
        if (UpgradeValueText is { } gain)
        {
            // An animation may have left it anywhere.
            gain.Rect.AnchoredPosition = _home ??= gain.Rect.AnchoredPosition;
            gain.Transform.LocalScale = Vector3.One;
            gain.Object.ActiveSelf = false;
        }
        UpgradeVfx?.Stop();
    }

    /// Whole numbers, halves away from zero.
    public void Write(float value) => ValueText?.SetNumber((long)MathF.Round(value, MidpointRounding.AwayFromZero));

    public void ShowNext(int gain)
    {
        if (NextText is not { } next) return;
        next.Text = gain > 0 ? $"+{gain}" : "";
        _nameText?.Rect.Fill(14, 50, gain > 0 ? next.PreferredSize.X + 16 : 8, 6);
    }
}
