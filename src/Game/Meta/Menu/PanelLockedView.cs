using Engine.Ui;
using Game.Floor;
using Proto.GameData.Features;

namespace Game.Meta;

/// Stands where a locked panel will be, and says what opens it. The player's team waits there.
public sealed class PanelLockedView : Component
{
    [Authored] private FeatureId _featureId;
    [Authored] private LocalizedTextLabel _unlockText = null!;

    public void Create(FeatureId feature, LocalizedTextLabel text) => (_featureId, _unlockText) = (feature, text);

    protected override void OnFirstFrame()
    {
        TeamInPerson.AddRow(Transform.AddRect("Team").Fill(), 40);
        if (Rozaru.Features.Get()?.GetFeatureUnlockRequirementsText(_featureId) is { } text) _unlockText.SetLocalizationReference(text);
    }
}
