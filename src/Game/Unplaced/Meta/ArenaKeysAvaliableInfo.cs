/*
 * Moves the arena key display from the current pool to a new amount over a given duration.
 */
namespace Game.Meta;

public sealed partial class ArenaKeysAvaliableInfo
{
    public Vector3 GetKeyFlyFromPoint() => Transform.Position;

    /// <summary>
    /// With 5 keys and an amount of 2, progress is set to 3. The callback then leads on to the next
    /// state, which AddKeys does without.
    /// </summary>
    public void ConsumeKeys(int amount, float duration) => SetProgress(_currentKeyPool - amount, duration, () => GoToNextState(snapToValue: false));
    public void AddKeys(int amount, float duration) => SetProgress(_currentKeyPool + amount, duration);
}
