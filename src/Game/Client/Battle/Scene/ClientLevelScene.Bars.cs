using Engine.Ui;

namespace Game.Client;

public sealed partial class ClientLevelScene
{
    private const float HalfBar = 58, Row = 140;      // world units
    private const float BelowButton = 34;             // logical units, for what is left of it today

    /// Health bars that would lie half under the button in the corner hang lower.
    private void KeepBarsClear()
    {
        if (_camera is not { } camera || _levelUi?.AutoPlayUi is not { Object.IsActive: true } button) return;
        var corner = (Vector2)button.Rect.PointToWorld(button.Rect.Area.Min - new Vector2(0, BelowButton));
        foreach (var character in Registry.AllCharacters)
        {
            if (!character.HealthBar.Exists()) continue;
            var end = character.HealthBar.UsualPlace + new Vector3(HalfBar, 0, 0);
            var (upper, lower) = ((Vector2)camera.WorldToScreen(end), (Vector2)camera.WorldToScreen(end - new Vector3(0, Row, 0)));
            float covered = MathF.Min(upper.X - corner.X, upper.Y - corner.Y);
            character.HealthBar.HangLower(covered > 0 ? covered / (upper.Y - lower.Y) * Row : 0);
        }
    }
}
