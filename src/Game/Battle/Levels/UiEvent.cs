/*
 * Describes a short message for the teams of a mask, carries it through a binary stream and turns
 * it into words. The factories settle where the words come from: plain text, an entry of a table
 * or a ready LocalizedKey. Serialize and Deserialize mirror each other value by value, and so do
 * those of UiEventArg, so a change to one needs the same change in the other. ResolveToString does
 * the lookup late, with the level at hand, so that player names are found where the text is shown.
 */
using Game.Floor;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// A short announcement to the players of some teams.
public sealed partial class UiEvent
{
    public enum EventType { Dev, Game }
    public enum DisplayType { LevelTriggerTitleDefault, BoostTriggerText }

    public const float DefaultDuration = 2;      // seconds

    private readonly EventType _eventType;
    private readonly DisplayType _displayType;
    private readonly TeamId _recipient;
    private readonly string _unlocalizedText, _locTableEntry;
    /// <summary>
    /// Null unless the LocalizedKey overload of Default made the event; where it is set, it goes
    /// before _locTableEntry.
    /// </summary>
    private readonly LocalizedKey? _locKey;
    private readonly float _duration;
    private readonly UiEventArg[] _args;

    private UiEvent(EventType eventType, DisplayType displayType, TeamId recipient, string unlocalizedText, string locTableEntry, LocalizedKey? locKey,
        float duration, UiEventArg[] args) =>
        (_eventType, _displayType, _recipient, _unlocalizedText, _locTableEntry, _locKey, _duration, _args) = (eventType, displayType, recipient,
            unlocalizedText, locTableEntry, locKey, duration, args);

    public EventType Type => _eventType;
    public DisplayType Display => _displayType;
    public float Duration => _duration;
    public TeamId Recipient => _recipient;

    /// <summary>
    /// Passing DefaultDuration as a float selects the overload below, so this does not call itself.
    /// </summary>
    public static UiEvent Default(TeamId recipient, string locTableEntry, params UiEventArg[] args) => Default(recipient, locTableEntry, DefaultDuration, args);
    public static UiEvent Default(TeamId recipient, string locTableEntry, float duration, params UiEventArg[] args) =>
        new(EventType.Game, DisplayType.LevelTriggerTitleDefault, recipient, "", locTableEntry, null, duration, args);
    public static UiEvent Default(TeamId recipient, LocalizedKey locKey, params UiEventArg[] args) =>
        new(EventType.Game, DisplayType.LevelTriggerTitleDefault, recipient, "", "", locKey, DefaultDuration, args);
    public static UiEvent DefaultUnlocalized(TeamId recipient, string unlocalizedText, float duration, params UiEventArg[] args) =>
        new(EventType.Game, DisplayType.LevelTriggerTitleDefault, recipient, unlocalizedText, "", null, duration, args);
    public static UiEvent BoostTriggerTextUnlocalized(TeamId recipient, string unlocalizedText, float duration, params UiEventArg[] args) =>
        new(EventType.Game, DisplayType.BoostTriggerText, recipient, unlocalizedText, "", null, duration, args);

    /// <summary>
    /// Plain text wins over key and entry, and the arguments are not put into it. Dev (0) and Game
    /// (1) both pass the first test; a larger number, which the unchecked cast in Deserialize lets
    /// through, gives no text.
    /// </summary>
    public string ResolveToString(LevelGo level) =>
        _eventType > EventType.Game ? "" : _unlocalizedText.Length > 0 ? Translate(_unlocalizedText) : ResolveToLocalizationKey(level).GetLocalizedString();

    /// What scripts of rooms say: "[Table/entry]", or the words themselves.
    public static string Translate(string written) => written.StartsWith('[') ? LocalizedKey.FromCompoundFormat(written).GetLocalizedString() : written;

    public LocalizedKey ResolveToLocalizationKey(LevelGo level)
    {
        // Resolved anew at each call, so a player's name is the one that the level knows at that
        // moment.
        var args = Array.ConvertAll(_args, argument => (object?)argument.ResolveToLocalizationArg(level));
        return _locKey?.CopyWithArguments(args) ?? LocalizedKey.FromCompoundFormat(_locTableEntry, args);
    }

    /// A localized key stays on the side that made it.
    public void Serialize(TypedBinaryWriter writer)
    {
        // This order is the format. The recipient goes out unsigned because it is a set of team
        // bits.
        writer.WriteInt((int)_eventType);
        writer.WriteInt((int)_displayType);
        writer.WriteUInt((uint)_recipient);
        writer.WriteString(_unlocalizedText);
        writer.WriteString(_locTableEntry);
        writer.WriteFloat(_duration);
        // The count comes before the arguments, so that the reader can size its array.
        writer.WriteInt(_args.Length);
        foreach (var argument in _args) argument.Serialize(writer);
    }

    public static UiEvent Deserialize(TypedBinaryReader reader)
    {
        // C# evaluates the parts of a tuple from left to right, which keeps these reads in the
        // order of writing.
        var (type, display, recipient) = ((EventType)reader.ReadInt(), (DisplayType)reader.ReadInt(), (TeamId)reader.ReadUInt());
        var (text, entry, duration) = (reader.ReadString(), reader.ReadString(), reader.ReadFloat());
        var args = new UiEventArg[reader.ReadCount()];
        for (int i = 0; i < args.Length; i++) args[i] = UiEventArg.Deserialize(reader);
        // The key is null here, so the text can only come from the plain words or the table entry.
        return new UiEvent(type, display, recipient, text, entry, null, duration, args);
    }
}

/// A value in the text of an announcement.
public readonly partial struct UiEventArg
{
    public enum Type { FloatValue, IntValue, PlayerName }

    /// <summary>
    /// Tells which of the three values below counts; the other two are carried along unused.
    /// </summary>
    private readonly Type _type;
    private readonly float _floatVal;
    private readonly int _intVal;
    private readonly SyncedObjectId _sid;

    private UiEventArg(Type type, float floatVal, int intVal, SyncedObjectId sid) => (_type, _floatVal, _intVal, _sid) = (type, floatVal, intVal, sid);

    /// <summary>
    /// A player who is not found, or a type number without a case, gives an empty string instead of
    /// an error, so the text can still be built.
    /// </summary>
    public object ResolveToLocalizationArg(LevelGo level) => _type switch
    {
        Type.FloatValue => _floatVal,
        Type.IntValue => _intVal,
        Type.PlayerName => level.FindSyncedObjectWithId<PlayerGo>(_sid)?.DisplayName ?? "",
        _ => "",
    };

    public void Serialize(TypedBinaryWriter writer)
    {
        // All four values are written whatever the type, so every argument has the same layout and
        // the reader needs no branches.
        writer.WriteInt((int)_type);
        writer.WriteFloat(_floatVal);
        writer.WriteInt(_intVal);
        writer.WriteSyncedObjectId(_sid);
    }

    public static UiEventArg Deserialize(TypedBinaryReader reader) =>
        new((Type)reader.ReadInt(), reader.ReadFloat(), reader.ReadInt(), reader.ReadSyncedObjectId());
}
