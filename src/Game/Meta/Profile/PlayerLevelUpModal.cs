using Engine.Figures;
using Engine.Ui;
using Proto;

namespace Game.Meta;

/// Celebrates a new level of the player, or tells what the next one will bring.
public sealed class PlayerLevelUpModal : Modal
{
    public enum EDisplayMode { LevelUp, LevelInfo }

    private const float FigureHeight = 250, CheerApart = 0.25f;      // logical units, seconds

    private readonly List<FigureView> _team = [];
    private LocalizedTextLabel _title = null!, _unlockText = null!;
    private Label _level = null!;
    private UIProgressBar _xp = null!;
    private UiRect _unlocks = null!, _rewards = null!, _screen = null!, _panel = null!;

    public static PlayerLevelUpModal? Open(int newLevel, Prize? prize, IReadOnlyList<ChestReward> chests)
    {
        var modal = Rozaru.Modals.Get()?.OpenModal<PlayerLevelUpModal>("Player/PlayerLevelUpModal");
        modal?.Setup(newLevel, prize, chests);
        return modal;
    }

    /// What comes with the next level.
    public static PlayerLevelUpModal Open()
    {
        var modal = UIModalService.Open<PlayerLevelUpModal>("Player/PlayerLevelUpModal");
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
        var sign = Kit.Picture(_screen, "level");
        sign.Rect.Center(new Vector2(0.5f, 1), new Vector2(0, -350), sign.Rect.Size * (290 / sign.Rect.Height));
        _level = Kit.Text(sign.Transform, "", 150);
        _level.Rect.Fill();
        _level.Color = Palette.Critical;
        _xp = UIProgressBar.Create(_screen);
        _xp.Rect.Center(new Vector2(0.5f, 1), new Vector2(0, -540), new Vector2(460, 48));

        var panel = Kit.Frame(_screen, "panel");
        panel.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, 190), new Vector2(740, 430));
        _panel = panel.Rect;
        _rewards = panel.Transform.AddRect("Rewards").Top(214, 30, 20);
        _rewards.LocalScale = Vector3.One * 1.3f;
        _unlockText = GameKit.Print(panel.Transform, 28);
        _unlockText.Rect.Bottom(36, 142);
        _unlocks = panel.Transform.AddRect("Unlocks").Bottom(112, 26, 30);
        _unlocks.Object.Add<Row>(row => (row.Alignment, row.Spacing) = (new Vector2(0.5f, 0.5f), new Vector2(10, 0)));

        var thanks = GameKit.Button(_screen, "go", LocalizationEntries.UI_COLLECT, null, 54);
        thanks.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, 40), new Vector2(360, 132));
        CloseButton = thanks;
    }

    public void Setup(int newLevel, Prize? prize, IReadOnlyList<ChestReward> chestRewards)
    {
        SetDisplayMode(EDisplayMode.LevelUp);
        _title.SetLocalizationReference(LocalizationEntries.UI_PLAYER_LEVEL_UP);
        _level.SetNumber(newLevel);
        var all = prize?.Clone() ?? new Prize();
        all.ChestPrizes.Clear();
        all.ChestPrizes.AddRange(chestRewards.Select(chest => new ChestPrize { Id = chest.ChestId }));
        GenerateRewards(all, "ui:heroes_unlocked", "ui:spells_unlocked");
        ShowTeam();
        AudioWrapper.Instance?.PostEvent("play_ui_progress_char_levelup");
    }

    public void SetupAsInfoModal()
    {
        if (Rozaru.Player.Get() is not { MetaGame: { } rules } player) return;
        SetDisplayMode(EDisplayMode.LevelInfo);
        int level = player.Inventory.Player.Level, needed = rules.CalcXpRequirementForNextLevel();
        int held = Rozaru.Currency.Get()?.GetGameCurrencyBalance(InventoryExtension.GameCurrencyEnumIdPlayerXp) ?? 0;
        _title.SetLocalizationReference(LocalizationEntries.UI_PLAYER_LEVEL, level);
        _level.SetNumber(level);
        bool isHighest = rules.IsPlayerMaxLevel();
        _xp.SetRange(0, isHighest ? 1 : needed);
        _xp.SetValue(isHighest ? 1 : held);
        GenerateRewards(rules.GetPlayerLevelUpPrize(level + 1) ?? new Prize(), "ui:heroes_will_be_unlocked", "ui:spells_will_be_unlocked");
    }

    public void SetDisplayMode(EDisplayMode mode) => _xp.Object.ActiveSelf = mode == EDisplayMode.LevelInfo;

    private void GenerateRewards(Prize prize, string heroesText, string spellsText)
    {
        ProductContentArea.Create(_rewards).Fill(prize, CardCollection.CardSettings);
        var cards = prize.HeroUnlocks.Select(hero => (CardSetup?)CardSetup.CreateHeroCardFromInventory(hero, CardSetup.NotSet, CardSetup.FormatType.Cross, null))
            .Concat(prize.SpellIdUnlocks.Select(spell => (CardSetup?)CardSetup.CreateSpellCardFromInventory(spell, CardSetup.NotSet, CardSetup.FormatType.Cross, null))).OfType<CardSetup>().ToList();
        _unlockText.Object.ActiveSelf = cards.Count > 0;
        if (cards.Count == 0)
        {
            _panel.Place(new Vector2(0.5f, 0), new Vector2(0, 260), new Vector2(740, 290));
            _rewards.Center(new Vector2(0.5f, 0.5f), new Vector2(0, 8), new Vector2(560, 130));
            return;
        }
        _unlockText.SetLocalizationReference(new LocalizedKey(LocalizationEntries.LOC_GENERAL_TEXTS, prize.HeroUnlocks.Count > 0 ? heroesText : spellsText));
        var template = Engine.Assets.LoadNow<Template>("Cards/SmallRewardCard").Result!;
        foreach (var card in cards)
        {
            var view = template.Instantiate<CardBasic>(_unlocks);
            view.Setup(card, CardUtils.GetDefaultCardLayoutOption(card.CardType, CardLayoutOption.ShowAmount(false), CardLayoutOption.ShowCardName(false)));
            view.Transform.LocalScale = Vector3.One * 0.54f;
            view.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(92, 112));
        }
    }

    /// The heroes jump one after another.
    private void ShowTeam()
    {
        var inventory = Rozaru.Player.Get()!.Inventory;
        var heroes = inventory.Heroes.Select(hero => hero.Id).Take(3).ToList();
        for (int i = 0; i < heroes.Count; i++)
        {
            if (HeroStand.FigureOf(heroes[i]) is not { } figure) continue;
            var feet = _screen.AddRect("Hero").Center(new Vector2(0.5f, 0), new Vector2((i - (heroes.Count - 1) / 2f) * 230, 650), Vector2.Zero);
            feet.LocalRotation = Quaternion.Euler(-8, 180, 0);
            _team.Add(feet.Object.Add<FigureView>(view =>
            {
                (view.Address, view.HasShadow, view.IsCloseUp) = (figure, false, true);
                view.Loaded += shown => shown.Transform.LocalScale = Vector3.One * MathF.Min(1.7f, FigureHeight / shown.Figure!.Height);
            }));
        }
        for (int i = 0; i < _team.Count; i++)
        {
            var hero = _team[i];
            Tweens.Sequence().InsertCall(0.6f + i * CheerApart, () => hero.Player?.Play("Victory", restart: true)).SetTarget(this);
        }
    }

    public override void OnBackPressed() => OnClosePressed();

    public override void OnClosing()
    {
        base.OnClosing();
        Rozaru.Player.Get()?.InvokeInventoryChanged();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Tweens.Kill(this);
    }
}
