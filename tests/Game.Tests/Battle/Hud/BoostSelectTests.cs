using Battles;
using Engine;
using Engine.Ui;
using Game.App;
using Game.Client;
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

        var first = Offer(0);
        Assert.Equal(4, first.Distinct().Count());
        Assert.Empty(Offer(4).Intersect(first));

        string[] Offer(int from)
        {
            choice.SetupBoostSelection(player, new BoostSelectionKey(), [.. all.Skip(from).Take(4).Select(boost => new BoostInstance { BoostId = boost.Header.Id })], 1, 0, 0, 1, false);
            run.Step(10);
            return [.. choice.Object.GetAllInChildren<BoostOptionUi>().Select(option => option.Transform.Find("Card/Name")!.Object.Get<Label>()!.Text)];
        }
    }
}
