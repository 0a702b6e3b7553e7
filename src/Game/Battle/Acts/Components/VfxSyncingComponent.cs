/*
 * Lets an effect definition travel as a small number instead of its whole content. Ids are given
 * out in order of registration, so both sides must register the same definitions in the same order
 * before Serialize and Deserialize agree.
 */
namespace Game.Battle;

/// Names the effects of a slingshot by numbers. Both copies number the same definition the same way.
public sealed class VfxSyncingComponent(CharacterGo character, ActBase actBase) : ActComponent(character, actBase)
{
    public const uint INVALID_LINKER_ID = 0;

    private readonly Dictionary<uint, VfxSetupDef> _linkerIdToVfxMap = [];
    private readonly Dictionary<VfxSetupDef, uint> _vfxToLinkerMap = [];
    private uint _nextLinkerId = 1;

    public void RegisterVfxForLinking(SlingshotDef def)
    {
        foreach (var vfx in def.GetAllVfxSetups()) LinkVfx(vfx);
    }

    public bool LinkVfx(VfxSetupDef? vfx)
    {
        // A definition already linked keeps its id and uses up no new one, so repeats within a
        // slingshot leave no gaps.
        if (vfx is null || !_vfxToLinkerMap.TryAdd(vfx, _nextLinkerId)) return false;
        _linkerIdToVfxMap[_nextLinkerId++] = vfx;
        return true;
    }

    public bool TryGetLinkerId(VfxSetupDef? vfx, out uint linkerId)
    {
        linkerId = INVALID_LINKER_ID;
        return vfx is not null && _vfxToLinkerMap.TryGetValue(vfx, out linkerId);
    }

    public bool TryGetLinkedVfx(uint linkerId, out VfxSetupDef? vfx) => _linkerIdToVfxMap.TryGetValue(linkerId, out vfx);

    public void Serialize(VfxSetupDef? vfx, TypedBinaryWriter w)
    {
        TryGetLinkerId(vfx, out uint linkerId);
        w.WriteUInt(linkerId);
    }

    /// <summary>
    /// Ids start at 1, so the 0 written for a null or unlinked effect finds nothing here and comes
    /// back as null.
    /// </summary>
    public VfxSetupDef? Deserialize(TypedBinaryReader r) => TryGetLinkedVfx(r.ReadUInt(), out var vfx) ? vfx : null;
}
