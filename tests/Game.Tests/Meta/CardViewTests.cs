/*
 * Checks cards, card places and the level bar as they appear on screen. Small templates are
 * written into a content folder beside the real text files, Make builds one under a fresh canvas,
 * and the tests call Setup or Fill and read the resulting labels and active states. The made-up
 * player shares the folder's host, so what the views load and what they know of the player belong
 * together.
 */
using Engine;
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Meta;
using Proto;
using static Game.Meta.CardLayoutOption;
using static Game.Client.CardSetup;
using HeroLevels = Proto.DynamicMetaGameSetup.Types.HeroLevelUpPerLevelMeta.Types;
using BarConfig = Game.Meta.LevelOfCardBar.BarConfig;

[Collection("Player")]
public sealed class CardViewTests : IDisposable
{
    /// <summary>
    /// The names in the CardBasic line refer to the children below, and the tests find the amount
    /// through the child called Text, so the two must be renamed together.
    /// </summary>
    private const string Template = """
        /Card
            UiRect SizeDelta = 100 100
            HitArea
            UIGenericButton ScaledRoot = Text
            CardBasic Button = ., CardAmountText = Text, NewCardSign = New, Stars = [New]
            /Text
                LocalizedTextLabel
            /New
        """;

    /// <summary>
    /// The two places differ in what they are for, a rare hero and a rare spell, which lets a chest
    /// fill one and leave the other.
    /// </summary>
    private const string Places = """
        /Places
            UiRect SizeDelta = 300 100
            InstantiatedCardCollection
            /First from Card
                CardInstanceFront CardProxy = { ProxyResourceType = RandomHero, ProxyRarity = Rare }, CardArrangement = { CardTrsX = 20, CardTrsS = 2 }
            /Second from Card
                CardInstanceFront CardProxy = { ProxyResourceType = RandomSpell, ProxyRarity = Rare }
        """;

    private const string Bar = """
        /Bar
            UiRect SizeDelta = 100 40
            LevelOfCardBar CardsText = Count, LevelUpArrow = Arrow
            /Count
                Label
            /Arrow
                Image
                ImageHost
        """;

    /// <summary>
    /// Field initialisers run before the constructor body, so the folder and its host exist when
    /// the player is made.
    /// </summary>
    private readonly ContentFolder _content = new(
        ("Card.template", Template), ("Places.template", Places), ("Bar.template", Bar), Text("languages.setup"), Text("en/GeneralTexts.texts"),
        Text("en/SystemNonLocalized.texts"));
    private readonly MadeUpPlayer _player;

    public CardViewTests() => _player = new MadeUpPlayer(host: _content.Host);

    /// <summary>
    /// The player goes first because it uses the host that belongs to the folder.
    /// </summary>
    public void Dispose()
    {
        _player.Dispose();
        _content.Dispose();
    }

    /// <summary>
    /// Takes the real text file from the default content folder, so the tests need that folder to
    /// be there.
    /// </summary>
    private static (string, string) Text(string file) => ("texts/" + file, File.ReadAllText(Path.Combine(ContentIndex.Default.Folder!, "texts", file)));
    /// <summary>
    /// Loads at once instead of waiting for steps, and expects the wanted part on the root of the
    /// template.
    /// </summary>
    private static T Make<T>(string template) where T : class =>
        Engine.Assets.LoadNow<Template>(template).Result!.Instantiate(Canvas.Create("Screen").Transform).Get<T>()!;

    /// <summary>
    /// The card itself asks for Cross, which holds only while the screen's format is Unspecified.
    /// An upper end equal to the amount is no range, and a negative amount writes nothing. With 3
    /// cards owned, a price of 5 colours the 3, while a price of 3 is met and stays plain.
    /// </summary>
    [Theory]
    [InlineData(5, NotSet, FormatType.Unspecified, "x5")]       // as the card wants it
    [InlineData(5, 9, FormatType.Plain, "5-9")]
    [InlineData(5, 5, FormatType.Plus, "+5")]
    [InlineData(-1, NotSet, FormatType.Plain, "")]
    [InlineData(5, NotSet, FormatType.PlainWithAfford, "<color=#FF6B5E>3</color>/5")]
    [InlineData(3, NotSet, FormatType.PlainWithAfford, "3/3")]
    public void An_amount_is_written_as_the_screen_wants_it(int amount, int to, FormatType format, string text)
    {
        var card = Make<CardBasic>("Card");
        card.Setup(new CardSetup { Amount = amount, AmountRangeMax = to, AmountFormatType = FormatType.Cross, CardsOwned = 3 }, AmountFormatType(format));
        Assert.Equal(text, card.Transform.Find("Text")!.Object.Get<LocalizedTextLabel>()!.Text);
    }

    [Fact]
    public void Wishes_stay_until_others_come_but_for_the_click()
    {
        var card = Make<CardBasic>("Card");
        var button = card.Object.Get<Game.Ui.UIGenericButton>()!;
        card.Setup(new CardSetup { Amount = 5 }, ShowAmount(false), SetActionOnClick(ActionOnClick.ToastText));
        Assert.True(button.Enabled);

        // This setup passes no options. The amount stays hidden from the last time, but the click
        // action is dropped and the button is disabled.
        card.Setup(new CardSetup { Amount = 6 });
        Assert.Equal("", card.Transform.Find("Text")!.Object.Get<LocalizedTextLabel>()!.Text);
        Assert.False(button.Enabled);

        CardBasic? pressed = null;
        card.SetOnClickCallback(at => pressed = at);
        button.OnClick.Invoke();
        Assert.Same(card, pressed);
        // An option type the card doesn't know is refused with an exception, not ignored.
        Assert.Throws<ArgumentOutOfRangeException>(() => card.ApplyOptions([new CardLayoutOption((CardLayoutOption.Type)12, true)]));
    }

