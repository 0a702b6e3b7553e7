namespace Engine.Ui;

/// Arrow keys can carry the choice here, see `KeyChoice`.
public interface IChoosable
{
    bool CanBeChosen => true;

    /// Off for areas that only catch touches: they are chosen where there is nothing else.
    bool IsSeen => true;

    /// Off for what costs something or throws something away: the choice comes there by arrows only, so that nobody does it by Enter alone.
    bool MayComeFirst => true;

    /// Answers an arrow itself while it is chosen: true keeps the choice here.
    bool TakesArrow(Vector2 way) => false;
}
