using Engine.Ui;
using Proto.GameData.Features;

namespace Game.Meta;

public sealed partial class BattlePanel
{
    private const float TopBarHeight = 130, NavigationHeight = 144;
    private const float Margin = 12, ButtonHeight = 148;

    private DungeonMap _map = null!;
    private LocalizedTextLabel _roomText = null!;

    private void BuildLook()
    {
        // Tall windows see more of the sky.
        Rect.AddRect("Sky").Fill().Object.Add<Image>(image => (image.TakesHits, image.Color) = (false, Color.Parse("#B4E6E4")));
        _map = Rect.AddRect("Map").Place(new Vector2(0.5f, 0), Vector2.Zero, new Vector2(DungeonMap.Width, DungeonMap.Height)).Object.Add<DungeonMap>();
        var dusk = Rect.AddRect("Dusk").Bottom(420);
        dusk.Object.Add<Image>(image => (image.TakesHits, image.Sprite) = (false, Engine.Assets.LoadNow<Sprite>("Menu/dusk").Result));

        var ribbon = Kit.Picture(Rect, "ribbon");
        ribbon.Kind = ImageKind.Sliced;
        ribbon.Rect.Place(new Vector2(0.5f, 1), new Vector2(0, 8 - TopBarHeight), new Vector2(430, 108));
        var name = GameKit.Text(ribbon.Transform, 42, MenuTexts.Land);
        name.Rect.Fill(84, 24, 84, 6);
        name.SmallestSize = 26;

        // What is open moves up to where there is room.
        var left = Side(0);
        AddFeature(left, FeatureId.QuestsMain, "quests", LocalizationEntries.UI_QUESTS);
        AddFeature(left, FeatureId.DailyBonus, "events", MenuTexts.DailyGift);
        AddFeature(left, FeatureId.DailySpin, "auto", MenuTexts.DailySpin);
        AddButton(left, "trophy", MenuTexts.Season, TolvenarkFloatingTextManager.ShowComingSoonToast);
        AddFeature(left, FeatureId.GameModeDailyDamage, "role-attack", MenuTexts.DailyDamage);

        var right = Side(1);
        AddButton(right, "settings", LocalizationEntries.UI_SETTINGS, () => SettingsModal.Open(SettingsModal.Mode.Standard));
        var inbox = AddButton(right, "mail", LocalizationEntries.UI_INBOX_TITLE, TolvenarkFloatingTextManager.ShowComingSoonToast);
        AddBadge(inbox).AddInfoGetter(() => Rozaru.Player.Get()?.InboxItemCount ?? 0);
        var news = AddButton(right, "bell", MenuTexts.News, TolvenarkFloatingTextManager.ShowComingSoonToast);
        AddBadge(news).AddNewGetter(() => Rozaru.Orrish.Get()?.UnreadNewsMessages ?? 0);
        AddFeature(right, FeatureId.GameModeBattlefieldChallenge, "page-battle", MenuTexts.Challenge);

        var play = GameKit.Button(Rect, "go", MenuTexts.Play, OnPlay, 76);
        play.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, NavigationHeight + 28), new Vector2(420, 164));
        play.Face!.Content!.Object.GetInChildren<Label>()!.Rect.Fill(0, 30, 0, 0);
        _roomText = GameKit.Text(play.Face.Content, 34);
        _roomText.Rect.Bottom(40, 4);
        play.Object.Add<Breathing>();
    }

    /// A column of round buttons at the left or right edge.
    private UiRect Side(float edge)
    {
        var side = Rect.AddRect(edge == 0 ? "Left" : "Right").Place(new Vector2(edge, 1), new Vector2(0, -TopBarHeight - 232), new Vector2(132, 640));
        side.Object.Add<Column>(column => column.Alignment = new Vector2(0.5f, 1));
        return side;
    }

    private static ScalingButton AddButton(UiRect side, string icon, LocalizedKey caption, Action clicked)
    {
        var place = side.AddRect(icon);
        place.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, ButtonHeight));
        var button = GameKit.Round(place, icon, clicked);
        button.Rect.Place(new Vector2(0.5f, 1), Vector2.Zero, button.Rect.Size);
        var text = GameKit.Text(button.Transform, 26, caption);
        text.Rect.Place(new Vector2(0.5f, 1), new Vector2(0, -98), new Vector2(132, 32));
        (text.Wraps, text.SmallestSize, text.TakesHits) = (false, 18, true);
        return button;
    }

    private TolvenarkBadge AddBadge(ScalingButton button)
    {
        var badge = TolvenarkBadge.Create(button.Transform);
        _badgesForMainMenuPageButton.Add(badge);
        return badge;
    }

    private void AddFeature(UiRect side, FeatureId feature, string icon, LocalizedKey caption)
    {
        var button = AddButton(side, icon, caption, () => OnFeatureTapped(feature, TolvenarkFloatingTextManager.ShowComingSoonToast));
        AddBadge(button);
        _featureButtons.Add(new FeatureButton(feature, button, TweenTarget.Create(button.Object, new UnlockTween())));
    }
}
