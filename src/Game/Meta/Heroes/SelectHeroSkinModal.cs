using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;
using Hero = Proto.Player.Inventory.Types.Hero;

namespace Game.Meta;

/// Dresses a hero in one of his looks, or says where there are more.
public sealed class SelectHeroSkinModal : Modal
{
    private const int Slots = 4;
    private static readonly Vector2 _slotSize = new(132, 156);

    private HeroStand _currentCard = null!;
    private LocalizedTextLabel _skinNameText = null!, _description = null!, _buttonText = null!;
    private ScalingButton _setButton = null!;
    private readonly List<SelectSkinCard> _displayedCards = [];

    private SelectSkinCard? _selectedSkin;
    private CharacterTypeId _heroId;
    private HeroSkinId _equippedSkinId;

    private static Player? Player => Rozaru.Player.Get();

    public static SelectHeroSkinModal Open() => UIModalService.Open<SelectHeroSkinModal>("Hero/SelectHeroSkinModal");

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        frame.Body.Spacing = new Vector2(0, 12);
        _skinNameText = frame.Title;
        var stage = frame.AddRoom("Stage", 400);
        var rays = Kit.Picture(stage, "glow", 3.4f);
        rays.Color = Palette.Critical.WithAlpha(0.55f);
        _currentCard = HeroStand.Create(stage, 270);
        _currentCard.Rect.Center(new Vector2(0.5f, 0), new Vector2(0, 70), Vector2.Zero);
        _description = frame.AddText(28, isSecond: true);
        var row = frame.AddRoom("Looks", _slotSize.Y + 24);
        row.Object.Add<Row>(made => (made.Spacing, made.Alignment, made.Padding) = (new Vector2(16, 0), new Vector2(0.5f, 0.5f), new Vector4(0, 12, 0, 12)));
        for (int i = 0; i < Slots; i++) _displayedCards.Add(SelectSkinCard.Create(row, _slotSize));
        _setButton = frame.AddButton<ScalingButton>("go");
        _buttonText = _setButton.Face!.Content!.Object.GetInChildren<LocalizedTextLabel>()!;
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        if (Player is { } player) player.InventoryChangedEvent += OnInventoryChanged;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (Shell.Instance is not null && Player is { } player) player.InventoryChangedEvent -= OnInventoryChanged;
    }

    public override void OnBackPressed() => Close();

    private void OnInventoryChanged()
    {
        if (IsClosing || Player?.Inventory?.FindHero(_heroId) is not { } hero) return;
        var looked = _selectedSkin;      // who has just bought it wants to wear it
        Setup(hero);
        if (looked is not null) Select(looked);
    }

    public void Setup(Hero stats)
    {
        if (Player is not { MetaGame: { } rules } player) return;
        (_heroId, _equippedSkinId) = (stats.Id, rules.GetSkinId(stats.Id, stats.VisualVariantSkin));
        Fill(0, HeroSkinId.Default, rules);
        int next = 1, worn = 0;
        foreach (var skin in player.GameConfiguration.World.HeroSkins?.HeroSkins_ ?? [])
        {
            if (skin.HeroId != _heroId || next == _displayedCards.Count) continue;
            if (skin.Id == _equippedSkinId) worn = next;
            Fill(next++, skin.Id, rules);
        }
        for (; next < _displayedCards.Count; next++) _displayedCards[next].SetEmpty(true);
        Select(_displayedCards[worn]);
    }

    private void Fill(int slot, HeroSkinId skin, MetaGameTools rules)
    {
        var card = _displayedCards[slot];
        card.Setup(CardOf(skin));
        card.SetEmpty(false);
        card.SetEnableButtons(true);
        card.SetLock(!rules.DoesPlayerOwnHeroSkin(skin));
        (card.SkinId, card.Name) = (skin, skin.ToString());
        card.SetSelected(false);
        card.SetButtonAction(() => Select(card));
    }

    private CardSetup CardOf(HeroSkinId skin) => skin == HeroSkinId.Default ? CardSetup.CreateDefaultHeroSkinCard(_heroId) : CardSetup.CreateHeroSkinCard(skin);

    private void Select(SelectSkinCard card)
    {
        _selectedSkin?.SetSelected(false);
        _selectedSkin?.SetButtonInteractable(true);
        _selectedSkin = card;
        card.SetSelected(true);
        card.SetButtonInteractable(false);
        _currentCard.Show(_heroId, Player?.MetaGame?.GetHeroSkinDef(card.SkinId)?.VisualVariantSkin ?? "", false);
        _skinNameText.SetLocalizationReference(LocalizationGlobals.GetHeroSkinTitle(card.SkinId));
        _description.SetLocalizationReference(LocalizationGlobals.GetHeroSkinDescription(card.SkinId));
        UpdateActionButton(card.SkinId);
    }

    private void UpdateActionButton(HeroSkinId skin)
    {
        _setButton.OnClick.RemoveAllListeners();
        if (Player?.MetaGame?.DoesPlayerOwnHeroSkin(skin) == true)
        {
            _buttonText.SetLocalizationReference(skin == _equippedSkinId ? HeroTexts.Worn : LocalizationEntries.UI_SET_HERO_SKIN);
            _setButton.Interactable = skin != _equippedSkinId;
            _setButton.OnClick.AddListener(() => Equip(skin));
            return;
        }
        _setButton.Interactable = true;
        var info = ProductFinder.GetProductInfo(skin);
        bool isAlone = Player?.ShopInventoryInfo?.ProductsV2.Any(product => product == info.product) == true;
        _buttonText.SetLocalizationReference(isAlone ? LocalizationEntries.UI_BUY_NOW : info.localizedLocationDescription);
        _setButton.OnClick.AddListener(() => info.redirectToProductAction?.Invoke());
    }

    private void Equip(HeroSkinId skin)
    {
        if (Player is not { } player || player.Inventory?.FindHero(_heroId) is null) return;
        Ask.Backend(player.APIClient.Queue(Operations.HeroSkinEquip, new() { HeroId = _heroId, SkinToEquip = skin }), _ =>
        {
            _equippedSkinId = skin;
            TolvenarkFloatingTextManager.ShowToastText("skin_set", LocalizationEntries.MSG_HERO_SKIN_SET);
            if (!this.Exists() || player.Inventory?.FindHero(_heroId) is not { } hero) return;
            Setup(hero);
            _currentCard.Cheer();
        });
    }
}
