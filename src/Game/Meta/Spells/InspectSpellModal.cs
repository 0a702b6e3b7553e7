using Game.Backend;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.GameData.BattleInteractions;
using static Game.Floor.LocalizationEntries;
using NewItems = Proto.Player.NewItems;
using Spell = Proto.Player.Inventory.Types.Spell;
using UnlockSpellBoost = Proto.Player.Inventory.Types.UnlockSpellBoost;

namespace Game.Meta;

/// One spell: what it does, and what makes it stronger.
[Dialog("Spell/InspectSpellModal", TapOutsideToClose = true)]
public sealed partial class InspectSpellModal : Modal
{
    private Spell _stats = new();
    private SpellDef? _spellDef;
    private NewSpellAsset? _spellAsset;
    private LinkedListNode<CardSetup>? _cardSetupNode;
    private InspectModalViewMode _viewMode;
    private UnlockSpellBoost? _boostCache;

    private static Player Player => Rozaru.Player.Get()!;
    private static MetaGameTools Rules => Player.MetaGame!;

    public static InspectSpellModal Open() => UIModalService.Open<InspectSpellModal>();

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

    public void OnInventoryChanged()
    {
        if (!IsClosing) RefreshVisuals();
    }

    public void RefreshVisuals()
    {
        if (_cardSetupNode is { } node) SetSpell(node);
        else if (_spellDef is not null)
            SetSpell(_viewMode == InspectModalViewMode.Owned && Player.Inventory?.FindSpell(_stats.TypeId) is { } owned ? owned : _stats, _viewMode);
    }

    /// With the others of the list to the left and right.
    public InspectSpellModal SetSpell(LinkedListNode<CardSetup>? node)
    {
        if (node?.Value is not SpellCardSetup card) return this;
        _cardSetupNode = node;
        return Player.Inventory?.FindSpell(card.SpellId) is { } owned
            ? SetSpell(owned, InspectModalViewMode.Owned) : SetSpell(new Spell { Level = 1, TypeId = card.SpellId }, InspectModalViewMode.NotOwned);
    }

    /// The player's own as it is now, and any other as it begins.
    public InspectSpellModal SetSpell(SpellTypeId id) =>
        Player.Inventory?.FindSpell(id) is { } owned
            ? SetSpell(owned, InspectModalViewMode.Owned) : SetSpell(InspectModalTools.CreateSpell(id, 1), InspectModalViewMode.Examine);

    public InspectSpellModal SetSpell(Spell stats, InspectModalViewMode viewMode)
    {
        (_viewMode, _stats) = (viewMode, stats);
        ShowBoost();
        UpgradeButton.OnClick.RemoveListener(OnClickUpgrade);
        if ((_spellAsset = NewCharacterAssets.Instance?.GetSpellAsset(stats.TypeId)) is not { } asset) return this;
        _spellDef = asset.Def;

        ShowCard();
        Name.SetLocalizationReference(asset.LocalizedName);
        Description.SetLocalizationReference(asset.LocalizedDescription);
        if (World.GetSpellDef(asset.Def.Id) is { } record)
        {
            Rarity.SetLocalizationReference(LocalizationGlobals.GetLocalizedKey(record.Rarity));
            Power.SetNonLocalizedText($"{MathF.Round(MetaGameTools.CalcSpellPower(asset.Def, stats.Level, 0)):0}");
        }
        ShowPriceInBattle(stats.TypeId);
        bool isOwned = viewMode == InspectModalViewMode.Owned;
        ShowStats(StatsOutputTools.CreateStatsOutput(asset.Def, stats.Level, stats.Level, 1, null, null), isOwned && Rules.CanSpellLevelUp(stats));

        bool offerUpgrade = isOwned && !Rules.IsMaxSpellLevel(stats.Level);
        (UncollectedCloseButton.Object.ActiveSelf, UpgradeButton.Object.ActiveSelf, UncollectedOverlay.ActiveSelf) =
            (!offerUpgrade, offerUpgrade, viewMode == InspectModalViewMode.NotOwned);
        if (offerUpgrade) OfferUpgrade();
        ShowSwap();
        ShowArrows();
        return this;
    }

    private void ShowPriceInBattle(SpellTypeId spell)
    {
        IList<PlayerSpell> all = [];
        Rozaru.GameData.Get()?.PlayerSpellAssets.GetAllRaw(out all);
        var record = all.FirstOrDefault(record => record.Spell == spell);
        int price = record?.Price?.Items.FirstOrDefault()?.Amount ?? 0, stock = record?.Stock ?? 0;
        _costSign.Enabled = price > 0 && stock < 1;
        if (stock < 1) _costText.SetNumber(price);
        else _costText.Text = price > 0 ? SPELL_COST_AND_STOCK.GetLocalizedString([price, stock]) : SPELL_ONCE_A_ROOM.GetLocalizedString();
    }

    private void OfferUpgrade()
    {
        UpgradeButton.OnClick.AddListener(OnClickUpgrade);
        UpgradeButton.SetDimmedInactive(!Rules.CanSpellLevelUp(_stats));
        UpgradeButton.SaysWhyNot = static () => TolvenarkFloatingTextManager.ShowToastText("missing_resources", MSG_NOT_ENOUGH_RESOURCES);
        UpgradeCostText.Text = UpgradeButton.Price = $"{Rules.GetGoldRequiredForLevelingUpCard(_stats.Level, _stats.TypeId)}  <sprite name=\"gold\"/>";
        UpgradeCostText.Color = Rules.CanAffordSpellLevelUp(_stats) ? Color.White : Engine.Ui.Palette.TooDear;
        GainedXpText.SetLocalizationReference(LocalizationEntries.MENU_HERO_EXPERIENCE, Rules.CalcXpFromSpellLevelUp(_stats.Level));
        if (Player.Inventory?.NewItems?.Spells.Contains(_stats.TypeId) == true) Rules.ConsumeNewItems(new NewItems { Spells = { _stats.TypeId } });
    }

    private void ShowBoost()
    {
        _boostCache = _viewMode == InspectModalViewMode.Owned && Player.Inventory?.GetUnlockSpellBoost(_stats.TypeId) is { } boost
            && boost.ExpireAt > Player.ServerTimeRaw ? boost : null;
        UnlockBoostParent.ActiveSelf = _boostCache is not null;
        if (_boostCache is not { } running) return;
        UnlockBoostTimer.Show(false, UI_EXPIRE_IN);
        UnlockBoostTimer.AutoHideAfterFinnish = true;
        UnlockBoostText.SetLocalizationReference(UI_LEVEL_BOOST_NUMBER, running.LevelsBoosted);
    }

    protected override void Update()
    {
        base.Update();
        if (_boostCache is not { } boost || !UnlockBoostTimer.Object.IsActive) return;
        long left = boost.ExpireAt - Player.ServerTimeRaw;
        if (left < 0) UnlockBoostParent.ActiveSelf = false;
        else UnlockBoostTimer.UpdateTimer(left);
    }
}
