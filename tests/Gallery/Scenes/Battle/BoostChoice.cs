/*
 * Puts the boost selection of a three-hero run on screen and checks when its cards accept a press.
 * Open joins the run as a client, picks three boosts out of the game data by their readable ids
 * and hands them to BoostSelectUi with two to choose. Visit then reads the header text to learn
 * how many picks are left.
 */
using Battles;
using Engine;
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Proto;

namespace Gallery;

/// Two boosts out of three: the reels spin, and cards are pressed.
public sealed class BoostChoice : IGalleryScene
{
    private BoostSelectUi _choice = null!;

    public void Open(Host host)
    {
        var run = DungeonRun.Through("moss", [CharacterTypeId.PellixGenericWizard, CharacterTypeId.OswennaGenericArcher, CharacterTypeId.Tulve], heroLevel: 3,
            host: host);
        var client = run.Join();
        Stage.FlatCamera(host, new Color(0.55f, 0.62f, 0.5f));
        _choice = Assets.LoadNow<Template>("Battle/Hud/BoostSelectUi").Result!.Instantiate<BoostSelectUi>(Canvas.Create("Battle").Transform);

        Rozaru.GameData.Get()!.BoostAssets.GetAllRaw(out var all);
        // The offer follows the order of the game data, not that of the names here, so a card's
        // index doesn't tell which boost it shows.
        var offered = all.Where(boost => boost.ReadableId is "whetstone" or "lucky_button" or "hearty_breakfast")
            .Select(boost => new BoostInstance { BoostId = boost.Header.Id }).ToList();
        _choice.SetupBoostSelection(client.LocalPlayer!, new BoostSelectionKey(), offered, 2, 0, 0, 1, false);
    }

    /// <summary>
    /// Takes 0 to 2 for the three offered boosts, which are children 1 to 3.
    /// </summary>
    private Transform Card(int index) => _choice.Transform.Find("Options")!.Children[index + 1];      // the first is the pattern

    public void Visit(Visitor visitor)
    {
        var count = _choice.Transform.Find("Header/Count")!.Object.Get<Label>()!;
        // Short enough that the reels still turn. The 140 further waits below let them stop before
        // the same card is pressed again.
        visitor.Wait(20);
        visitor.Click(Card(0));
        visitor.Expect(count.Text == "Pick 2 to start", "a card that still spins can't be taken");
        visitor.Wait(140);
        visitor.Click(Card(0));
        visitor.Expect(count.Text == "Pick 1 more to start", "one is taken");
        visitor.Click(Card(0));
        visitor.Expect(count.Text == "Pick 1 more to start", "but not twice");
        visitor.Click(Card(2));
        visitor.Wait(5);
        visitor.Expect(!_choice.ShouldDisableHeroPlacement(), "heroes can be placed all the time");
    }
}
