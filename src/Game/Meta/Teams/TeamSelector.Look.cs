using Engine.Ui;

namespace Game.Meta;

public sealed partial class TeamSelector
{
    private ScalingButton _selectTeamAsDefaultButton = null!;
    private SceneObject _activeTeamVisual = null!;

    private void BuildButtons()
    {
        AddArrow(0, -1);
        AddArrow(1, 1);
        _selectTeamAsDefaultButton = GameKit.Button(_selectPlace, "go", LocalizationEntries.UI_SELECT, OnSelectTeamAsDefault, 32);
        _selectTeamAsDefaultButton.Rect.Fill();
        var mark = Kit.Picture(_selectPlace, "check");
        mark.Rect.Center(new Vector2(1, 0.5f), new Vector2(-50, 0), mark.Rect.Size);
        _activeTeamVisual = mark.Object;
    }

    private void AddArrow(int side, int by)
    {
        var arrow = GameKit.Round<ScalingButton>(_header, "next", () => Turn(by));
        arrow.Rect.Center(new Vector2(side, 0.5f), Vector2.Zero, arrow.Rect.Size);
        arrow.Face!.Content!.LocalScale = new Vector3(by, 1, 1);
        arrow.Name = by < 0 ? "Previous team" : "Next team";
    }

    private void ShowButtons() => (_activeTeamVisual.ActiveSelf, _selectTeamAsDefaultButton.Object.ActiveSelf) = (IsActiveTeam && !_changed, !IsActiveTeam || _changed);
}
