/*
 * Unloads the map pack or deletes its file. Index, offset and digest are reset together, so none
 * of them outlives the pack it describes.
 */
namespace Game.Backend;

public sealed partial class MapPak
{
    public void UnloadPack() => (_index, _mpakLevelDataOffset, _mpakDigest) = (null, 0, null);

    public void DevDeleteMapPak()
    {
        // A missing file is no error for File.Delete, though a missing folder throws.
        File.Delete(_mpakPath);
        DevClearPak();
    }
}
