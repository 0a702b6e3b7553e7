/*
 * Shows one of two views of a player level on the same parts. Setup celebrates a level just
 * reached, with rewards, cheering heroes and confetti; SetupAsInfoModal tells progress and the
 * prize of the next level. Both use GenerateRewards, which also sizes the panel, so whatever is
 * placed by the panel comes after it. Heroes that join through the level's cards wait in
 * `_joining` until a timer or the closing introduces them.
 */
using Engine.Figures;
using Engine.Ui;
using Game.Backend;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// Celebrates a new level of the player, or tells what the next one will bring.
[Dialog("Player/PlayerLevelUpModal", FullScreen = true, UseDefaultFade = false)]
public sealed class PlayerLevelUpModal : Modal
{
    public enum EDisplayMode { LevelUp, LevelInfo }

    private const float FigureHeight = 196, FigureApart = 114, RewardScale = 1.3f, RewardRoom = 664, RowHeight = 104;      // logical units
    private const float SignTop = -205, SignHeight = 290, PanelTop = 656, WaitingFloor = 196, WaitingHeight = 270;
    private const float CheerApart = 0.25f, JoinDelay = 1.8f, PopTime = 0.3f;                                                              // seconds
    private const int MostFigures = 5;

    /// <summary>
    /// `_team` holds the figures that will cheer, `_joining` the heroes still to be introduced.
    /// </summary>
    private readonly List<FigureView> _team = [];
    private readonly List<CharacterTypeId> _joining = [];
    private LocalizedTextLabel _title = null!, _rewardTitleText = null!, _thanks = null!;
    private Label _level = null!;
    private UIProgressBar _xp = null!;
    private UiRect RewardsContent = null!, _screen = null!, _panel = null!, _sign = null!;

    public static PlayerLevelUpModal? Open(int newLevel, Prize? prize, IReadOnlyList<ChestReward> chests)
    {
        // Gives null when there is no modal service, and then nothing is set up.
        var modal = Rozaru.Modals.Get()?.OpenModal<PlayerLevelUpModal>();
        modal?.Setup(newLevel, prize, chests);
        return modal;
    }

    /// What comes with the next level.
    public static PlayerLevelUpModal Open()
    {
        var modal = UIModalService.Open<PlayerLevelUpModal>();
        modal.SetupAsInfoModal();
        return modal;
    }

