using Engine.Ui;

namespace Game.Ui;

/// Nobody pays, or throws something away, by a tap or a key that was meant for something else.
public abstract partial class ButtonBase
{
    private float _pricedAt;      // by the time in which players have seen it

    /// What a tap takes from the player, as it is shown on the button or beside it; none where nothing is taken.
    [NotAuthored]
    public string? Price
    {
        get;
        set
        {
            if (value == field) return;
            field = value;
            ReadPriceAnew();
        }
    }

    /// Throws something away, or is a tool beside what one is here for: "Skip", "Leave the battle", the "Yes" of a question, "Pause".
    public bool OnlyWhenMeant { get; set; }

    bool IChoosable.MayComeFirst => Price is null && !OnlyWhenMeant;

    /// The second half of a double tap doesn't pay what nobody has read yet.
    protected bool IsPriceRead => Price is null || Interface.Current.Pointers.SeenTime - _pricedAt >= PointerRouter.DoubleTapTime;

    /// Also after a tap that pays: the next one may cost the same.
    protected void ReadPriceAnew() => _pricedAt = Interface.Current.Pointers.SeenTime;
}
