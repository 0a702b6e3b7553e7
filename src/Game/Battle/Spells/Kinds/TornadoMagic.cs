/*
 * Seizes the characters in a circle and moves them round its middle by remote control. Each tick
 * the server searches the area and passes the result to UpdateCaught, which takes a control ticket
 * for each newcomer and releases whoever is gone; then both sides move theirs with Whirl.
 * PackUpdate sends the whole list of the caught, and UnpackUpdate runs it through the same
 * UpdateCaught on the client. Tickets have to be given back, so End releases those that are left.
 */
namespace Game.Battle;

/// Catches characters and whirls them round.
public sealed class TornadoMagic(MagicInstanceGo magicInstance, TornadoMagicDef def) : MagicBase(magicInstance, def.Power)
{
    /// Where a caught character is, as seen from the middle: radians and world units.
    public record struct TornadoEntry(uint RemoteControlTicket, float PolarAngle, float PolarLength);

    /// <summary>
    /// ShortestLength is greater than InnerGap, so even a place drawn at 50 has its goal 10 away
    /// from the middle.
    /// </summary>
    private const float InnerGap = 40, ShortestLength = 50;     // world units
    private const float LeastPull = 300, MostPull = 600;        // world units a second

    private readonly TornadoMagicDef _tornadoMagicDef = def;
    private readonly Dictionary<CharacterGo, TornadoEntry> _targetTickets = [];
    private float _timer;
    private CatchArea _catchArea;
    private readonly List<CharacterGo> _newEntries = new(32), _removedEntries = new(32);
    private readonly List<TornadoEntry> _receivedEntries = [];
    private readonly TargetFilterDef _targetFilter = new()
    {
        TeamFilter = magicInstance.SpellDef.TeamFilter, AffectsSelf = false, AffectsBuildings = false,
        MinRelativeAltitude = magicInstance.SpellDef.MinRelativeAltitude, MaxRelativeAltitude = magicInstance.SpellDef.MaxRelativeAltitude,
    };

    public override void Start()
    {
        _timer = 0;
        _catchArea = Targeting.GetCatchAreaForSpell(_magicInstance.SpellDef, null);
        if (_catchArea.AreaShape != CatchArea.Shape.Circle) Log.Magic?.Error("Tornado magic only supports circle catch areas");
    }

    public override void Tick()
    {
        if (IsDone()) return;
        if (IsServer)
        {
            Targeting.GetCharactersInCatchArea(_magicInstance.LevelGo, _magicInstance.Team, _targetFilter, AimAtSpell(), _catchArea, true, _targets);
            if (_magicInstance.Source is { } caster) _targets.Remove(caster);
            UpdateCaught(_targets, null);
            _timer += Dt.Fixed;
        }
        // Falls from 1 to 0.5 during the last second: half a second before the end it is 0.75.
        float fade = MathTools.RemapClamped(_timer, _tornadoMagicDef.Duration - 1, _tornadoMagicDef.Duration, 1, 0.5f);
        // Only the values of keys already there are replaced, which doesn't upset the enumeration;
        // adding a key would.
        foreach (var (character, entry) in _targetTickets)
            if (entry.RemoteControlTicket != 0 && character.Exists()) _targetTickets[character] = Whirl(character, entry, fade);
    }

