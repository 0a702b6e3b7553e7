/*
 * Gives offer views their common steps, which come in two kinds. Some fill an existing place from
 * data and leave it alone when the view lacks it or the data cannot be read. The others build
 * boards and label rows in code and return the labels, which the caller must keep and fill, as
 * nothing here remembers them.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto.Ui;

namespace Game.Meta;

/// Steps that several kinds of offers share.
public abstract partial class ProductUiTemplateControllerBase
{
    /// Without an address a view keeps its own picture.
    private protected void LoadBackground(AsyncImageLoader? background, string address, ImageModConfig? look, bool isAlwaysModified)
    {
        if (background is null) return;
        string? found = address.Length > 0 ? GetSpriteAddress(address) : null;
        // An empty or unresolved address starts no load, so the present picture stays and
        // isAlwaysModified alone decides whether its alpha is raised.
        if (found is not null) background.LoadSpriteFromAddress(found, true);
        else if (isAlwaysModified) background.SetFullAlpha();
        if (address.Length > 0 || isAlwaysModified) ApplyMaterialConfig(background.Image, look);
    }

    private protected void ColourPackCount(string colour)
    {
        // A colour that cannot be parsed keeps the label's present one.
        if (_packCount is { } count && Color.TryParse(colour, out var parsed)) count.Color = parsed;
    }

    private protected string CountText(ulong currency)
    {
        // Without chest contents both bounds are 0 and the text ends in 0. Bounds 5 and 8 read
        // "5-8"; equal bounds of 5 read a small x, then 5.
        var (min, max) = InlineContents is { } contents ? RewardTools.CountCurrency(contents, currency) : (0, 0);
        return min < max ? $"{min}-{max}" : $"<size=85%>x</size>{min}";
    }

    private protected (LocalizedTextLabel Title, Label Amount) BuildHeap(string background, string heap)
    {
        var board = BuildBanner(background);
        board.Cards.Object.ActiveSelf = board.Description.Object.ActiveSelf = board.Second.Object.ActiveSelf = false;
        board.Picture.SetStaticSprite(Kit.Piece(heap));
        var amount = Kit.Text(board.Face, "", 64);
        amount.Rect.Fill(24, 20, 260, 120);
        (amount.Align, amount.Wraps) = (TextAlign.Left, false);
        return (board.Title, amount);
    }

    /// From this level, by so many, to that one.
    private protected static (LocalizedTextLabel Now, LocalizedTextLabel Plus, LocalizedTextLabel Then) BuildLevels(UiRect row, bool isOnBirch)
    {
        row.Object.Add<Row>(made => (made.Spacing, made.Alignment) = (new Vector2(18, 0), new Vector2(isOnBirch ? 0.5f : 0, 0.5f)));
        var (now, plus, then) = (Write(54), Write(34), Write(70));
        plus.Color = Palette.Healing;
        return (now, plus, then);

        LocalizedTextLabel Write(float size)
        {
            // Size picks the format: 34 is below 40 and gets the plus sign, 54 and 70 show the
            // bare number.
            var text = GameKit.Text(row, size, LocalizationGlobals.General(size < 40 ? "raw:+{0}" : "raw:{0}"));
            text.Wraps = text.Object.ActiveSelf = false;      // until there are levels to show
            return text;
        }
    }
}
