using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Vantor;

namespace Game.Client;

/// Says what one card shows. Made when a screen shows it, and not updated afterwards.
public partial class CardSetup
{
    /// How an amount is written.
    public enum FormatType
    {
        Unspecified, Plain, Plus, Cross, SmallCross, Seconds, Pct, Pp, PlusPp, PlusPct, PlusSec, TimeDuration2, TimeDuration3, PlainWithAfford,
    }

    public const int MaxStarRank = MetaGameTools.HighestStarRank;

    /// Of an amount, and of the end of its range.
    public const int NotSet = int.MinValue;

    public CardType CardType;
    public LocalizedKey? LocalizedName;
    public Rarity Rarity;
    public int Amount = NotSet;                 // -1 shows none; other negative ones were just spent
    public int AmountRangeMax = NotSet;
    public LocalizedKey? ToastLocalizedText;
    public LocalizedKey? AmountFormat;          // wins over the type
    public FormatType AmountFormatType = FormatType.Plain;

    // The first of these that is there is the picture.
    public Sprite? Sprite;
    public string? SpriteAddress;
    public CardConfig? Config;
    public SpriteRef? SpriteRef;

    public LocalizedKey? LevelText, LevelBoostText;
    public int CardsOwned = -1, CardsRequired = -1;     // -1: neither owned nor needed
    public bool IsItNewCard, IsCardInNewItems;
    public HeroRoleType RoleType;
    public AttackRangeType AttackRangeType;
    public Sprite? RoleSprite;
    public int ManaCost = -1;
    public ElementalType ElementalType;
    public bool ShowElementalColor;
    public CurrencyEnum GameCurrencyType;

    public Sprite? IconAsSprite => Sprite ?? Config?.Sprite;

    /// It has no picture but that of its kind.
    internal bool ShowsLook => Sprite is null && string.IsNullOrEmpty(SpriteAddress) && Config?.Sprite is not null;
    public string? IconAsAddress => !string.IsNullOrEmpty(SpriteAddress) ? SpriteAddress : !string.IsNullOrEmpty(SpriteRef?.Address) ? SpriteRef.Address : null;

    public override string ToString() => $"Type {CardType}, Owned {CardsOwned}, LocalizedName {LocalizedName}";

    /// The frame's: precious things have one like that of rare cards.
    public Rarity FrameRarity { get => field != Rarity.Invalid ? field : Rarity; set; }

    public virtual bool CanLevelUpCard() => false;
    public virtual bool IsMaxLevel() => false;
    public virtual bool CanEvolveCard() => false;
    public virtual bool IsMaxStarRank() => false;
    public virtual string GetSortParameter() => "";
    public virtual Modal? OpenInspectModalInExamineMode() => null;

    protected static MetaGameTools? Rules => Rozaru.Player.Get()?.MetaGame;
}
