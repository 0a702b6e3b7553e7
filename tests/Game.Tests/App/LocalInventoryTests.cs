/*
 * Checks the local inventory copy, the smoke test's team rotation and the consents that switch
 * features on and off. Each test builds its own player or session, drives the service and reads
 * the outcome back through its public members. The inventory test works through the statics of
 * Rozaru and the consent test through the static Consents.Asked, so the order of steps matters.
 */
using Game.Backend;
using Game.Backend.Sdk;
using Game.Client;
using Game.Floor;
using Proto;
using Session = Game.Backend.Sdk.Session;

[Collection("Player")]
public class LocalInventoryTests
{
    [Fact]
    public void Screens_see_the_copy_until_it_is_cleared()
    {
        using var player = new MadeUpPlayer(made => made.Has(MadeUpPlayer.Gold, 20));
        Rozaru.LocalInventory.SetService(new LocalInventoryService(), Rozaru.Player);
        var shown = Rozaru.LocalInventory.Get()!;
        var prize = new Prize { GameCurrencies = { new GameCurrencyStack { CurrencyEnumId = MadeUpPlayer.Gold, Count = 5 } } };
        int Gold() => shown.Inventory!.GetGameCurrency(MadeUpPlayer.Gold)!.Count;

        // With no local copy set, the prize goes nowhere: gold stays at 20, and even an empty
        // price counts as not affordable.
        shown.ApplyPrizeToLocalInventory(prize);
        Assert.Equal((20, false), (Gold(), shown.LocalInventoryCanAffordPrice(new())));
        shown.SetLocalInventory(player.Player.Inventory);
        // Now 20 + 5 = 25 shows in the copy while the player's own inventory keeps 20, so the two
        // must not share their stacks.
        shown.ApplyPrizeToLocalInventory(prize);
        Assert.Equal((25, 20), (Gold(), player.Player.Inventory.GetGameCurrency(MadeUpPlayer.Gold)!.Count));
        shown.ClearLocalInventory();
        Assert.Equal(20, Gold());
    }

    /// <summary>
    /// The second team starts with the last hero of the first and wraps round: 0 to 5 is followed
    /// by 5 6 7 8 9 0, and 0 to 3 by 3 0 1 2.
    /// </summary>
    [Theory]
    [InlineData(10, "0 1 2 3 4 5", "5 6 7 8 9 0")]
    [InlineData(4, "0 1 2 3", "3 0 1 2")]
    public void The_smoke_test_takes_turns_with_the_heroes(int heroes, string first, string second)
    {
        using var player = new MadeUpPlayer(made =>
        {
            for (int i = 0; i < heroes; i++) made.Hero((CharacterTypeId)(6000 + i), Rarity.Common);
        });
        var test = new SmokeTestService();
        Assert.Equal(first, Team());
        test.AdvanceSmokeTest();
        Assert.Equal((second, 2), (Team(), test.SmokeTestIteration));

        string Team() => string.Join(' ', test.GetLoadout()!.Heroes.Select(hero => (int)hero.HeroId - 6000));
    }

    [Fact]
    public void Features_follow_the_players_consents()
    {
        using var host = new Engine.Host();
        using var session = new Session(new Game.Floor.IdentitySessionParameters());
        var consents = new Consents(session);
        string chat = Consents.IdOf(Consents.Fev.TextChat);
        try
        {
            Fetch();
            Assert.True(Consents.IsFeatureEligible(Consents.Fev.TextChat));      // nobody asks for anything

            // The obsolete answer gives way to the default "answer-yes", so text chat stays
            // eligible, while Surveys, which is not in the list, does not.
            Consents.Asked = [new Consent(Consents.AgeConsentKey, "1"),
                new Consent(chat, "1") { Answer = Consents.Answer.Obsolete, Properties = { ["default-answer"] = "answer-yes" } }];
            Fetch();
            Assert.Equal((true, true, false), (Consents.ShouldPromptForAgeCheck(), Consents.IsFeatureEligible(Consents.Fev.TextChat),
                Consents.IsFeatureEligible(Consents.Fev.Surveys)));

            consents.SetPlayerAge(12, "en", _ => { }, (_, _) => { });
            consents.UpdateAnswer(chat, "1", Consents.Answer.No, _ => { }, (_, _) => { });
            Application.Update();
            Assert.Equal((false, false), (Consents.ShouldPromptForAgeCheck(), Consents.IsFeatureEligible(Consents.Fev.TextChat)));
            Assert.Equal("12", Consents.Asked[0].AnswerProperties["age"]);
        }
        finally { Consents.Asked = []; }

        // The request takes effect only once Application.Update has run, hence the pair.
        void Fetch()
        {
            consents.GetConsents("en", _ => { }, (_, _) => { });
            Application.Update();
        }
    }
}
