namespace Game.Floor;

public abstract partial class Shell
{
    /// In pixels, from the lower left. Nothing cuts into a window.
    public static Rect SafeArea => new(0, 0, Host.Current.Screen.Size.X, Host.Current.Screen.Size.Y);
}
