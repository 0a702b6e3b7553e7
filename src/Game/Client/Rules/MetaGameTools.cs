/*
 * Holds the player and the lookups that the rules of this class share. The properties ask the
 * player again at each use, so a new inventory or setup is seen at once, whereas the known ids are
 * copied once in the constructor. Static members have no player of their own and go through the
 * Rozaru services, which may not be there yet; the lookups here then answer null or 0.
 */
using Economy;
using Game.Backend;
using Game.Battle;
using Game.Floor;
using Proto;
using Proto.Config.Protoworld;
using Proto.GameData.PlayerSettings;
using Proto.Player;

namespace Game.Client;

/// The rules of the game between battles, as answers about the player's things. Made anew with every login; reads everything live and changes nothing.
public sealed partial class MetaGameTools
{
    /// What costs that nothing sets and levels that nothing reaches answer.
    public const int NotAvailable = Upgrades.NotAvailable;

    public readonly List<CharacterTypeId> KnownHeroes;
    private readonly List<SpellTypeId> _knownSpells;
    private readonly Player _player;

    /// <summary>
    /// The player must be set first, since WorldConfiguration reads it. Heroes or spells configured
    /// later do not reach the two lists.
    /// </summary>
    public MetaGameTools(Player player)
    {
        _player = player;
        KnownHeroes = [.. WorldConfiguration.Heroes?.Heroes_.Select(hero => hero.Id) ?? []];
        _knownSpells = [.. WorldConfiguration.Spells?.Spells_.Select(spell => spell.TypeId) ?? []];
    }

    /// <summary>
    /// Handlers are handed on to the player, so they stay registered there until removed, even when
    /// this object is no longer used.
    /// </summary>
    public event Player.InventoryChangedDelegate? InventoryChangedEvent
    {
        add => _player.InventoryChangedEvent += value;
        remove => _player.InventoryChangedEvent -= value;
    }

    private Inventory Inventory => _player.Inventory;
    private DynamicMetaGameSetup Setup => _player.MetaGameSetup;
    private RawWorld WorldConfiguration => _player.GameConfiguration.World;
    private static CurrencyService? Currencies => Rozaru.Currency.Get();
    internal static PlayerProfileSettings.Types.PlayerLevelUpSettings? LevelUpSettings =>
        Rozaru.GameData.Get()?.PlayerProfileSettings?.Wrapper?.Data?.PlayerLevelUpSettings;

    /// <summary>
    /// Without the currency service the balance is 0, so anything with a price counts as too
    /// expensive.
    /// </summary>
    private static int BalanceOf(CurrencyEnum currency) => Currencies?.GetGameCurrencyBalance(currency) ?? 0;
    private static int Gold => BalanceOf(InventoryExtension.GameCurrencyEnumIdGold);
    private int CardsOf(CharacterTypeId hero) => Inventory.FindHeroCards(hero)?.CardsOwned ?? 0;
    private static CharacterDef? DefinitionOf(CharacterTypeId hero) => NewCharacterAssets.Instance?.GetCharacterDef(hero, "");

    public Prize CreatePrize(IList<GameCurrencyStack> gameCurrencyStacks) => CreatePrize(new Prize(), gameCurrencyStacks);

    /// The given prize stays as it is.
    public Prize CreatePrize(Prize prize, IList<GameCurrencyStack> gameCurrencyStacks)
    {
        var sum = prize.Clone();
        foreach (var stack in gameCurrencyStacks) sum.AddCurrency(stack.CurrencyEnumId, stack.Count);
        return sum;
    }

    public StorySequence? GetStorySequence(StoryId storyId) => WorldConfiguration.StorySequences?.FirstOrDefault(story => story.Id == storyId);
}
