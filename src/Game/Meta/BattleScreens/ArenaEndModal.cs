using Engine.Ui;

namespace Game.Meta;

/// After a battle between players: who won, what it did to the trophies, and the same battle once more for those who like.
public sealed class ArenaEndModal : BattleEndModal
{
    private LocalizedTextLabel _opponentText = null!;
    private UiRect _screen = null!;

    protected override void Build()
    {
        _screen = Transform.AddRect("Screen").Fill();
        BuildPanel(_screen);
        _panel.Object.ActiveSelf = false;
        BuildButtons(_screen);
    }

    protected override void Setup()
    {
        var light = _screen.AddRect("Light").Fill();
        light.SiblingIndex = 0;
        BuildLight(light, Color.Parse(HasWon ? "#7468C4" : "#4A3C7E"), HasWon ? Palette.NightLight : Palette.Night);
        AddRibbon(light, 240).SetLocalizationReference(HasWon ? LocalizationEntries.ANIM_VICTORY : LocalizationEntries.UI_DEFEAT);
        _opponentText = GameKit.Text(light, 40);
        _opponentText.Rect.Top(60, 330, 40);
        (_opponentText.IsRich, _opponentText.Wraps, _opponentText.SmallestSize) = (false, false, 24);
        _opponentText.SetLocalizationReference(ClanScreens.MenuKey("against"), LevelFlow?.Opponent?.DisplayName ?? "");
        AddHeroes(light, HasWon ? "Victory" : "Death", 470);

        _panel.Object.ActiveSelf = true;
        var row = _panel.AddRect("Gained").Fill(26, 34, 26, 26);
        row.Object.Add<Row>(made => (made.Spacing, made.Alignment) = (new Vector2(24, 0), new Vector2(0.5f, 0.5f)));
        bool isFriendly = LevelFlow?.Pvp?.MatchType != Proto.Api.Game.StartMatchmakingRequest.Types.MatchType.Standard;
        if (isFriendly) GameKit.Print(row, 36, ClanScreens.MenuKey("friendly_end")).Object.Add<LayoutElement>(element => element.Preferred = new Vector2(600, 160));
        else Show(row, "trophy", LevelFlow?.TrophiesGained ?? 0);
        if (LevelFlow?.KeysGained is > 0 and var keys) Show(row, "key-silver", keys);
        var area = row.AddRect("Loot");
        area.Object.Add<Row>(made => (made.Spacing, made.Alignment) = (new Vector2(8, 0), new Vector2(0.5f, 0.5f)));
        loot = area.Object.Add<CollectedLoot>();
        base.Setup();
    }

    private static void Show(UiRect row, string picture, int gained)
    {
        var place = row.AddRect(picture);
        place.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(170, 200));
        var sign = Kit.Picture(place, picture);
        (sign.KeepsAspect, sign.Rect.SizeDelta) = (true, new Vector2(130, 120));
        sign.Rect.Center(new Vector2(0.5f, 0.64f), Vector2.Zero, sign.Rect.SizeDelta);
        var text = GameKit.Print(place, 52);
        text.Rect.Bottom(64, 0, 0);
        text.SetNonLocalizedText(gained > 0 ? $"+{gained}" : gained < 0 ? $"−{-gained}" : "0");
        if (gained != 0) sign.Transform.PunchScale(new Vector3(0.4f, 0.4f, 0.4f), 0.6f, 8).SetTime(TweenTime.Unscaled);
    }
}
