using Engine.Ui;

namespace Game.Ui;

/// Nobody pays, or throws something away, by a tap or a key that was meant for something else.
public abstract partial class ButtonBase
{
    /// Seconds in which something small is celebrated on the page itself: longer than two clicks belong together.
    public const float CelebrationTime = 0.7f;

    private double _readAt;      // by the time in which players have seen it

    /// What a tap takes from the player, as it is shown on the button or beside it; none where nothing is taken.
    [NotAuthored]
    public string? Price
    {
        get;
        set
        {
            if (value == field) return;
            field = value;
            if (!IsPressedInARow) ReadPriceAnew();
        }
    }

    /// As in training and paving: its own taps raise the price, in steps so small that nobody reads each. Who shows something else says so with `ReadPriceAnew`.
    public bool IsPressedInARow { get; set; }

    /// Throws something away, or is a tool beside what one is here for: "Skip", "Leave the battle", the "Yes" of a question, "Pause".
    public bool OnlyWhenMeant { get; set; }

    bool IChoosable.MayComeFirst => Price is null && !OnlyWhenMeant;

    /// The second half of a double tap doesn't pay what nobody has read yet.
    protected bool IsPriceRead => Price is null || Interface.Current.Pointers.TapTime >= _readAt;

    /// Also after a tap that pays: the next one may cost the same. While something is celebrated, nobody reads prices: name its seconds.
    public void ReadPriceAnew(float seconds = PointerRouter.DoubleTapTime) => _readAt = Interface.Current.Pointers.SeenTime + seconds;
}
