/*
 * Opens the boost selection in a joined run and reads back from its widgets what a player would
 * see. Both tests give SetupBoostSelection a list of boosts, step the run so that the cards can
 * fill, and then look up labels by their path in the template. Renaming parts such as Card, Name
 * or Reel in the template therefore breaks these tests too.
 */
using Battles;
using Engine;
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Proto;

public sealed class BoostSelectTests
{
    [Fact]
    public void Each_choice_of_many_boosts_shows_its_own_names()
    {
        using var run = new DungeonRun([CharacterTypeId.PellixGenericWizard], [[DungeonRun.Foe(CharacterTypeId.ShieldlessPig, 4, 8)]]);
        var player = run.Join().LocalPlayer!;
        var choice = Assets.LoadNow<Template>("Battle/Hud/BoostSelectUi").Result!.Instantiate<BoostSelectUi>(Canvas.Create("Battle").Transform);
        Rozaru.GameData.Get()!.BoostAssets.GetAllRaw(out var all);

        // Boosts 0 to 3 of the content, then 4 to 7 through the same widget. No name may appear in
        // both offers, so a card that kept its old text would be found out.
        var first = Offer(0);
        Assert.Equal(4, first.Distinct().Count());
        Assert.Empty(Offer(4).Intersect(first));

        string[] Offer(int from)
        {
            choice.SetupBoostSelection(player, new BoostSelectionKey(),
                [.. all.Skip(from).Take(4).Select(boost => new BoostInstance { BoostId = boost.Header.Id })], 1, 0, 0, 1, false);
            run.Step(10);
            return [.. choice.Object.GetAllInChildren<BoostOptionUi>().Select(option => option.Transform.Find("Card/Name")!.Object.Get<Label>()!.Text)];
        }
    }

    [Fact]
    public void A_boost_with_a_price_has_the_names_pictures_and_words_of_both_halves()
    {
        using var run = new DungeonRun([CharacterTypeId.PellixGenericWizard],
            [.. Enumerable.Repeat(new[] { DungeonRun.Foe(CharacterTypeId.ShieldlessPig, 4, 8) }, 6)]);
        var player = run.Join().LocalPlayer!;
        Texts.Selected = Texts.Locales[0];      // the last player may have chosen another
        var choice = Assets.LoadNow<Template>("Battle/Hud/BoostSelectUi").Result!.Instantiate<BoostSelectUi>(Canvas.Create("Battle").Transform);
        choice.SetupBoostSelection(player, new BoostSelectionKey(), [Pair("strong_tea", "noisy_shoes"), new() { BoostId = IdOf("packed_lunch") }], 1, 0,
            0, 1, false);
        run.Step(100);
        var options = choice.Object.GetAllInChildren<BoostOptionUi>().ToArray();
        // Texts are expected card by card, in the order of the card's children. The reel is left
        // out because it has its own check below, and empty labels are dropped. Both halves of the
        // pair share one line, with the bad half in colour after the slash.
        Assert.Equal(
            ["Strong Tea/<color=#C43A2E>Noisy Shoes</color>", "3 rooms",
                "Special powers are ready 30% sooner/<color=#C43A2E>Foes have 15% more health</color>", "Packed Lunch", "at once", "Heroes heal"],
            options.SelectMany(option => option.Object.Transform.Find("Card")!.Children.Where(part => part.Name != "Reel"))
                .SelectMany(part => part.Object.GetAllInChildren<Label>()).Select(label => label.Text).Where(text => text.Length > 0));
        // The pair needs two pictures in this place of the strip, the plain boost one.
        Assert.Equal([2, 1], options.Select(option => option.Object.Transform.Find("Card/Reel/Strip/1")!.Object.GetAllInChildren<BoostUi>().Count()));

        // A pair names its boosts in PositiveNegativeBoostPair and leaves BoostId unset, whereas a
        // single boost sets BoostId alone.
        static BoostInstance Pair(string good, string bad) =>
            new() { PositiveNegativeBoostPair = new() { PositiveBoostId = IdOf(good), NegativeBoostId = IdOf(bad) } };
        // Looks an id up by its readable name. First throws when the content has no such boost, so
        // renaming one fails here and not in the comparison.
        static ulong IdOf(string name)
        {
            Rozaru.GameData.Get()!.BoostAssets.GetAllRaw(out var all);
            return all.First(boost => boost.ReadableId == name).Header.Id;
        }
    }
}
