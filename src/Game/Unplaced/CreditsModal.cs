/*
 * Adds a headline to the credits as an ordinary line, through `AddLine` with fixed numbers.
 */
namespace Game.Meta;

public sealed partial class CreditsModal
{
    public void AddHeadline(string text) => AddLine(text, 50, 100);
}
