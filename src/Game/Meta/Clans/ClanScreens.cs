using System.Text;
using Engine.Ui;
using Game.Backend;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// What the screens of clans and players have in common: how they ask the backend, speak to the player, and look.
internal static class ClanScreens
{
    public static readonly Vector2 Centre = new(0.5f, 0.5f);

    public static Player Player => Rozaru.Player.Get()!;
    public static ClanRules Rules => Player.GameConfiguration.World?.ClanRules ?? new();
    public static string OwnKey => Rozaru.Orrish.Get()?.GetPlayerId() ?? "";

    /// The arguments are often what players wrote: none of it is markup.
    public static MessageBoxSmallModal Say(string title, string message, params object?[] arguments) => Tell("ui:ok", title, message, arguments);

    /// What the player typed won't do.
    public static void Correct(string title, string message, params object?[] arguments) => Tell("ui:close", title, message, arguments);

    private static MessageBoxSmallModal Tell(string button, string title, string message, object?[] arguments)
    {
        var box = MessageBoxSmallModal.Open().SetupLocalized(title, message, button, arguments);
        box.BodyText.IsRich = false;
        return box;
    }

    /// Everybody may look around. Whoever isn't far enough to join is told when.
    public static bool MayJoin() =>
        Rozaru.Features.Get()?.IsFeatureUnlockedAndEnabledWithToastText(Proto.GameData.Features.FeatureId.Clan, "coming_soon") ?? true;

    public static void SayClanIsGone() => Say("ui:clan_not_found_title", "ui:clan_not_found_message");

    public static void ShowBanner(Image image, string? banner)
    {
        if (string.IsNullOrEmpty(banner)) return;
        image.Object.ActiveSelf = true;
        Shell.Instance?.LoadSpriteFromAddress(image, $"Clans/BannerIcons/{banner}.png");
    }

    /// Neither halves of signs nor any that no font has.
    public static bool CanDraw(Rune sign) => sign != Rune.ReplacementChar && !Rune.IsControl(sign) && Host.Current.Part<WordCache>().CanDraw(sign);

    // Looks

    /// A dialog as high as most of the screen.
    public static UiRect Frame(Modal modal, float height, out LocalizedTextLabel title, LocalizedKey? key = null)
    {
        var frame = Kit.Frame(modal.Transform.AddRect("Content").Fill(), "dialog").Rect;
        frame.SizeDelta = new Vector2(712, height);
        frame.Object.Add<FitsWindow>();
        (var cloth, title) = GameKit.Ribbon(frame, 52, 112, key);
        cloth.Center(new Vector2(0.5f, 1), new Vector2(-16, 4), new Vector2(560, 116));
        title.Wraps = false;
        var close = GameKit.Icon(frame, "close");
        close.Rect.Center(Vector2.One, new Vector2(-32, -22), close.Rect.Size);
        modal.CloseButton = close;
        return frame;
    }

    /// "just now" needs no "ago".
    public static string Ago(long seconds)
    {
        if (seconds < 60) return LocalizationEntries.TIME_LT_MINUTE.GetLocalizedString();
        var time = LocalizationGlobals.ToLocalizedTimeFormat(seconds, out var parts).CopyWithArguments(parts);
        return LocalizationEntries.MENU_TIME_SINCE.GetLocalizedString([time.GetLocalizedString()]);
    }

    /// What a player wrote: one line, never markup.
    public static LocalizedTextLabel Written(Transform parent, float size, bool isOnColour = false, bool isSecond = false)
    {
        var label = isOnColour ? GameKit.Text(parent, size) : GameKit.Print(parent, size, isSecond: isSecond);
        (label.Align, label.IsRich, label.Wraps, label.SmallestSize) = (TextAlign.Left, false, false, size * 0.6f);
        return label;
    }

    /// A small picture and what it counts.
    public static LocalizedTextLabel Count(Transform parent, string icon, Vector2 place, float width, float size = 28, bool isOnColour = false)
    {
        var picture = Kit.Picture(parent, icon);
        picture.KeepsAspect = true;
        picture.Rect.Place(new Vector2(0, 1), place, new Vector2(44, 44));
        var text = Written(parent, size, isOnColour);
        text.Rect.Place(new Vector2(0, 1), place + new Vector2(50, 0), new Vector2(width - 50, 44));
        return text;
    }

    public static ScalingButton FootButton(UiRect row, string kind, LocalizedKey key, Action pressed, float textSize = 36)
    {
        var button = GameKit.Button(row, kind, key, pressed, textSize);
        button.Object.Add<LayoutElement>(element => (element.Preferred, element.Flexible) = (new Vector2(0, 120), new Vector2(1, 0)));
        var caption = button.Object.GetInChildren<LocalizedTextLabel>()!;
        (caption.Wraps, caption.SmallestSize) = (false, textSize * 0.6f);
        return button;
    }

    public static UiRect Foot(UiRect frame, float bottom = 62) => Spread(frame.AddRect("Buttons").Bottom(120, bottom, 44));

    public static UiRect Spread(UiRect row)
    {
        row.Object.Add<Row>(made => made.Spacing = new Vector2(12, 0));
        return row;
    }

    public static void SetSize(this Component part, float width, float height) =>
        part.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(width, height));

    /// The chosen one of several buttons.
    public static void Choose(ScalingButton button, bool isChosen)
    {
        if (button.Face is not { } face) return;
        string kind = isChosen ? "button-reward" : "button-neutral";
        (face.Normal, face.Pressed) = (Kit.Piece(kind), Kit.Piece(kind + "-pressed"));
        button.Enabled = !isChosen;
        button.UpdateState();
    }

    /// A row of small cards.
    public static List<CardBasic> ShowHeroes(UiRect row, IEnumerable<CharacterTypeId> heroes, Func<CharacterTypeId, CardSetup>? describe = null)
    {
        row.Object.Add<Row>(made => (made.Spacing, made.Alignment) = (new Vector2(10, 0), new Vector2(0, 0.5f)));
        var cards = new List<CardBasic>();
        foreach (var hero in heroes.Where(hero => hero != 0))
        {
            var card = Engine.Assets.LoadNow<Template>("Cards/LootCard").Result!.Instantiate<CardBasic>(row);
            card.Setup(describe?.Invoke(hero)
                ?? CardSetup.CreateHeroCard(hero, -1, -1, -1, false, -1, CardSetup.FormatType.Cross, GlobalAssets.Instance.CardSpriteSettings));
            cards.Add(card);
        }
        return cards;
    }
}
