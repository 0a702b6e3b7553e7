using Engine.Ui;

namespace Game.Meta;

/// After a battle between players: who won, what it did to the trophies, and the same battle once more for those who like.
public sealed class ArenaEndModal : BattleEndModal
{
    private LocalizedTextLabel _opponentText = null!, _trophiesText = null!;
    private UiRect _trophies = null!, _screen = null!;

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
        _trophies = row.AddRect("Trophies");
        _trophies.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(190, 200));
        var cup = Kit.Picture(_trophies, "trophy", 1.8f);
        cup.Rect.Center(new Vector2(0.5f, 0.62f), Vector2.Zero, cup.Rect.Size);
        _trophiesText = GameKit.Print(_trophies, 52);
        _trophiesText.Rect.Bottom(60, 0, 0);
        int gained = LevelFlow?.TrophiesGained ?? 0;
        _trophiesText.SetNonLocalizedText(gained > 0 ? $"+{gained}" : gained < 0 ? $"−{-gained}" : "0");
        _trophies.Object.ActiveSelf = LevelFlow?.Pvp?.MatchType == Proto.Api.Game.StartMatchmakingRequest.Types.MatchType.Standard;
        var area = row.AddRect("Loot");
        area.Object.Add<Row>(made => (made.Spacing, made.Alignment) = (new Vector2(8, 0), new Vector2(0.5f, 0.5f)));
        loot = area.Object.Add<CollectedLoot>();
        if (gained != 0) cup.Transform.PunchScale(new Vector3(0.4f, 0.4f, 0.4f), 0.6f, 8).SetTime(TweenTime.Unscaled);
        base.Setup();
    }
}
