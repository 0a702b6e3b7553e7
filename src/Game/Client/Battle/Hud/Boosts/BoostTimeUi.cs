/*
 * Turns a boost's duration into dots and words, and switches its own object off when there is
 * nothing to tell, which BoostOptionUi reads as the answer.
 */
using Engine.Ui;
using Game.Battle;
using Game.Floor;
using BoostTools = Game.Battle.BoostTools;

namespace Game.Client;

/// How long a boost lasts: a dot for each room, as above the field, and the words. Nothing where it lasts to the end.
public sealed class BoostTimeUi : Component
{
    [Authored] private Image _dot = null!;
    [Authored] private LocalizedTextLabel _words = null!;

    private readonly List<Image> _dots = [];

    public void Show(BoostDef? def, LevelGo level)
    {
        bool isInstant = def is { Duration: 1 } && BoostTools.BoostAffectsCarryOverState(def);
        // With 5 rooms remaining, a duration of 3 gives 3 dots; with 3 remaining it gives 0, as
        // the boost lasts to the end.
        int rooms = def is null || isInstant || level.GameMode is GameModePlacementRpg run && def.Duration >= run.NumRoomsRemaining ? 0 : def.Duration;
        Object.ActiveSelf = isInstant || rooms > 0;
        if (isInstant) _words.SetLocalizationReference(LocalizationEntries.UI_AT_ONCE);
        else if (rooms == 1) _words.SetLocalizationReference(LocalizationEntries.UI_ONE_ROOM);
        else _words.SetLocalizationReference(LocalizationEntries.UI_ROOMS_COUNT, rooms);

        // The authored dot is itself the first one, so 3 rooms need 2 copies.
        if (_dots.Count == 0) _dots.Add(_dot);
        while (_dots.Count < rooms)
        {
            _dots.Add(_dot.Object.Copy(Transform).Get<Image>()!);
            _dots[^1].Transform.SiblingIndex = 0;
        }
        for (int i = 0; i < _dots.Count; i++) _dots[i].Object.ActiveSelf = i < rooms;
    }
}
