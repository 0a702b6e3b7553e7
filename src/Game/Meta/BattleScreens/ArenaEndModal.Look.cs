/*
 * Lays out the screen after an arena battle: both teams, a row of damage per hero, the comparison
 * of power, and a plank with the trophies. Build makes the background, panel and buttons. FitRows
 * then sizes the panel and returns the row height that AddRows takes; AddTeams and AddTrophies
 * read the panel's position, so they have to come after it. What both sides have is built by the
 * same code, with edge 0 for the player on the left and 1 for the opponent on the right.
 */
using Engine.Ui;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public sealed partial class ArenaEndModal
{
    /// <summary>
    /// FitRows keeps the height of a row between LowRow and TallRow.
    /// </summary>
    private const float TallRow = 128, LowRow = 84, Gap = 4, PowerHeight = 176, HeaderHeight = 40;      // logical units
    private const float HeadAndHeroes = 500, PlankHeight = 72;
    private const float GrowTime = 0.6f;      // seconds

    private static readonly Color _ownColor = Color.Parse("#2F6FD0"), _ownLight = Color.Parse("#5CB4F0");

    private UiRect _screen = null!;

    protected override void Build()
    {
        _screen = Transform.AddRect("Screen").Fill();
        BuildLight(_screen, _ownColor, _ownLight);
        var half = Kit.Picture(_screen, "glow");
        (half.Sprite, half.Rect.SizeDelta) = (Engine.Assets.LoadNow<Sprite>("Menu/duel").Result, new Vector2(768, 1800));
        half.Rect.Place(new Vector2(0.5f, 1), Vector2.Zero, half.Rect.Size);
        BuildPanel(_screen);
        BuildButtons(_screen);
    }

    /// As high as the window allows. The panel gets the rest.
    private float FitRows(int rows)
    {
        // The window's height in logical units, and what the buttons take of it.
        float screen = Host.Screen.Size.Y / Host.Screen.Scale, below = Margin + ButtonsHeight + 48;
        // With 1300 units left above the buttons, 526 remain for rows: 3 rows would get 171 and
        // are held to 128, 5 get 101, and 8 would get 62 but are kept at 84. No rows give 0,
        // without a division by zero.
        float row = rows == 0 ? 0 : Math.Clamp((screen - below - HeadAndHeroes - PowerHeight - HeaderHeight - 58) / rows - Gap, LowRow, TallRow);
        // The same sum the other way round: 5 rows make the panel 800 high, which leaves just the
        // 500 for heading and heroes. At the lowest row height it may grow into them.
        _panel.Bottom(58 + HeaderHeight + rows * (row + Gap) + PowerHeight, below, Margin);
        return row;
    }

    private void AddTeams(List<Contender> own, List<Contender> other)
    {
        var stage = _screen.AddRect("Teams").Fill();
        // Takes the panel's place among the siblings, so that the panel comes after it and covers
        // the heroes' feet, which stand 14 units below its upper edge.
        stage.SiblingIndex = _panel.SiblingIndex;
        AddRibbon(stage, 96)
            .SetLocalizationReference(HasLeft
                ? LocalizationEntries.UI_UNTIL_NEXT_TIME : HasWon ? LocalizationEntries.ANIM_VICTORY : LocalizationEntries.UI_DEFEAT);
        AddName(stage, 0.25f, Rozaru.Player.Get()?.Inventory.Player?.Level ?? 1, Rozaru.Player.Get()?.DisplayName ?? "");
        AddName(stage, 0.77f, LevelFlow?.Opponent?.Level ?? 1, LevelFlow?.Opponent?.DisplayName ?? "");

        float floor = _panel.AnchoredPosition.Y + _panel.Height - 14;
        // Heroes without a figure are dropped by OfType. A player who left is shown idle, not
        // dead, unless HasWon is set.
        HeroRow.Add(stage, [.. own.Select(hero => HeroStand.FigureOf(hero.Hero)).OfType<string>()], HasWon ? "Victory" : HasLeft ? "Idle" : "Death",
            new Vector2(-178, floor), 0.6f);
        HeroRow.Add(stage, [.. other.Select(hero => NewCharacterAssets.Instance?.GetCharacterAsset(hero.Hero,
            false)?.GetFigureAddress("")).OfType<string>()], HasWon ? "Death" : "Victory", new Vector2(178, floor), 0.6f);
    }

    private static void AddName(UiRect stage, float across, int level, string name)
    {
        var place = stage.AddRect("Name").Center(new Vector2(across, 1), new Vector2(0, -196), new Vector2(340, 64));
        place.Object.Add<Row>(row => (row.Spacing, row.Alignment) = (new Vector2(10, 0), new Vector2(0.5f, 0.5f)));
        var sign = Kit.Picture(place, "level", 0.76f);
        sign.Object.Add<LayoutElement>(element => element.Preferred = sign.Rect.Size);
        GameKit.Text(sign.Transform, 26).SetNumber(level);
        var words = ClanScreens.Written(place, 38, isOnColour: true);
        words.SetNonLocalizedText(name);
        // As wide as the name needs, so that sign and name are centred together, but at most 264.
        words.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(MathF.Min(words.MeasureFor(1000).X + 4, 264), 60));
    }

    private void AddRows(List<Contender> own, List<Contender> other, float height)
    {
        // Max throws on an empty list, and a caption without rows would say nothing.
        if (own.Count + other.Count == 0) return;
        var caption = GameKit.Print(_panel, 28, LocalizationEntries.UI_DAMAGE_DONE, isSecond: true);
        caption.Rect.Top(HeaderHeight, 26, 30);
        // One maximum for both teams, so that bars can be compared across the middle.
        float most = own.Concat(other).Max(hero => hero.Damage);
        // The larger team decides the number of rows; the smaller one leaves its side empty.
        for (int i = 0; i < Math.Max(own.Count, other.Count); i++)
        {
            var row = Kit.Frame(_panel, "row").Rect;
            row.Top(height, 26 + HeaderHeight + i * (height + Gap), 22);
            if (i < own.Count) AddHero(row, own[i], 0, height, most);
            if (i < other.Count) AddHero(row, other[i], 1, height, most);
        }
    }

    /// `edge` is 0 on the player's side, and 1 on the other's.
    private static void AddHero(UiRect row, Contender hero, int edge, float height, float most)
    {
        // Offsets are multiplied by inward, so that a positive distance leads from either edge
        // towards the middle.
        float inward = edge == 0 ? 1 : -1, face = height - 18;
        var frame = Kit.Picture(row, "portrait", face / 138);
        frame.Rect.Center(new Vector2(edge, 0.5f), new Vector2(inward * (face / 2 + 8), 3), frame.Rect.Size);
        var picture = frame.Transform.AddRect("Face").Center(new Vector2(0.5f, 0.5f), new Vector2(0, face * 0.05f), new Vector2(face, face) * 0.76f);
        picture.Object.Add<Image>(image =>
            (image.Sprite, image.KeepsAspect, image.TakesHits) = (NewCharacterAssets.Instance?.GetCharacterPortrait(hero.Hero, "", false), true, false));

        float from = face + 22, width = 210;
        // A tall row has the level above the damage, both aligned to the outer edge. A low one has
        // them on one line: on the player's side the level is left and the damage right, on the
        // other side the reverse.
        bool isTall = height > 108;
        var level = GameKit.Print(row, 25, LocalizationEntries.UI_LEVEL_NUMBER, isSecond: true);
        level.SetLocalizationReference(LocalizationEntries.UI_LEVEL_NUMBER, hero.Level);
        var damage = GameKit.Print(row, isTall ? 36 : 32);
        damage.SetNumber((long)hero.Damage);
        Put(level, isTall ? 0.78f : 0.66f, edge == 0 ? TextAlign.Left : TextAlign.Right);
        Put(damage, isTall ? 0.51f : 0.66f, isTall == (edge == 0) ? TextAlign.Left : TextAlign.Right);

        var bar = Kit.Bar(row, edge == 0 ? "bar-fill-mana" : "health-fill-foe");
        // Divided by the scale that follows, so that the bar ends up 210 wide.
        bar.Rect.Center(new Vector2(edge, 0.22f), new Vector2(inward * (from + width / 2), 2), new Vector2(width / 0.62f, 44));
        bar.Rect.LocalScale = new Vector3(inward * 0.62f, 0.62f, 1);      // it grows from the outside
        bar.Glide = GrowTime;
        // 300 of a maximum of 1200 fills a quarter. If nobody did damage, the bar stays empty
        // instead of dividing by zero.
        bar.Value = most > 0 ? hero.Damage / most : 0;
        // Only the highest damage gets a star, and equals get one each. Low rows have none: there
        // the number isn't aligned to the outer edge, from which the star's place is measured.
        if (hero.Damage < most || most <= 0 || !isTall) return;
        var star = Kit.Picture(row, "star", 0.42f);
        star.Rect.Center(new Vector2(edge, 0.54f), new Vector2(inward * (from + damage.MeasureFor(width).X + 28), 0), star.Rect.Size);

        void Put(Label label, float up, TextAlign align)
        {
            label.Rect.Center(new Vector2(edge, up), new Vector2(inward * (from + width / 2), 0), new Vector2(width, 44));
            (label.Align, label.Wraps, label.SmallestSize) = (align, false, 20);
        }
    }

    private void AddPower(int mine, int theirs, (LocalizedKey Text, object?[] Arguments) reason)
    {
        var place = _panel.AddRect("Power").Bottom(PowerHeight - 10, 40, 30);
        // Without any power there is no share to work out, and only the reason is shown.
        if (mine + theirs > 0)
        {
            GameKit.Print(place, 26, LocalizationEntries.MENU_HERO_POWER, isSecond: true).Rect.Top(46);
            foreach (var (edge, power) in new[] { (0, mine), (1, theirs) })
            {
                float inward = edge == 0 ? 1 : -1;
                var sign = Kit.Picture(place, "power", 0.62f);
                sign.Rect.Center(new Vector2(edge, 1), new Vector2(inward * 26, -24), sign.Rect.Size);
                var number = GameKit.Print(place, 34);
                number.Rect.Center(new Vector2(edge, 1), new Vector2(inward * 160, -23), new Vector2(200, 44));
                number.Align = edge == 0 ? TextAlign.Left : TextAlign.Right;
                number.SetNumber(power);
            }
            var well = Kit.Frame(place, "bar");
            well.Rect.Top(44, 52);
            var blue = Kit.Picture(well.Transform, "bar-fill-mana");
            var red = Kit.Picture(well.Transform, "health-fill-foe");
            // 3000 against 1000 gives 0.75. Without the cast, the integer division would give 0.
            float share = (float)mine / (mine + theirs);
            (blue.Kind, red.Kind) = (ImageKind.Sliced, ImageKind.Sliced);
            blue.Rect.Fill(6, 6, 3, 6);
            red.Rect.Fill(3, 6, 6, 6);
            // Both pictures fill the well first; then the right end of the blue one and the left
            // end of the red one move to the same share.
            blue.Rect.AnchorMax = new Vector2(share, 1);
            red.Rect.AnchorMin = new Vector2(share, 0);
        }
        var why = GameKit.Print(place, 32);
        why.Rect.Bottom(60, 4);
        (why.SmallestSize, why.Wraps) = (24, false);
        // For a player who left, the reason passed in is ignored.
        if (HasLeft) why.SetLocalizationReference(LocalizationEntries.UI_LEFT_MATCH_DESC, LevelFlow?.Opponent?.DisplayName ?? "");
        else why.SetLocalizationReference(reason.Text, reason.Arguments);
    }

    /// On a plank that hangs from the panel.
    private void AddTrophies()
    {
        var plank = Kit.Frame(_screen, "plank").Rect;
        // Made wide enough for what Show adds below: with keys and two currencies it is 300 + 120
        // + 320 = 740. Another entry needs its share here too.
        plank.Center(new Vector2(0.5f, 0), new Vector2(0, _panel.AnchoredPosition.Y + 4),
            new Vector2(IsFriendly(LevelFlow) ? 680 : 300 + (LevelFlow?.KeysGained > 0 ? 120 : 0) + 160 * Gained.Count, PlankHeight));
        plank.Object.Add<Row>(row => (row.Spacing, row.Alignment, row.Padding) = (new Vector2(12, 0), new Vector2(0.5f, 0.5f), new Vector4(44, 8, 44, 0)));
        // A friendly match shows one sentence in place of trophies, keys and currencies.
        if (IsFriendly(LevelFlow))
        {
            var words = GameKit.Print(plank, 28, LocalizationEntries.MENU_FRIENDLY_END);
            (words.Wraps, words.SmallestSize) = (false, 18);
            words.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(590, 50));
            return;
        }
        // Shown even when nothing changed, then as ±0; keys appear only above zero.
        Show(Kit.Piece("trophy"), Rozaru.Player.Get()?.Inventory.Player?.Trophies, LevelFlow?.TrophiesGained ?? 0);
        if (LevelFlow?.KeysGained is > 0 and var keys) Show(Kit.Piece("key-silver"), null, keys);
        foreach (var stack in Gained)
            Show(Rozaru.Currency.Get()?.GetGameCurrencyDef(stack.CurrencyEnumId)?.DisplayedSprite?.Address is { Length: > 0 } address
                ? Engine.Assets.LoadNow<Sprite>(address).Result : null, null, stack.Count);

        // Without a total in `now`, only the change is written.
        void Show(Sprite? picture, int? now, int gained)
        {
            var sign = Kit.Picture(plank, "glow");
            (sign.Sprite, sign.KeepsAspect) = (picture, true);
            sign.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(54, 50));
            if (now is { } total) Number(GameKit.Print(plank, 36), $"{total}");
            var change = GameKit.Text(plank, 36);
            change.Color = gained < 0 ? Color.Parse("#FF8A78") : gained > 0 ? Color.Parse("#9BF06A") : Color.White;
            // The sign is written separately, so the number is negated first: -8 becomes "−8".
            Number(change, gained > 0 ? $"+{gained}" : gained < 0 ? $"−{-gained}" : "±0");
            if (gained != 0) sign.Transform.PunchScale(new Vector3(0.4f, 0.4f, 0.4f), 0.6f, 8).SetTime(TweenTime.Unscaled);
        }

        static void Number(LocalizedTextLabel label, string text)
        {
            label.Wraps = false;
            label.SetNonLocalizedText(text);
            // Measured after the text is set and wrapping is off; before that, the width would
            // belong to other text.
            label.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(label.MeasureFor(400).X + 4, 50));
        }
    }
}
