/*
 * Compares on each Update what the building's state calls for with the signs it has, and makes or
 * removes only those that differ. Update works out one condition per sign and hands it to Show,
 * whose answer becomes the new value of the property. Clear takes the signs away and forgets them,
 * so a later Update would make the needed ones again.
 */
using Proto.ClientStateSnapshot;
using Proto.Extensions;
using Proto.GameData.HomeBase;

namespace Game.Meta;

/// Decides which signs float over one building.
public sealed class BuildingUI(HomeBaseBuilding baseObject, HomeBaseServerRepository repository, UiRect rootObjectsUi)
{
    public ClockTimerSignUI? TimerUI { get; private set; }
    public ReadyToOpenSignUI? ReadyToOpenUI { get; private set; }
    public CollectSignUI? CollectSignUI { get; private set; }
    public CanClearSignUI? CanClearSignUI { get; private set; }

    /// Every frame: signs are made and taken away only when something has changed.
    public void Update(CityElementMetaData? elementMeta)
    {
        // Without elementMeta nothing counts as at work: goods in LocalData can still call for the
        // collect sign, while the other three go.
        bool holdsGoods = !baseObject.LocalData.Storage.IsEmpty(),
            isAtWork = baseObject.Config?.Type == HomeBaseObjectType.Mine && elementMeta?.ProductionTimer is not null;
        TimerUI = Show(TimerUI, elementMeta?.Timer is not null);
        ReadyToOpenUI = Show(ReadyToOpenUI, elementMeta?.State.IsInReadyToOpenState() == true);
        CollectSignUI = Show(CollectSignUI, holdsGoods && !isAtWork);
        CanClearSignUI = Show(CanClearSignUI, elementMeta?.CanBeCleared == true && baseObject.Config?.Obstacle?.ShowReadyToCleanIcon == true);
    }

    public void Clear()
    {
        foreach (var sign in new BuildingSignUI?[] { TimerUI, ReadyToOpenUI, CollectSignUI, CanClearSignUI }) sign?.Remove();
        (TimerUI, ReadyToOpenUI, CollectSignUI, CanClearSignUI) = (null, null, null, null);
    }

    private T? Show<T>(T? sign, bool isNeeded) where T : BuildingSignUI, new()
    {
        // Need and sign agree, both there or both missing. This keeps Setup from loading a
        // template every frame.
        if (isNeeded == sign is not null) return sign;
        if (!isNeeded)
        {
            sign!.Remove();
            return null;
        }
        var made = new T();
        made.Setup(baseObject, repository, rootObjectsUi);
        return made;
    }
}
