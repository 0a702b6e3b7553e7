/*
 * Opens the emote selector by way of `SetOpen`.
 */
namespace Game.Client;

public sealed partial class EmoteSelector
{
    public void ShowEmoteSelector() => SetOpen(true);
}
