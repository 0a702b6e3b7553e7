/*
 * Builds the column of dots that shows the encounters of a level, with a pulsing ring for the
 * current one. SetupEncounterDots copies a template for each encounter, starts the pulse, then
 * gives each dot its icon and size, and finally marks the current dot.
 */
using Engine.Ui;
using Game.Battle;

namespace Game.Client;

public sealed partial class EncounterUi
{
    [Authored] private SceneObject _levelProgressTemplate = null!;
    private const float currentEncounterPulseTime = 0.8f;                     // seconds
    private const float encounterDotSpacing = 5, encounterDotSize = 36;       // logical units
    private readonly Dictionary<string, float> _encounterIconSizes = new() { ["boss_icon"] = 52, ["level_progress_dot"] = 28 };

    public void SetupEncounterDots(List<EncounterInfo> encounters)
    {
        _encounters = encounters;
        _levelEncounterDots.Clear();
        // The copies are made before the template is hidden; each is activated in the loop below.
        foreach (var _ in encounters) _levelEncounterDots.Add(_levelProgressTemplate.Copy(_verticalLevelEncounterDotsParent).Get<Image>()!);
        _levelProgressTemplate.ActiveSelf = false;

        _currentEncounterDotAnim.AddKey(alphaTimeLine, 0, 1);
        // Over 0.8 seconds the ring fades from 1 to 0 while it grows from 1 to 1.8 times its size.
        _currentEncounterDotAnim.AddKey(alphaTimeLine, currentEncounterPulseTime, 0);
        _currentEncounterDotAnim.AddKey(scaleTimeLine, 0, 1);
        _currentEncounterDotAnim.AddKey(scaleTimeLine, currentEncounterPulseTime, 1.8f);
        _currentEncounterDotAnim.Start();

        Panel.SetHeight(encounterDotSize * encounters.Count + 1 + (encounterDotSpacing * encounters.Count - 1));
        // Turns the order round so that the first encounter gets the dot copied last: of three
        // dots, the third belongs to encounter 0. This must happen before the icons are assigned
        // by index.
        _levelEncounterDots.Reverse();
        for (int i = 0; i < encounters.Count; i++)
        {
            var dot = _levelEncounterDots[i];
            dot.Object.ActiveSelf = true;
            Load(dot, encounters[i].icon);
            dot.Transform.LocalScale = Vector3.One * RestingScale;
            // A boss_icon is 52 wide and a level_progress_dot 28; an icon not in the table gets
            // 36.
            float size = _encounterIconSizes.GetValueOrDefault(encounters[i].icon, encounterDotSize);
            dot.Rect.SetSize(new Vector2(size, size));
        }
        Panel.Object.ActiveSelf = _currentEncounterRing.Object.ActiveSelf = _currentEncounterRing.Enabled = true;
        if (encounters.Count > 0) SetCurrentEncounterDot(_currentEncounterDot);
    }
}
