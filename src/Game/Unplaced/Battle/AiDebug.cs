/*
 * Puts a character's AI events into one text, each line led by the frame number and placed before
 * the older ones. CaptureDebugLog decides whether anything is written, though errors reach the
 * engine's console regardless. The methods for passive bonuses and damage bookings only word their
 * line and hand it to LogMessage.
 */
namespace Game.Battle;

/// A developer's log of what a character's brains did, newest first.
public sealed class AiDebug(SyncedObjectId sid)
{
    /// <summary>
    /// Names the character in console errors and lets LogPassiveBonus write "me" for it.
    /// </summary>
    private readonly SyncedObjectId _sid = sid;
    private readonly int _logSize = 0;      // characters
    private string _log = "";

    public string Text => _log;

    public enum MessageType { Verbose, Info, Warning, Error }

    /// <summary>
    /// Off until someone sets it. Switching it off again stops new lines but leaves the text
    /// collected so far.
    /// </summary>
    public bool CaptureDebugLog { get; set; }

    public void LogError(string value)
    {
        // An error in frame 12 after a line from frame 11 gives "12: ERROR: ..." above "11: ...".
        if (CaptureDebugLog) _log = $"{Clock.Frame}: ERROR: {value}\n{_log}";
        EngineConsole.Error($"AI Error ({(uint)_sid}): {value}");
    }

    /// A log that grows too long keeps its newest fifth.
    public void LogMessageFormatInternal(string value)
    {
        if (!CaptureDebugLog) return;
        _log = $"{Clock.Frame}: {value}\n{_log}";
        if (_log.Length > _logSize) _log = _log[..(_logSize / 5)];
    }

    // Nothing keeps these yet.
    public void LogActChange(object? fromId, object? toId, string reason) { }

    public void LogStateChange(object? fromId, object? toId, string reason) { }
    public void LogSetAnimation(object? requestedAnim, object? actualAnim, string reason) { }
    public void LogCharacterSpawn(Proto.CharacterTypeId typeId, SyncedObjectId nid, float level, CombatMaths.TeamId team) { }
    public void LogTargetChange(CharacterGo? from, CharacterGo? target, string reason) { }
    public void LogMessage(string value, MessageType msgType) { }
    public void LogMessageFormat(string value, params object[] rest) { }

    public void LogPassiveBonus(string text, SyncedObjectId ownerId, SyncedObjectId sourceId, SyncedObjectId targetId)
    {
        // Tested before the text is built, which spares the formatting while capture is off.
        if (CaptureDebugLog)
            LogMessage($"Triggering passive ability of {(ownerId == _sid ? "me" : $"{(uint)ownerId}")}: {text} where source={(uint)sourceId}, target={(uint)targetId}", MessageType.Info);
    }

    /// <summary>
    /// The view of the character that takes the damage. A booking by 7 with 50 HP and 20 booked
    /// reads "Damage booked (+) by 7. HP: 50. Bookings on me: 20".
    /// </summary>
    public void LogDamageBookingOnMe(bool added, SyncedObjectId sourceSid, float hp, float remainingBookings, bool timeout)
    {
        if (CaptureDebugLog)
            LogMessage($"Damage {Booked(added)} by {(uint)sourceSid}. HP: {hp}. Bookings on me: {remainingBookings}{After(timeout)}", MessageType.Info);
    }

    /// <summary>
    /// The view of the character that deals the damage, so the id is the target's and no HP is
    /// given.
    /// </summary>
    public void LogDamageBookingByMe(bool added, SyncedObjectId targetSid, float remainingBookings, bool timeout)
    {
        if (CaptureDebugLog) LogMessage($"Damage {Booked(added)} on {(uint)targetSid}. My bookings: {remainingBookings}{After(timeout)}", MessageType.Info);
    }

    private static string Booked(bool added) => added ? "booked (+)" : "unbooked (-)";
    private static string After(bool timeout) => timeout ? " / Timeout!" : "";
}
