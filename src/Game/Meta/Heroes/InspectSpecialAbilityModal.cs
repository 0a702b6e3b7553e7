using Game.Backend;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto.Api.Game;
using static Game.Floor.LocalizationEntries;
using Hero = Proto.Player.Inventory.Types.Hero;
using NewItems = Proto.Player.NewItems;
using StatBonusDef = Game.Battle.StatBonusDef;

namespace Game.Meta;

/// A hero's special power: what it does now, the steps that make it stronger, and the price of the next one.
[Dialog("Hero/InspectSpecialAbilityModal", TapOutsideToClose = true)]
public sealed partial class InspectSpecialAbilityModal : Modal
{
    public enum UpgradeLockState { LockedHeroNotRolledOutYet, LockedRequirementsNotMet, LockedNonOwnedViewMode, Unlocked }

    private Hero _hero = new();
    private StatBonusDef? _statBonuses;
    private CharacterDef? _charDef;
    private UpgradeLockState _upgradeLockState;
    private InspectModalViewMode _viewMode;
    private bool _setScrollPos;

    private static Player Player => Rozaru.Player.Get()!;
    private static MetaGameTools Rules => Player.MetaGame!;

    private SpecialAbilityLevelDef[] Upgrades => _charDef?.SpecialAbilityUpgrades ?? [];

    public static InspectSpecialAbilityModal Open() => UIModalService.Open<InspectSpecialAbilityModal>();

    protected override void OnCreated()
    {
        base.OnCreated();
        Rules.InventoryChangedEvent += OnInventoryChanged;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (Shell.Instance is not null && Rozaru.Player.Get()?.MetaGame is { } rules) rules.InventoryChangedEvent -= OnInventoryChanged;
    }

    public override void OnBackPressed() => OnClosePressed();
    public void OnPressClose() => OnClosePressed();

    public void OnInventoryChanged()
    {
        if (!IsClosing && Player.Inventory?.FindHero(_hero.Id) is { } hero && _viewMode == InspectModalViewMode.Owned) Setup(hero, _statBonuses, _viewMode);
    }

    public InspectSpecialAbilityModal Setup(Hero hero, StatBonusDef? statBonuses, InspectModalViewMode viewMode)
    {
        (_hero, _statBonuses, _viewMode, _charDef) = (hero, statBonuses, viewMode, NewCharacterAssets.Instance?.GetCharacterDef(hero.Id, ""));
        var asset = NewCharacterAssets.Instance?.GetCharacterAsset(hero.Id, true);
        _specialIconImage.SetStaticSprite(NewCharacterAssets.Instance?.GetSpecialAbilityCard(hero.Id));
        _nameText.SetLocalizationReference(asset?.LocalizedUltimatePowerName);
        _descriptionText.SetLocalizationReference(asset?.LocalizedUltimatePowerDescription);
        _upgradeLockState = GetUpgradeLockState();
        ShowStats();
        ShowUpgrades();
        ShowButtons();
        if (Rules.ShowHeroPowerUpgradesAsNew(hero.Id)) Rules.ConsumeNewItems(new NewItems { HeroPowerUpgrades = { hero.Id } });
        return this;
    }

    public UpgradeLockState GetUpgradeLockState() =>
        Upgrades.Length == 0 ? UpgradeLockState.LockedHeroNotRolledOutYet
        : _viewMode != InspectModalViewMode.Owned ? UpgradeLockState.LockedNonOwnedViewMode
        : Rules.HeroMeetsSpecialAbilityUpgradeRequirements(_hero) ? UpgradeLockState.Unlocked : UpgradeLockState.LockedRequirementsNotMet;

