/*
 * Lets callers read whether the animation for lost lives is to be shown.
 */
namespace Game.Client;

public sealed partial class LivesIndicatorUi
{
    public bool ShowLivesLostAnimation => _showLivesLostAnimation;
}
