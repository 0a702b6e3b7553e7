/*
 * Lets callers end a story sequence through its own Finish.
 */
namespace Game.Meta;

public sealed partial class StorySequencePlayer
{
    public void Stop() => Finish();
}
