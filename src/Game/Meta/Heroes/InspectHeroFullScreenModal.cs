using Game.Backend;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.GameCurrency;
using Proto.GameData.Features;
using Proto.GameData.Quests;
using Hero = Proto.Player.Inventory.Types.Hero;
using NewItems = Proto.Player.NewItems;

namespace Game.Meta;

/// One hero, large: who he is, what he can do, and what makes him better.
[Dialog("Hero/InspectHeroFullScreenModal", FullScreen = true, UseDefaultFade = false)]
public sealed partial class InspectHeroFullScreenModal : Modal, IApplyRewardHandler
{
    public const float DPS_STAT_MULTIPLIER = 9.375f;

    private LinkedListNode<CardSetup>? _heroSetupNode;
    private Hero _inspectedHero = new();
    private InspectModalViewMode _inspectViewMode;
    private Proto.Config.Hero? _inspectedHeroWorldDef;
    private GameCurrencyPrice? _levelUpPrice;

    // Sequences
    private Sequence? _levelUpSequence, _evolveSequence, _unlockSequence;

    private static Player? Player => Rozaru.Player.Get();
    private static MetaGameTools? Rules => Player?.MetaGame;

    public static InspectHeroFullScreenModal Open() => UIModalService.Open<InspectHeroFullScreenModal>();

    public Vector3 RewardWorldPoint => _stage.Position;
    public Vector3 RewardFallbackCollectWorldPoint => new(0, 0, 100);

    public override bool CanOpen() => Rozaru.Features.Get()?.IsFeatureUnlockedAndEnabledWithToastText(FeatureId.Heroes, "coming_soon") ?? false;

    protected override void OnCreated()
    {
        SetTopBar(true, Counters());
        base.OnCreated();
        if (Rules is { } rules) rules.InventoryChangedEvent += OnInventoryChanged;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        KillAllTweens();
        if (Rules is { } rules) rules.InventoryChangedEvent -= OnInventoryChanged;
    }

    public override void OnBackPressed() => Close();

    /// With the others of the list to the left and right.
    public InspectHeroFullScreenModal SetHero(LinkedListNode<CardSetup>? heroSetupNode)
    {
        if (heroSetupNode?.Value is not HeroCardSetup card) return this;
        _heroSetupNode = heroSetupNode;
        _levelUpButton.ReadPriceAnew();
        _evolveButton.ReadPriceAnew();
        return Player?.Inventory?.FindHero(card.HeroId) is { } owned
            ? SetHero(owned, InspectModalViewMode.Owned)
            : SetHero(new Hero { Id = card.HeroId, Level = 1 }, InspectModalViewMode.NotOwned);
    }

    /// The player's own as he is now, and anybody else as he begins.
    public InspectHeroFullScreenModal SetHero(CharacterTypeId id) =>
        Player?.Inventory?.FindHero(id) is { } owned
            ? SetHero(owned, InspectModalViewMode.Owned) : SetHero(InspectModalTools.CreateHero(id, 1), InspectModalViewMode.Examine);

    public InspectHeroFullScreenModal SetHero(Hero invHero, InspectModalViewMode inspectViewMode)
    {
        KillAllTweens();
        (_inspectedHero, _inspectViewMode, _inspectedHeroWorldDef) = (invHero, inspectViewMode, World.GetHeroDef(invHero.Id));
        SetupDetails();
        SetupButtons();
        if (Player?.Inventory?.NewItems?.Heroes.Contains(invHero.Id) == true) Rules?.ConsumeNewItems(new NewItems { Heroes = { invHero.Id } });
        return this;
    }

    public override void SetupUsingQuestMetaData(QuestDefinition.Types.MetaData metaData)
    {
        base.SetupUsingQuestMetaData(metaData);
        SetHero(metaData.CharacterId);
    }

    private void SetPreviousHero() => Browse(_heroSetupNode?.Previous, -1);
    private void SetNextHero() => Browse(_heroSetupNode?.Next, 1);

    private void Browse(LinkedListNode<CardSetup>? node, int way)
    {
        if (node is null || !InputEnabled) return;
        SetHero(node);
        SlideIn(way);
    }

    /// Skills, powers and looks have pages of their own, which change the hero behind this one's back.
    private void OnInventoryChanged()
    {
        if (IsClosing || IsAnimating || _awaitsReply || _inspectViewMode != InspectModalViewMode.Owned
            || Player?.Inventory?.FindHero(_inspectedHero.Id) is not { } hero)
            return;
        _inspectedHero = hero;
        SetupDetails();
        SetupButtons();
    }

    public static float CalculateTweakedDpsValue(AbilityDef ability, float level, float starRank) =>
        CombatMaths.CalculateScaledDps(ability, level, starRank) * DPS_STAT_MULTIPLIER;
}
