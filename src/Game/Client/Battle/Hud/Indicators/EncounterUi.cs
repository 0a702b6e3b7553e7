using Engine.Ui;
using Game.Battle;
using Game.Floor;

namespace Game.Client;

/// One dot for each encounter of a level, from the bottom to the top. A ring pulses round the current one.
public sealed partial class EncounterUi : LevelUiBase
{
    private const int alphaTimeLine = 0, scaleTimeLine = 1;
    private const float RestingScale = 0.75f;
    private const string dotOutlinePathSuffix = "_outline";

    [Authored] private Transform _verticalLevelEncounterDotsParent = null!;
    [Authored] private Image _currentEncounterRing = null!;

    private readonly List<Image> _levelEncounterDots = [];
    private int _currentEncounterDot;
    private List<EncounterInfo> _encounters = [];
    private readonly Color _completedEncounterDotColor = Color.Parse("#ACFF5A");
    private readonly TimelineAnim _currentEncounterDotAnim = new(loop: true);
    private readonly Dictionary<string, float> _encounterOutlineIconSizes = new() { ["boss_icon"] = 1.4f, ["level_progress_dot"] = 1 };

    private UiRect Panel => (UiRect)_verticalLevelEncounterDotsParent.Parent!;

    private static void Load(Image image, string icon) =>
        Shell.Instance?.LoadSpriteFromAddress(image, $"{Globals.INGAME_ENCOUNTER_ADDRESS}/{icon}.png", releaseAfterLoad: true);

    public void SetCurrentEncounterDot(int index)
    {
        (_levelEncounterDots[index].Color, _levelEncounterDots[index].Transform.LocalScale) = (Color.White, Vector3.One);
        Load(_currentEncounterRing, _encounters[index].icon + dotOutlinePathSuffix);
        _currentEncounterDot = index;
    }

    /// False as long as there are no dots to show it on.
    public bool AdvanceToNextEncounterDot(int newCurrentIndex)
    {
        if (_levelEncounterDots.Count == 0) return false;
        newCurrentIndex = Math.Min(newCurrentIndex, _levelEncounterDots.Count);
        for (int i = _currentEncounterDot; i < newCurrentIndex; i++)
            (_levelEncounterDots[i].Color, _levelEncounterDots[i].Transform.LocalScale) = (_completedEncounterDotColor, Vector3.One * RestingScale);
        if (newCurrentIndex == _levelEncounterDots.Count) ShowEncounterDots(false);
        else
        {
            _currentEncounterDotAnim.Start();
            SetCurrentEncounterDot(newCurrentIndex);
        }
        return true;
    }

    public void ShowEncounterDots(bool show) => _currentEncounterRing.Object.ActiveSelf = Panel.Object.ActiveSelf = show;

    protected override void Update()
    {
        if (_levelEncounterDots.Count == 0) return;
        _currentEncounterRing.Transform.Position = _levelEncounterDots[_currentEncounterDot].Transform.Position;
        _currentEncounterDotAnim.Update();
        _currentEncounterRing.Alpha = _currentEncounterDotAnim.GetValue(alphaTimeLine);
        _currentEncounterRing.Transform.LocalScale = Vector3.One
            * (_encounterOutlineIconSizes.GetValueOrDefault(_encounters[_currentEncounterDot].icon, 1) * _currentEncounterDotAnim.GetValue(scaleTimeLine));
    }
}
