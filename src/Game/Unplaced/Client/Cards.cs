using Game.Battle;
using Game.Floor;
using Proto;
using static Game.Floor.LocalizationEntries;

namespace Game.Client;

public partial class CardSetup
{
    /// What the cards of a spell have in common, whoever owns it. None for a spell that has not been made yet.
    public static SpellCardSetup? CreateSpellCardShared(SpellTypeId id, int amount, FormatType formatType, CardSpriteSettings? cardSpriteSettings) =>
        NewCharacterAssets.Instance?.GetSpellAsset(id) is null ? null : BeginSpellCard(id, amount, formatType, cardSpriteSettings);

    public static CardSetup CreateTimeDurationCard(long duration, CardConfig? cardConfig) =>
        new() { CardType = CardType.TimeDuration, Config = cardConfig, LocalizedName = EMPTY, Amount = (int)duration };

    /// Tools that author content have no running game.
    public static bool CanAccessSingletons() => Shell.Instance is not null;

    public static CardSetup Create() => new();
}

public sealed partial class CardSpriteSettings
{
    public CardConfig? TimeDuration;
}
