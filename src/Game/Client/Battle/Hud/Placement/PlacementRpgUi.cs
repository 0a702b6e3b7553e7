using Game.Battle;
using Game.Ui;
using Proto.Ui;

namespace Game.Client;

/// What a run shows at the top: its lives, score, loot and time, as far as the run's rules ask for them.
public sealed class PlacementRpgUi : LevelUiBase
{
    public const float BASE_UI_HEIGHT = 100;

    [Authored] private UiRect _indicatorsRoot = null!;
    [Authored] private LivesIndicatorUi _livesIndicatorTemplate = null!;
    [Authored] private ScoreIndicatorUi _scoreIndicatorTemplate = null!;
    [Authored] private LootIndicatorUi _lootIndicatorTemplate = null!;
    [Authored] private LevelTimerUi _timerTemplate = null!;
    [Authored] private FallenHeroUi _fallenTemplate = null!;
    [Authored] private CardSpriteSettings? _lootCardSettings;

    private List<LevelUiBase> _indicators = [];
    private LivesIndicatorUi? _livesIndicator;
    private LootIndicatorUi? _lootIndicator;
    private LevelTimerUi? _levelTimer;

    public CardSpriteSettings? LootCardSettings => _lootCardSettings;
    public LevelTimerUi? LevelTimer => _levelTimer;

    protected override void OnCreated() => HideTemplates();

    public void Setup(IngameUIConfig uiConfig, LevelGo level, PlacementRpgLoot loot)
    {
        foreach (var old in _indicators) old.Object.Destroy();
        (_indicators, _livesIndicator, _lootIndicator, _levelTimer) = ([], null, null, null);
        foreach (var config in uiConfig.Indicators)
            switch (config.Type)
            {
                case IngameIndicatorType.Lives:
                    var lives = Make(_livesIndicatorTemplate);
                    lives.Setup(config);
                    _livesIndicator ??= lives;
                    break;
                case IngameIndicatorType.Score:
                    Make(_scoreIndicatorTemplate).Setup(level, config);
                    break;
                case IngameIndicatorType.Loot:
                    var bag = Make(_lootIndicatorTemplate);
                    bag.Setup(config, loot);
                    _lootIndicator ??= bag;
                    break;
                case IngameIndicatorType.Timer:
                    var timer = Make(_timerTemplate);
                    _levelTimer ??= timer;
                    break;
            }
        HideTemplates();
    }

    private T Make<T>(T template) where T : LevelUiBase
    {
        var made = template.Object.Copy(_indicatorsRoot).Get<T>()!;
        made.Object.ActiveSelf = true;
        _indicators.Add(made);
        return made;
    }

    private void HideTemplates() =>
        _livesIndicatorTemplate.Object.ActiveSelf = _scoreIndicatorTemplate.Object.ActiveSelf = _lootIndicatorTemplate.Object.ActiveSelf =
            _timerTemplate.Object.ActiveSelf = _fallenTemplate.Object.ActiveSelf = false;

    public void CountLootElsewhere(CurrencyEnum currency, UIGameCurrency counter) => _lootIndicator?.CountElsewhere(currency, counter);
    /// Below all that is counted.
    public void ShowFallen(CharacterGo hero)
    {
        var shown = _fallenTemplate.Object.Copy(_fallenTemplate.Transform.Parent).Get<FallenHeroUi>()!;
        shown.Object.ActiveSelf = true;
        shown.Setup(hero);
    }

    public void SetLives(int lives) => _livesIndicator?.SetLives(lives);
    public Transform? GetLifeImageTransform(int life) => _livesIndicator?.GetLifeImageTransform(life);
    public int GetShownLootAmount(CurrencyEnum currency) => _lootIndicator?.GetShownLootAmount(currency) ?? 0;
    public Transform? GetLootTransform(CurrencyEnum currency) => _lootIndicator?.GetLootTransform(currency);
    public void SetTrueLootInBag(CurrencyEnum currency, int amount) => _lootIndicator?.SetTrueLootInBag(currency, amount);
    public void AddToSpoofedLootBag(CurrencyEnum currency, int amount, int inBag) => _lootIndicator?.AddToSpoofedLootBag(currency, amount, inBag);
    public void TickleLootBagIcon(CurrencyEnum currency) => _lootIndicator?.TickleLootBagIcon(currency);
    public void SetLootDisplayMode(LootDisplayMode mode) => _lootIndicator?.SetLootDisplayMode(mode);
    public float GetUiHeight() => MathF.Max(BASE_UI_HEIGHT, _lootIndicator?.GetLootIconsHeight() ?? 0);
}