    /// The power with everything that changes it.
    public AbilityDef? GetAbilityToDisplay(int specialAbilityLevel)
    {
        var builder = new AbilityBuilder(_charDef?.SpecialAbility);
        foreach (var owned in _hero.PassivesOwned)
        {
            // One that has not been learned yet overrides nothing.
            if (owned.Level < 1 || World.GetPassiveDef(owned.Id) is not { Effect: PassiveDef.EffectType.OverrideSpecialAbility } passive) continue;
            builder.OverrideAbility(PassiveDef.ForLevel(passive.OverriddenSpecialAbilityIds, owned.Level) is { } id
                ? _charDef?.GetAction(id) : PassiveDef.ForLevel(passive.OverriddenSpecialAbilities, owned.Level));
            break;
        }
        if (specialAbilityLevel > 0 && Upgrades.Length > 0)
        {
            var upgrade = Upgrades[Math.Min(specialAbilityLevel, Upgrades.Length) - 1];
            if ((string.IsNullOrEmpty(upgrade.OverrideId) ? upgrade.Override : _charDef?.GetAction(upgrade.OverrideId)) is { } instead)
                builder.OverrideAbility(instead);
            if (upgrade.Mod is { } mod) builder.ApplyMod(mod);
        }
        return builder.Build(out _);
    }

    private void ShowStats()
    {
        _statsContentParent.Clear();
        if (StatsAt(_hero.SpecialAbilityLevel) is not { } stats) return;
        bool canUpgrade = Rules.CanHeroUpgradeSpecialAbility(_hero);
        if (canUpgrade && StatsAt(_hero.SpecialAbilityLevel + 1) is { } next) stats.SetBenefitsFromDiff(next);
        _statsContentParent.Add(stats, canUpgrade || Rules.CanHeroLevelUp(_hero));
    }

    private StatsOutputTools.StatsOutputData? StatsAt(int abilityLevel)
    {
        if (_charDef is null || GetAbilityToDisplay(abilityLevel) is not { } ability || World.GetHeroDef(_hero.Id) is not { } record) return null;
        return StatsOutputTools.CreateStatsOutput(ability, _charDef, Rules.GetRarityCorrectedHeroLevel(record.Rarity, _hero.Level), _hero.Level, _hero.StarRank,
            _statBonuses ?? new StatBonusDef(), true);
    }

    /// Why the steps are closed.
    public LocalizedKey GetLockedText(out object[]? args)
    {
        args = null;
        if (Upgrades.Length == 0) return UI_HERO_POWER_UPGRADES_COMING_SOON;
        if (Rules.HeroMeetsSpecialAbilityUpgradeRequirements(_hero)) return EMPTY;
        var setup = Player.MetaGameSetup;
        int level = setup?.LevelCaps?.MaxHeroLevel ?? 0;
        int passive = setup?.HeroPowerUpgradeRules?.MinPassiveLevel ?? 0;
        args = passive < 1 ? [level] : [level, passive];
        return passive < 1 ? UI_UNLOCK_HERO_POWER_UPGRADES : UI_UNLOCK_HERO_POWER_UPGRADES_SKILLS;
    }

    public void OnPressUpgrade()
    {
        if (!Rules.HeroMeetsSpecialAbilityUpgradeRequirements(_hero) || !Rules.CanAffordHeroSpecialAbilityUpgrade(_hero)) return;
        AudioWrapper.Instance?.PostEvent("play_ui_resource_shop_purchase");
        AudioWrapper.Instance?.PostEvent("play_ui_resource_shop_purchase_coin");
        InputEnabled = false;
        Ask.Backend(Player.APIClient.Queue(Operations.HeroPowerUpgrade, new() { HeroId = _hero.Id }), HandleRequestEndSuccess, failed: HandleRequestEndFailure);
    }

    private void HandleRequestEndSuccess(HeroPowerUpgradeResponse reply)
    {
        var actions = Shell.Instance!.GameActions;
        actions.Queue(new GameActionPlayerLevelUpAll());
        actions.Start(false);
        if (!this.Exists()) return;
        InputEnabled = true;
        Celebrate();
    }

    private void HandleRequestEndFailure()
    {
        if (this.Exists()) InputEnabled = true;
    }

    private int CardsOwned => Player.Inventory?.FindHeroCards(_hero.Id)?.CardsOwned ?? 0;
}
