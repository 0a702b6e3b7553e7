/*
 * Shows six heroes as cards in a grid and tests that the first one can be pressed. Open gives a
 * made-up player the rules for unlocking, evolving and levelling, then the heroes, and last builds
 * one card for each row of the table. The cards are made from the hero's id and the inventory, so
 * rules and heroes have to be in place before them. Visit clicks the first card, compares what the
 * click callback left in _pressed, and disposes the player, so nothing may use the player after
 * it.
 */
using Engine;
using Engine.Ui;
using Game.Battle;
using Game.Client;
using Game.Meta;
using Proto;

namespace Gallery;

/// The cards of all heroes, as the player of a test has them.
public sealed class HeroCards : IGalleryScene
{
    /// <summary>
    /// Level 0 stands for a hero the player doesn't own yet; Cards then decides between the two
    /// looks, so Tulve with 7 cards and SmallSpearPig with 0 cover one each.
    /// </summary>
    private static readonly (CharacterTypeId Id, Rarity Rarity, ElementalType Element, int Level, int Stars, int Cards)[] Heroes =
    [
        (CharacterTypeId.CorvanGenericPaladin, Rarity.Rare, ElementalType.Earth, 12, 3, 18),
        (CharacterTypeId.PellixGenericWizard, Rarity.Epic, ElementalType.Fire, 11, 2, 40),
        (CharacterTypeId.DravekGenericBarbarian, Rarity.Epic, ElementalType.Aether, 9, 5, 3),
        (CharacterTypeId.OswennaGenericArcher, Rarity.Rare, ElementalType.Air, 1, 1, 0),
        (CharacterTypeId.Tulve, Rarity.Common, ElementalType.Water, 0, 0, 7),
        (CharacterTypeId.SmallSpearPig, Rarity.Epic, ElementalType.Earth, 0, 0, 0),
    ];

    private readonly List<CardBasic> _cards = [];
    private MadeUpPlayer _player = null!;
    private CardBasic? _pressed;

    public void Open(Host host)
    {
        Stage.FlatCamera(host, Palette.Night);
        NewCharacterAssets.Import(ContentIndex.Default).Init();
        _player = new MadeUpPlayer(host: host);
        var unlocking = new DynamicMetaGameSetup.Types.HeroUnlockMeta.Types.HeroUnlockRequirements { Rarity = Rarity.Common, CardsRequired = 10 };
        _player.Rules.HeroUnlock = new() { HeroUnlockRequirements = { unlocking } };
        _player.Rules.HeroEvolve = new();
        _player.Rules.HeroLevelUpPerLevel = new();
        // Five star ranks times three rarities make 15 evolve costs. A hero with a new rarity in
        // the table needs that rarity here too.
        for (int star = 1; star <= 5; star++)
        {
            _player.Rules.HeroLevelUpPerLevel.StarRankLimits.Add(new DynamicMetaGameSetup.Types.HeroLevelUpPerLevelMeta.Types.StarRankLimits { StarRank = star,
                MaxLevel = 20 });
            foreach (var rarity in new[] { Rarity.Common, Rarity.Rare, Rarity.Epic })
                _player.Rules.HeroEvolve.EvolveCosts.Add(new DynamicMetaGameSetup.Types.HeroEvolveMeta.Types.EvolveCost { ToStarRank = star, Rarity = rarity,
                    CardsRequired = 40 });
        }

        var panel = Kit.Frame(Canvas.Create("Cards").Transform, "panel");
        panel.Rect.Fill(12, 24, 12, 24);
        var grid = panel.Transform.AddRect("Grid").Fill(34, 40, 34, 40)
            .Object.Add<Grid>(g => (g.Cell, g.Spacing) = (new Vector2(160, 254), new Vector2(12, 24)));
        using var template = Engine.Assets.LoadNow<Template>("Cards/HeroCardWithBar");
        foreach (var (id, rarity, element, level, stars, cards) in Heroes)
        {
            _player.Hero(id, rarity, level, stars, cards);
            // Hero takes no element, so it is set afterwards on the last entry of the list. This
            // holds only while Hero appends its entry at the end.
            _player.World.Heroes.Heroes_[^1].ElementalType = element;
        }
        foreach (var (id, _, _, level, _, cards) in Heroes)
        {
            var card = template.Result!.Instantiate(grid.Transform).Get<CardBasic>()!;
            card.SetOnClickCallback(pressed => _pressed = pressed);
            card.Setup(CardSetup.CreateHeroCardFromInventory(id, CardSetup.NotSet, CardSetup.FormatType.Plain, null),
                CardLayoutOption.LevelUpArrowMode(CardLayoutOption.ELevelUpArrowMode.OnlyWhenUpdateIsAvailable));
            // Only the unowned get another mode: 7 cards give Uncollected, 0 cards give Locked.
            if (level == 0) ((CardsPanelCard)card).SetMode(cards > 0 ? CardsPanelCard.Mode.Uncollected : CardsPanelCard.Mode.Locked);
            _cards.Add(card);
        }
    }

    public void Visit(Visitor visitor)
    {
        visitor.Wait(5);
        var first = (UiRect)_cards[0].Transform;
        visitor.Click(first);
        visitor.Expect(_pressed == _cards[0], "a card can be pressed");
        _player.Dispose();
    }
}
