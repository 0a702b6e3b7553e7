/*
 * Gives a hint by its position, which must be a valid index of _hints.
 */
namespace Game.Ui;

public sealed partial class Hints
{
    public Hint HintAt(int index) => _hints[index];
}
