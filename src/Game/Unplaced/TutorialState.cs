/*
 * Closes message boxes by matching their unique index.
 */
namespace Game.Battle;

public sealed partial class TutorialState
{
    public void CloseMsgBox(uint uniqueIndex) => Close(box => box.UniqueIndex == uniqueIndex, uniqueIndex);
}
