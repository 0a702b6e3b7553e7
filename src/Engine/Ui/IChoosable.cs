namespace Engine.Ui;

/// Arrow keys can carry the choice here, see `KeyChoice`.
public interface IChoosable
{
    bool CanBeChosen => true;

    /// Off for areas that only catch touches: they are chosen where there is nothing else.
    bool IsSeen => true;

    /// Off for what costs something: whoever presses Enter twice in a hurry must not have paid.
    bool MayComeFirst => true;

    /// Answers an arrow itself while it is chosen: true keeps the choice here.
    bool TakesArrow(Vector2 way) => false;
}
