/*
 * Checks small interface parts one by one: progress bar, grid layout, state machine and rank text.
 * The layout tests build rectangles on a fresh canvas, call the part directly and read sizes or
 * positions without stepping the host. The state machine is tested through a subclass that writes
 * down its entries and exits, with the host stepped to let time pass.
 */
using Engine;
using Engine.Ui;
using Game.Meta;
using Game.Ui;
using Proto.Ui;

/// The small parts that screens are made of.
public sealed class WidgetTests : IDisposable
{
    private readonly Host _host = new();

    public void Dispose() => _host.Dispose();

    /// <summary>
    /// The bar is 200 wide with margins of 4, and in between the width is 4 + 192 * share: 2 gives
    /// 7.84 and 98 gives 192.16. At 1 and 99 it stops exactly at the margins, 4 and 196; only 0 and
    /// 100 reach 0 and 200. Values below the range count as its start.
    /// </summary>
    [Theory]
    [InlineData(-5, 0)]
    [InlineData(0, 0)]
    [InlineData(1, 4)]
    [InlineData(2, 7.84f)]
    [InlineData(50, 100)]
    [InlineData(98, 192.16f)]
    [InlineData(99, 196)]
    [InlineData(100, 200)]
    public void A_bar_leaves_its_margins_until_it_is_full(float value, float width)
    {
        var bar = Canvas.Create("Canvas").Transform.AddRect("Bar");
        bar.SetSize(new Vector2(200, 40));
        var made = bar.Object.Add<UIProgressBar>();
        made.SetRange(0, 100);
        Assert.Equal(width, made.SetValue(value), 0.01f);
        made.SetRange(5, 5);
        Assert.Equal(0, made.SetValue(5));      // an empty range has nothing to show
    }

    /// <summary>
    /// In the flexible case four columns would need three rows for nine goods, so there are five
    /// columns and two rows.
    /// </summary>
    [Theory]
    [InlineData(9, CheapGridLayout.GridDimensions.Flexible, 4, 5, 1)]          // a third row would be too many
    [InlineData(3, CheapGridLayout.GridDimensions.FixedRowCount, 1, 3, 0)]
    [InlineData(7, CheapGridLayout.GridDimensions.FixedColumnCount, 3, 3, 2)]
    public void Goods_stand_in_as_many_columns_as_the_shelf_has(int goods, CheapGridLayout.GridDimensions dimensions, int count, int columns, int lastRow)
    {
        var shelf = Canvas.Create("Canvas").Transform.AddRect("Shelf");
        shelf.SetSize(new Vector2(600, 600));
        for (int i = 0; i < goods; i++) shelf.AddRect("Good");
        CheapGridLayout.Create(shelf, new Vector2(50, 50), Vector2.Zero, dimensions, count).PerformLayout();
        var places = shelf.Children.Cast<UiRect>().Select(good => good.AnchoredPosition).ToList();
        // Columns are the goods level with the first one. The last row, counted from 0, is the
        // drop from first to last divided by the cell height of 50, which works because there is
        // no spacing.
        Assert.Equal((columns, lastRow), (places.Count(place => place.Y == places[0].Y), (int)((places[0].Y - places[^1].Y) / 50)));
    }

    [Fact]
    public void What_the_backend_says_of_a_shelf_holds_once()
    {
        var shelf = Canvas.Create("Canvas").Transform.AddRect("Shelf");
        shelf.SetSize(new Vector2(300, 200));
        for (int i = 0; i < 3; i++) shelf.AddRect("Good");
        var layout = CheapGridLayout.Create(shelf, new Vector2(110, 140), Vector2.Zero, CheapGridLayout.GridDimensions.FixedColumnCount, 1);
        // Three goods of 110 need 330 where 300 are free, so both sides shrink by 300 / 330: 110
        // becomes 100 and 140 becomes 127.27.
        layout.PerformLayout(new GridLayoutSetup { Dimensions = GridLayoutSetup.Types.Dimensions.FixedColumns, FixedDimensionValue = 3 });
        var first = (UiRect)shelf.Children[0];
        Assert.Equal((100, 127.27f), (first.Width, MathF.Round(first.Height, 2)));      // too wide: they shrink
        // Without a setup the layout's own single column is back. Three rows of 140 need 420 where
        // 200 are free, so the width falls to about 52.
        layout.PerformLayout();
        Assert.True(first.Width < 60);
    }

    private enum Mood { Awake, Asleep }

    private sealed class Villager : TolvenarkFiniteStateMachine
    {
        public readonly List<string> Diary = [];

        protected override void OnCreated()
        {
            // Every mood gets an entry and an exit note; the state left behind is null on the very
            // first entry.
            foreach (var mood in Enum.GetValues<Mood>())
                CreateState(mood, null, from => Diary.Add($"{from?.ToString() ?? "nothing"} > {mood}"),
                    to => Diary.Add($"{mood} ends for {to} after {CurrentStateTime}"));
            ChangeState(Mood.Awake);
        }
    }

    [Fact]
    public void Somebody_is_in_one_state_at_a_time()
    {
        var villager = new SceneObject("Villager").Add<Villager>();
        int changes = 0;
        // The count ends at 1: neither the first entry into Awake nor asking for it again is
        // counted.
        villager.StateChangedEvent += _ => changes++;
        _host.Step(0.1f);
        _host.Step(0.1f);
        Assert.True(villager.CurrentStateTime > 0.15f);
        // Asking for the present state runs no callbacks but sets its time back, which is why the
        // diary says "after 0" although two steps have passed.
        villager.ChangeState(Mood.Awake);
        villager.ChangeState(Mood.Asleep);
        Assert.Equal(["nothing > Awake", "Awake ends for Asleep after 0", "Awake > Asleep"], villager.Diary);
        Assert.Equal((1, "Asleep", true), (changes, villager.CurrentStateString, villager.IsInState(Mood.Asleep)));
        // A value for which no state was created leaves the machine in none.
        villager.ChangeState(DayOfWeek.Friday);
        Assert.Null(villager.CurrentState);
    }

    /// <summary>
    /// Ranks count from 0, so 0 reads as 1. A rank of -1 with a score means a place beyond the
    /// listed ones, and with a score of -1 it gives a dash.
    /// </summary>
    [Theory]
    [InlineData(0, 7, "1")]
    [InlineData(-1, 12_345, "1000+")]
    [InlineData(-1, -1, "-")]
    public void A_rank_says_where_one_stands(long rank, long score, string text) => Assert.Equal(text, LeaderboardView.RankText(rank, score, null));
}
