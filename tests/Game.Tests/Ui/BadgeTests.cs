/*
 * Checks how a badge chooses between its two kinds of counts, how it fades and when it counts
 * again. The getters read local variables, so a test changes a number, makes the badge check and
 * compares what it shows.
 */
using Engine;
using Engine.Ui;
using Game.Ui;

[Collection("Player")]
public sealed class BadgeTests
{
    [Fact]
    public void What_is_new_goes_before_what_is_worth_knowing()
    {
        using var host = new Host();
        var badge = TolvenarkBadge.Create(Canvas.Create("Screen").Transform);
        int news = 2, infos = 5, asked = 0;
        badge.AddNewGetter(() => news);
        // The counter proves that infos aren't asked for while there is news: it is still 0 below.
        badge.AddInfoGetter(() => { asked++; return infos; });
        Assert.Equal((true, 2, 0, 0), (badge.IsBadgeShowing, badge.NewCount, badge.InfoCount, asked));

        news = 0;
        badge.ForceCheckConditions();
        Assert.Equal((true, 0, 5), (badge.IsBadgeShowing, badge.NewCount, badge.InfoCount));

        infos = 0;
        badge.ForceCheckConditions();
        var picture = badge.Transform.Children[0].Object;
        Assert.Equal((false, true), (badge.IsBadgeShowing, picture.ActiveSelf));      // it fades
        // Half a second of frames, enough for the fade to end and the picture to be switched off.
        for (int i = 0; i < 30; i++) host.Step(1 / 60f);
        Assert.False(picture.ActiveSelf);

        news = 1;
        badge.ForceCheckConditions();
        // Coming back takes no fade: alpha is 1 without a step in between.
        Assert.Equal((true, true, 1f), (badge.IsBadgeShowing, picture.ActiveSelf, badge.Get<CanvasGroup>()!.Alpha));
    }

    [Fact]
    public void Counts_of_the_inventory_are_taken_when_it_has_changed()
    {
        using var player = new MadeUpPlayer();
        int asked = 0;
        var badge = TolvenarkBadge.Create(Canvas.Create("Screen").Transform, dependsOnInventory: true);
        badge.AddNewGetter(() => ++asked);
        Wait();
        // Two counts are taken by the end of the first wait and none during the second; only the
        // inventory event brings the third.
        Assert.Equal(2, asked);
        Wait();
        Assert.Equal(2, asked);
        player.Player.InvokeInventoryChanged();
        Wait();
        Assert.Equal(3, asked);

        static void Wait() { for (int i = 0; i < 28; i++) Host.Current.Step(1 / 60f); }
    }
}
