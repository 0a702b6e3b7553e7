/*
 * Adds small members to classes around the player: autoplay shortcuts, touch analytics, the
 * inactivity forfeit, spell prices and activity timing. The autoplay methods just queue a runner,
 * whose Update does the work later. Analytics events are written to a stream on one side, and read
 * and sent on at the other.
 */
using Game.Floor;
using Proto;
using TouchResult = Proto.Analytics.Battle.BattleTouchAction.Types.TouchResult;

namespace Game.Battle;

public sealed partial class AutoplayComponent
{
    public void SkipBoostSelection(List<BoostInstance> boosts, int count, bool showVisuals) =>
        AddRunner(new SkipBoostSelection(_player, boosts, count, showVisuals));

    public void SkipPlacementContinue() => AddRunner(new SkipPlacementContinue(_player));
}

public sealed partial class BattleTouchAnalyticsEvent
{
    public static BattleTouchAnalyticsEvent ClientCreateNone(Vector2Int touchedPos)
    {
        var made = Create(TouchResult.None, "", touchedPos, "");
        made.SetServerReadyFlag();
        return made;
    }
}

public sealed partial class InactivityForfeitTrigger
{
    /// <summary>
    /// Derived from the counter, so it is true from the first forfeit attempt for as long as the
    /// counter stays above 0.
    /// </summary>
    public bool Triggered => _forfeitAttemptCounter > 0;
}

public sealed partial class Pickups
{
    public void Update() { }
}

public sealed partial class PlayerSpells
{
    public bool AnyPlayerSpellCostsCurrencyType(CurrencyEnum currency)
    {
        // A spell without a price is passed over, and an item with amount 0 doesn't count as a
        // cost.
        foreach (var spell in _spells)
            foreach (var item in spell.PlayerSpell.Price?.Items ?? [])
                if (item.CurrencyEnumId == currency && item.Amount > 0) return true;
        return false;
    }
}

public partial class ReplicatedAnalyticsEvent<T>
{
    /// <summary>
    /// T must be the type that WriteToStream wrote, since the type isn't named in the stream here.
    /// </summary>
    public static void UnpackAndSend(TypedBinaryReader reader) => Rozaru.Analytics.Get()?.SendGameEvent(reader.ReadProtoObject<T>());
    public void WriteToStream(TypedBinaryWriter writer) => writer.WriteProtoObject(Data);
}

public sealed partial class UserActivityTimer
{
    public float ScaledTimeSinceLastAction => _scaledTimeSinceLastAction;
    public float UnscaledTimeSinceLastAction => _unscaledTimeSinceLastAction;
    /// <summary>
    /// The more recent of the two counts: 8 seconds since an action and 3 since a touch give 3.
    /// </summary>
    public float ScaledTimeSinceLastInteraction => MathF.Min(_scaledTimeSinceLastAction, _scaledTimeSinceLastScreenTouch);
}
