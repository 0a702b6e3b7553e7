/*
 * Holds a battle's cheats as bit flags and sends them to clients with every update. Toggle changes
 * the instance's flags, and UnpackUpdate copies received ones into a static field too, where
 * GetCheat reads them without an instance.
 */
namespace Game.Battle;

/// Tells every client which cheats the battle has on.
public sealed partial class CheatManagerGo : NetworkBehaviour, ITickable
{
    [Flags]
    public enum StateCheats : uint
    {
        None = 0, FreeSpells = 1, FreeSpecialAbilities = 2, GodMode = 4, OneShotKills = 8, Crits100 = 16, Blind = 32, InfiniteLives = 64, DisableBoosts = 128,
    }

    private static StateCheats _staticCheats;
    private StateCheats _activeCheats;

    /// <summary>
    /// Each bit of the mask must be set: with GodMode alone on, GodMode | Blind gives false. None
    /// gives true.
    /// </summary>
    public static bool GetCheat(StateCheats mask) => (_staticCheats & mask) == mask;

    /// On the server, whose battle obeys; clients hear of it.
    public void Toggle(StateCheats mask) => _activeCheats ^= mask;

    public bool Has(StateCheats mask) => (_activeCheats & mask) == mask;

    public override SyncCircle SyncCircle => SyncCircle.Inf;
    public override void PackSpawn(TypedBinaryWriter writer) { }
    public override void UnpackSpawn(TypedBinaryReader reader) { }
    /// <summary>
    /// Writes the whole set, not the changes, so one update is enough to bring a client up to date.
    /// </summary>
    public override void PackUpdate(TypedBinaryWriter writer) => writer.WriteUInt((uint)_activeCheats);
    public override void UnpackUpdate(TypedBinaryReader reader) => _staticCheats = _activeCheats = (StateCheats)reader.ReadUInt();

    public void Tick() { }
    public bool ShouldTick() => !IsDestroyed && Object.IsActive;
}