    protected override void Build()
    {
        _screen = Transform.AddRect("Screen").Fill();
        GameKit.Cover(_screen, Color.Parse("#3F6FD0"));
        var rays = Kit.Picture(_screen, "rays", 4.6f);
        rays.Rect.Center(new Vector2(0.5f, 0.72f), Vector2.Zero, rays.Rect.Size);
        (rays.Color, rays.Blend, rays.Alpha) = (Color.Parse("#8FC8FF"), Blend.Screen, 0.7f);

        var (cloth, title) = GameKit.Ribbon(_screen, 60, 112);
        cloth.Center(new Vector2(0.5f, 1), new Vector2(0, -130), new Vector2(620, 122));
        (_title = title).Wraps = false;
        _sign = Kit.Picture(_screen, "level").Rect;
        // Brings the picture to a height of 290 and keeps its proportions.
        _sign.Center(new Vector2(0.5f, 1), new Vector2(0, -350), _sign.Size * (SignHeight / _sign.Height));
        _level = Kit.Text(_sign, "", 150);
        _level.Rect.Fill();
        _level.Color = Palette.Critical;
        _xp = UIProgressBar.Create(_screen);
        _xp.Rect.Center(new Vector2(0.5f, 1), new Vector2(0, -530), new Vector2(460, 48));

        _rewardTitleText = GameKit.Text(_screen, 44);
        _rewardTitleText.Rect.Center(new Vector2(0.5f, 1), new Vector2(0, -614), new Vector2(700, 60));

        var panel = Kit.Frame(_screen, "panel");
        _panel = panel.Rect;
        _panel.TolvenarkTweenShowOutBack(PopTime);
        RewardsContent = _panel.AddRect("Rewards").Center(new Vector2(0.5f, 1), new Vector2(0, -137), new Vector2(740, 135));

        var thanks = GameKit.Button(_screen, "go", LocalizationEntries.UI_COLLECT, null, 54);
        // The collect button is also the modal's close button. Its label is kept because the info
        // view renames it to OK.
        thanks.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, 40), new Vector2(420, 132));
        (CloseButton, _thanks) = (thanks, thanks.Object.GetInChildren<LocalizedTextLabel>()!);
    }

    public void Setup(int newLevel, Prize? prize, IReadOnlyList<ChestReward> chestRewards)
    {
        SetDisplayMode(EDisplayMode.LevelUp);
        _title.SetLocalizationReference(LocalizationEntries.UI_PLAYER_LEVEL_UP);
        _level.SetNumber(newLevel);
        // Works on a copy, as the chests in it are replaced by those really given. The caller's
        // prize stays as it was.
        var all = prize?.Clone() ?? new Prize();
        all.ChestPrizes.Clear();
        all.ChestPrizes.AddRange(chestRewards.Select(chest => new ChestPrize { Id = chest.ChestId }));
        // These three go in order: the panel gets its size, the team is placed on its upper edge,
        // and only then are the new heroes taken off the list that HeroesMet reads.
        GenerateRewards(all, "ui:heroes_unlocked", "ui:spells_unlocked");
        ShowTeam();
        MeetWhoJoins(all);
        Confetti.Create(_screen).Rain();
        AudioWrapper.Instance?.PostEvent("play_ui_progress_char_levelup");
    }

    public void SetupAsInfoModal()
    {
        // Without a player or rules the view stays as Build left it.
        if (Rozaru.Player.Get() is not { MetaGame: { } rules } player) return;
        SetDisplayMode(EDisplayMode.LevelInfo);
        int level = player.Inventory.Player.Level, needed = rules.CalcXpRequirementForNextLevel();
        int held = Rozaru.Currency.Get()?.GetGameCurrencyBalance(InventoryExtension.GameCurrencyEnumIdPlayerXp) ?? 0;
        _title.SetLocalizationReference(LocalizationEntries.UI_PLAYER_LEVEL);
        _level.SetNumber(level);
        bool isHighest = rules.IsPlayerMaxLevel();
        // At the highest level there is no next goal, so 1 of 1 shows a full bar.
        _xp.SetRange(0, isHighest ? 1 : needed);
        if (isHighest) _xp.SetLabelFormat(LocalizationEntries.UI_MAX_LEVEL);
        _xp.SetValue(isHighest ? 1 : held);
        _rewardTitleText.SetLocalizationReference(LocalizationEntries.UI_REWARDS_AT_LEVEL, level + 1);
        _thanks.SetLocalizationReference(LocalizationEntries.UI_OK);
        // Copied because a chest may be added below, which must not get into the rules' own prize.
        var prize = rules.GetPlayerLevelUpPrize(level + 1)?.Clone() ?? new Prize();
        // Where the prize names no chest, the first one of the cycle is shown, but not at the
        // highest level.
        if (!isHighest && prize.ChestPrizes.Count == 0 && MetaGameTools.LevelUpSettings?.LevelUpChestIdCycle.FirstOrDefault() is { } chest)
            prize.ChestPrizes.Add(new ChestPrize { Id = chest });
        GenerateRewards(prize, "ui:heroes_will_be_unlocked", "ui:spells_will_be_unlocked");
        // GenerateRewards hangs the panel from the bottom. Here it moves to 656 below the top and
        // keeps the size it was given.
        _panel.Place(new Vector2(0.5f, 1), new Vector2(0, -PanelTop), _panel.Size);
        LetTeamWait(player);
    }

    /// Below the panel, where there is room.
    private void LetTeamWait(Player player)
    {
        // The room left under the panel decides the size. With a panel 290 high, a screen of 1400
        // leaves 238, and 238 / 270 = 0.88; one of 1280 leaves 118, which gives 0.44, too small,
        // so no team is shown.
        float size = MathF.Min(1.1f, (_screen.Height - PanelTop - _panel.Size.Y - WaitingFloor - 20) / WaitingHeight);
        if (size > 0.5f) HeroRow.Add(_screen, DungeonMap.TeamOf(player), "Idle", new Vector2(0, WaitingFloor - 60 * size), size);
    }

    /// <summary>
    /// The bar and the line above the rewards belong to the info view alone.
    /// </summary>
    public void SetDisplayMode(EDisplayMode mode) => _xp.Object.ActiveSelf = _rewardTitleText.Object.ActiveSelf = mode == EDisplayMode.LevelInfo;

    private void GenerateRewards(Prize prize, string heroesText, string spellsText)
    {
        int count = ProductContentArea.Create(RewardsContent).Fill(prize, CardCollection.CardSettings), rows = 0;
        // Up to four rewards keep the scale 1.3; five get 664 / 570 = 1.16 to fit the width. An
        // empty prize counts as one, which avoids dividing by zero.
        RewardsContent.LocalScale = Vector3.One * MathF.Min(RewardScale, RewardRoom / (114 * Math.Max(count, 1)));
        // `rows` goes on counting through both loops, so spells stand above the heroes, and its
        // end value gives the panel's height.
        foreach (var hero in prize.HeroUnlocks.Except(HeroesMet(Rozaru.Player.Get()!)))      // others aren't new to the player
            AddUnlock(CardSetup.CreateHeroCardFromInventory(hero, CardSetup.NotSet, CardSetup.FormatType.Cross, null), heroesText, rows++);
        foreach (var spell in prize.SpellIdUnlocks)
            AddUnlock(CardSetup.CreateSpellCardFromInventory(spell, CardSetup.NotSet, CardSetup.FormatType.Cross, null), spellsText, rows++);
        // Without rows the panel is 290 high and starts at 260. Two rows make it 290 + 2 * 116 =
        // 522 and let it start lower, at 190.
        _panel.Place(new Vector2(0.5f, 0), new Vector2(0, rows == 0 ? 260 : 190), new Vector2(740, 290 + rows * (RowHeight + 12)));
    }

    /// Who or what is there from now on.
    private void AddUnlock(CardSetup card, string text, int place)
    {
        // Rows are stacked from the bottom: place 0 at 42, place 1 at 42 + 112 = 154.
        var row = Kit.Frame(_panel, "row").Rect.Bottom(RowHeight, 42 + place * (RowHeight + 8), 26);
        var view = Engine.Assets.LoadNow<Template>("Cards/GoodCard").Result!.Instantiate<CardBasic>(row);
        view.Setup(card, CardLayoutOption.ShowAmount(false));
        // The card opens the details of what it shows, without leaving this modal's flow.
        view.SetOnClickCallback(_ => card.OpenInspectModalInExamineMode());
        view.SetEnableButtons(true);
        view.Transform.LocalScale = Vector3.One * 0.66f;
        view.Rect.Center(new Vector2(0, 0.5f), new Vector2(62, 2), view.Rect.Size);
        var caption = GameKit.Print(row, 26, LocalizationGlobals.General(text));
        caption.Rect.Fill(116, 54, 120, 10);
        (caption.Align, caption.Color) = (TextAlign.Left, Palette.Gain);
        var name = GameKit.Print(row, 34, card.LocalizedName);
        name.Rect.Fill(116, 12, 120, 44);
        (name.Align, name.SmallestSize, name.Wraps) = (TextAlign.Left, 22, false);
        var sign = Kit.Picture(row, "badge", 0.9f);
        sign.Rect.Center(new Vector2(1, 0.5f), new Vector2(-56, 2), sign.Rect.Size);
        Kit.Text(sign.Transform, "!", 34);
    }

    /// Who is still in a chest has yet to be met.
    private static IEnumerable<CharacterTypeId> HeroesMet(Player player) =>
        player.Inventory.Heroes.Select(hero => hero.Id).Except(player.Inventory.NewItems?.HeroesAutoUnlocked ?? []);

    /// The heroes jump one after another.
    private void ShowTeam()
    {
        var player = Rozaru.Player.Get()!;
        // The team comes first, then other heroes met; Union drops those named twice, and at most
        // five remain.
        var heroes = HeroesRootPanel.TeamOf(player).Union(HeroesMet(player)).Take(MostFigures).ToList();
        // The floor lies 34 over the panel's upper edge: 260 + 290 + 34 = 584 without rows. An
        // even number has one more on the left, so all shift right by half a gap, 57.
        float floor = _panel.AnchoredPosition.Y + _panel.SizeDelta.Y + 34, middle = heroes.Count % 2 == 0 ? FigureApart / 2 : 0;
        // Backwards, so that the first hero is added last and lies in front of the others.
        for (int i = heroes.Count - 1; i >= 0; i--)
        {
            // A hero without a figure is left out, and the place stays empty.
            if (HeroStand.FigureOf(heroes[i]) is not { } figure) continue;
            // For i from 0 to 4 this gives 0, -1, 1, -2, 2. Each step outwards also stands 16
            // higher, as if further back.
            int side = (i + 1) / 2 * (i % 2 == 0 ? 1 : -1);      // the first one stands in the middle, in front
            var feet = _screen.AddRect("Hero")
                .Center(new Vector2(0.5f, 0), new Vector2(middle + side * FigureApart, floor + 16 * Math.Abs(side)), Vector2.Zero);
            feet.LocalRotation = Quaternion.Euler(-8, 180, 0);
            _team.Add(feet.Object.Add<FigureView>(view =>
            {
                (view.Address, view.HasShadow, view.IsCloseUp) = (figure, false, true);
                // Figures get the same height of 196, but small ones aren't enlarged beyond 1.7: a
                // height of 140 gives 1.4, one of 100 is held at 1.7.
                view.Loaded += shown => shown.Transform.LocalScale = Vector3.One * MathF.Min(1.7f, FigureHeight / shown.Figure!.Height);
            }));
        }
        // In a low window the number makes room for their heads.
        float left = Math.Clamp(_screen.Height + SignTop - floor - FigureHeight - 30, SignHeight / 2, SignHeight);
        (_sign.LocalScale, _sign.AnchoredPosition) = (Vector3.One * (left / SignHeight), new Vector2(0, SignTop - left / 2));
        // The list was filled backwards, so the cheering starts with the last hero and ends with
        // the first, at 0.6, 0.85, 1.1 seconds and so on. The target lets OnDestroyed stop what is
        // still to come.
        for (int i = 0; i < _team.Count; i++)
        {
            var hero = _team[i];
            Tweens.Sequence().InsertCall(0.6f + i * CheerApart, () => hero.Player?.Play("Victory", restart: true)).SetTarget(this);
        }
    }

    /// Whom the level's cards brought along comes in person, also when the player is in a hurry.
    private void MeetWhoJoins(Prize prize)
    {
        var player = Rozaru.Player.Get()!;
        // Only heroes that are both newly unlocked and among this prize's cards; others unlocked
        // elsewhere stay on the list.
        _joining.AddRange(player.Inventory.NewItems?.HeroesAutoUnlocked.Where(hero => prize.HeroCards.Any(cards => cards.Id == hero)) ?? []);
        if (_joining.Count == 0) return;
        // Handed over at once and not when shown, so the heroes count as seen however the modal
        // ends.
        player.MetaGame?.ConsumeNewItems(new Proto.Player.NewItems { HeroesAutoUnlocked = { _joining } });
        Tweens.Sequence().InsertCall(JoinDelay, Introduce).SetTime(TweenTime.Unscaled).SetTarget(this);
    }

    private void Introduce()
    {
        // Runs from the timer and from closing. Emptying the list makes the second run do nothing,
        // so nobody is introduced twice.
        foreach (var hero in _joining) HeroJoinsModal.Open().Setup(hero);
        _joining.Clear();
    }

    public override void OnBackPressed() => OnClosePressed();

    public override void OnClosing()
    {
        base.OnClosing();
        // Closing before the 1.8 seconds are over still brings the heroes in.
        Introduce();
        Rozaru.Player.Get()?.InvokeInventoryChanged();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // Stops the cheers and the introduction that name this modal as target, which would
        // otherwise run after it is gone.
        Tweens.Kill(this);
    }
}
