/*
 * Setup puts the button into its original state by way of SetOriginal.
 */
namespace Game.Meta;

public sealed partial class MainMenuPageButton
{
    public void Setup() => SetOriginal();
}