    [Fact]
    public void Places_that_an_author_has_set_out_show_what_a_chest_can_hold()
    {
        var places = Make<InstantiatedCardCollection>("Places");
        // The chest holds rare heroes only, so one place is filled, and the place for a spell is
        // switched off.
        Assert.Equal(1, places.Fill(new Chest.Types.ChestContents { RareHeroes = new() { MinCards = 2, MaxCards = 4 } }, CardCollection.CardSettings));
        Assert.Equal([true, false], places.Transform.Children.Select(place => place.Object.ActiveSelf));
        Assert.Equal("x2-4", places.Transform.Find("First/Text")!.Object.Get<LocalizedTextLabel>()!.Text);
    }

    [Fact]
    public void Outside_the_game_such_places_show_what_they_are_for()
    {
        var places = Make<InstantiatedCardCollection>("Places");
        // Fill isn't called here, so after one step each place shows a sample card of its own.
        _content.Host.Step(1 / 60f);
        Assert.Equal(["x300", "x300"], places.Transform.Children.Select(place => place.Find("Text")!.Object.Get<LocalizedTextLabel>()!.Text));
    }

    [Fact]
    public void The_bar_counts_the_cards_that_came_until_the_step_is_ready()
    {
        var bar = Make<LevelOfCardBar>("Bar");
        bar.Setup(new BarConfig(12, 10, true, ELevelUpArrowMode.AlwaysShow) { Amount = 5 });
        // The 12 cards already include the 5 that are on their way, so the bar starts at 12 - 5 =
        // 7.
        Assert.Equal("7 / 10", bar.CardsText!.Text);

        // From 5 to 5 there is nothing to count, so no animation is returned.
        Assert.Null(bar.TriggerCardsToAddAnimation(5, 5, -1));
        Assert.Equal(0.5f, bar.TriggerCardsToAddAnimation(-1)!.Seconds, 3);
        bar.FinishCardsToAddAnimation();
        Assert.Equal("12 / 10", bar.CardsText.Text);
        // Setting the same figures again, with only the arrow mode changed, must not bring back
        // the 7 once the cards have been counted.
        bar.Setup(new BarConfig(12, 10, true, ELevelUpArrowMode.OnlyWhenUpdateIsAvailable) { Amount = 5 });
        Assert.Equal("12 / 10", bar.CardsText.Text);

        // Without figures the whole bar is hidden, whatever the arrow mode says.
        bar.Setup(new BarConfig(-1, -1, false, ELevelUpArrowMode.AlwaysShow));
        Assert.False(bar.Object.ActiveSelf);
    }

    [Fact]
    public void A_badge_counts_what_can_be_done_with_a_hero()
    {
        const CharacterTypeId hero = CharacterTypeId.CorvanGenericPaladin;
        // The 40 cards are exactly the price of the second star set below, so that step is just
        // within reach.
        _player.Hero(hero, Rarity.Rare, level: 3, starRank: 1, cards: 40);
        _player.World.Heroes.Heroes_[0].Passives.Add([(PassiveId)1, (PassiveId)2]);
        _player.Rules.HeroEvolve = new() { EvolveCosts = { new DynamicMetaGameSetup.Types.HeroEvolveMeta.Types.EvolveCost { ToStarRank = 2,
            Rarity = Rarity.Rare, CardsRequired = 40 } } };
        // Level 4 has a price entry with nothing in it, and one star allows up to level 10, so the
        // step from level 3 is open.
        _player.Rules.HeroLevelUpPerLevel = new() { StarRankLimits = { new HeroLevels.StarRankLimits { StarRank = 1, MaxLevel = 10 } },
            CostPerRarityAndLevel = { new HeroLevels.Cost { Rarity = Rarity.Rare,
                CostPerLevel = { new HeroLevels.Cost.Types.CostPerLevel { ToLevel = 4 } } } } };
        // Both passives ask for hero level 1, but a cost is given for the first skill only, so
        // just one of them adds to the count.
        _player.Rules.PassiveRules = new() { HeroLevelRequirements = { 1, 1 },
            SkillOneLevelUpCost = { new DynamicMetaGameSetup.Types.PassiveRules.Types.LevelUpCost() } };

        var card = Make<CardBasic>("Card");
        card.Setup(new HeroCardSetup(hero));
        Assert.Equal(3, card.GetNotificationInfoCount());       // level, star and first passive
        // The mode that hides the badge brings the count itself to 0, not just its picture.
        card.ApplyOptions([CardNotificationIconMode(NotificationIconMode.HideAlways)]);
        Assert.Equal(0, card.GetNotificationInfoCount());
    }

    [Fact]
    public void The_arrow_of_a_bar_that_gets_its_width_later_stays_at_the_edge()
    {
        var bar = Make<LevelOfCardBar>("Bar");
        var arrow = bar.LevelUpArrow!.Rect.Center(new Vector2(0, 0.5f), new Vector2(10, 2), new Vector2(52, 52));
        // The first setup finds a bar without width, as before a layout. Whatever the arrow's
        // place became then must not carry over into the second, where 5 of 4 cards fill the bar
        // completely.
        foreach (int width in new[] { 0, 300 })
        {
            bar.Rect.SizeDelta = new Vector2(width, 40);
            bar.Setup(new BarConfig(5, 4, true, ELevelUpArrowMode.AlwaysShow));
        }
        // The arrow is back at the 10 it was given at the start.
        Assert.Equal(10, arrow.AnchoredPosition.X, 0.01f);
    }
}
