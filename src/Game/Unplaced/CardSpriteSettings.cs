/*
 * Holds an optional card configuration for time durations, which may be null.
 */
namespace Game.Client;

public sealed partial class CardSpriteSettings
{
    public CardConfig? TimeDuration;
}
