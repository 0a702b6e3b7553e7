using Engine.Ui;
using Game.Backend;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;
using Hero = Proto.Player.Inventory.Types.Hero;

namespace Game.Meta;

/// Dresses a hero in one of his looks, or says where there are more.
[Dialog("Hero/SelectHeroSkinModal", TapOutsideToClose = true)]
public sealed class SelectHeroSkinModal : Modal
{
    private const float Width = 592, Gap = 10,
        Edge = 12;      // of the row: what doesn't fit peeks in, and the edge leaves room for the light round what is chosen
    private static readonly Vector2 _slotSize = new(126, 150);

    private HeroStand _currentCard = null!;
    private LocalizedTextLabel _skinNameText = null!, _description = null!, _buttonText = null!;
    private ScalingButton _setButton = null!;
    private ScrollView _looks = null!;
    private readonly List<SelectSkinCard> _displayedCards = [];

    private SelectSkinCard? _selectedSkin;
    private CharacterTypeId _heroId;
    private HeroSkinId _equippedSkinId;
    private bool _mayHideWorn;

    private static Player? Player => Rozaru.Player.Get();

    public static SelectHeroSkinModal Open() => UIModalService.Open<SelectHeroSkinModal>();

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
        _looks = Kit.Strip(frame.AddRoom("Looks", _slotSize.Y + 2 * Edge), Gap);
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
        List<HeroSkinId> looks = [HeroSkinId.Default,
            .. (player.GameConfiguration.World.HeroSkins?.HeroSkins_ ?? []).Where(skin => skin.HeroId == _heroId).Select(skin => skin.Id)];
        while (_displayedCards.Count < looks.Count) _displayedCards.Add(SelectSkinCard.Create(_looks.Content!, _slotSize));
        for (int i = 0; i < _displayedCards.Count; i++)
        {
            if (i < looks.Count) Fill(i, looks[i], rules);
            else _displayedCards[i].SetEmpty(true);
        }
        float free = Width - looks.Count * (_slotSize.X + Gap) + Gap;
        _looks.Content!.Object.Get<Row>()!.Padding = new Vector4(MathF.Max(Edge, free / 2), Edge, Edge, Edge);
        Select(_displayedCards[Math.Max(0, looks.IndexOf(_equippedSkinId))]);
        _mayHideWorn = free < 0;
    }

    protected override void Update()
    {
        base.Update();
        if (!_mayHideWorn || _looks.Range.X <= 0) return;
        _mayHideWorn = false;
        float middle = Edge + _displayedCards.IndexOf(_selectedSkin!) * (_slotSize.X + Gap) + _slotSize.X / 2;
        _looks.Offset = new Vector2(Math.Clamp(middle - Width / 2, 0, _looks.Range.X), 0);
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
        bool isOwned = Player?.MetaGame?.DoesPlayerOwnHeroSkin(skin) == true;
        _setButton.SetDimmedInactive(isOwned && Player?.Inventory?.FindHero(_heroId) is null);      // nobody is there to wear it
        if (isOwned)
        {
            _buttonText.SetLocalizationReference(LocalizationEntries.UI_SET_HERO_SKIN);
            _setButton.OnClick.AddListener(() => Equip(skin));
            return;
        }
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