    /// The nearer to the middle, the faster; heavy ones turn slowly.
    private TornadoEntry Whirl(CharacterGo character, TornadoEntry entry, float fade)
    {
        float outwards = _catchArea.CircleRadius > 0 ? Maths.Clamp01(entry.PolarLength / _catchArea.CircleRadius) : 1;
        // The fourth power keeps the inner part fast. At half the radius 0.5 becomes 0.0625, which
        // gives a turning factor of about 1.88 out of 2 and a pull of about 581 out of 600, before
        // the fade.
        outwards = MathF.Pow(outwards, 4);
        entry.PolarAngle += (int)character.CollisionObject.CollisionSort * 0.25f * fade * MathTools.RemapClamped(outwards, 0, 1, 2, 0.01f) * Dt.Fixed;

        var goal = _magicInstance.Position + MathTools.FromAngle(entry.PolarAngle * Maths.Rad2Deg, entry.PolarLength - InnerGap);
        var way = goal - character.Position;
        float distance = way.Length, most = (0.5f * fade + 0.5f) * Maths.Lerp(MostPull, LeastPull, outwards) * Dt.Fixed;
        // The step is cut to the distance so that the goal isn't overshot, and at distance 0 the
        // division is skipped. A refusal sets the ticket to 0 but leaves the entry, so the
        // character isn't asked for again until it has dropped out of the list.
        if (distance > 0 && !character.RemoteControl.RemoteControl(entry.RemoteControlTicket, way / distance, MathF.Min(distance, most), true, true))
            entry.RemoteControlTicket = 0;
        return entry;
    }

    /// Clients are told where the caught ones are; the server finds a place for them.
    private void UpdateCaught(List<CharacterGo> characters, List<TornadoEntry>? places)
    {
        _removedEntries.Clear();
        foreach (var character in _targetTickets.Keys)
            if (!characters.Contains(character)) _removedEntries.Add(character);

        for (int i = 0; i < characters.Count; i++)
        {
            var character = characters[i];
            // Those already caught keep their present place, whatever was received. Without a
            // ticket above 0 nothing is stored, so the character is tried again with the next
            // list.
            if (_targetTickets.ContainsKey(character) || character.RemoteControl.RequestRemoteControl("Tornado") is not (> 0 and var ticket)) continue;
            // places runs parallel to characters, hence the shared index. On the server the angle
            // is the present one and the distance is drawn; with a radius of 30 both bounds are
            // 50.
            _targetTickets[character] = places is not null ? places[i] with { RemoteControlTicket = ticket } : new TornadoEntry(
                ticket, MathTools.AngleTowards(_magicInstance.Position, character.Position),
                Dice.Range(ShortestLength, MathF.Max(_catchArea.CircleRadius, ShortestLength)));
        }
        foreach (var character in _removedEntries) Release(character);
    }

    private void Release(CharacterGo character)
    {
        if (_targetTickets.Remove(character, out var entry) && character.Exists() && entry.RemoteControlTicket != 0)
            character.RemoteControl.CompleteRemoteControl(entry.RemoteControlTicket);
    }

    public override void End()
    {
        foreach (var character in _targetTickets.Keys) Release(character);
    }

    /// A client's copy whirls on until the server ends the spell.
    public override bool IsDone() => _timer > _tornadoMagicDef.Duration;

    public override void PackUpdate(TypedBinaryWriter writer)
    {
        base.PackUpdate(writer);
        // Characters that are gone are written too, as Invalid with zeros, so the count matches
        // what follows.
        writer.WriteUInt(_targetTickets.Count);
        foreach (var (character, entry) in _targetTickets)
        {
            bool exists = character.Exists();
            writer.WriteSyncedObjectId(exists ? character.SyncedObjectId : SyncedObjectId.Invalid);
            writer.WriteFloat(exists ? entry.PolarAngle : 0);
            writer.WriteFloat(exists ? entry.PolarLength : 0);
        }
    }

    public override void UnpackUpdate(TypedBinaryReader reader)
    {
        base.UnpackUpdate(reader);
        _newEntries.Clear();
        _receivedEntries.Clear();
        for (uint left = reader.ReadUInt(); left > 0; left--)
        {
            var id = reader.ReadSyncedObjectId();
            // Both numbers are read before the entry can be skipped, or the next id would be read
            // from the wrong place. Arguments are evaluated from left to right, so the angle comes
            // first, as it was written.
            var entry = new TornadoEntry(0, reader.ReadFloat(), reader.ReadFloat());
            if (id == SyncedObjectId.Invalid || _magicInstance.FindSyncedObjectWithId<CharacterGo>(id) is not { } character || !character.IsActiveAndNotDead())
                continue;
            _newEntries.Add(character);
            _receivedEntries.Add(entry);
        }
        UpdateCaught(_newEntries, _receivedEntries);
    }
}
