/*
 * Queries and switches off texture remaps and attachment items of a character's model. The remaps
 * that a model offers are in _textureRemaps, those in force are in _remapped.
 */
namespace Game.Client;

public sealed partial class CharacterModel
{
    public bool IsRemapTextureEnabled(string id)
    {
        // Searches the remaps in force, whereas HasRemap searches those that the model offers.
        foreach (var remapped in _remapped.Values)
            if (remapped.Id == id) return true;
        return false;
    }

    public void DisableRemapTexture(string id)
    {
        // Uncovers every entry with this id, provided that the model itself offers the remap.
        foreach (var remapped in _remapped.Values)
            if (remapped.Id == id && HasRemap(id)) Uncover(remapped);
    }

    public static PoseRenderer CreatePoseRenderer(string assetKey, string poseCameraID, int textureWidth, int textureHeight) =>
        new(assetKey, poseCameraID, textureWidth, textureHeight);

    public float DropShadowSize => _dropShadowSize;

    public void DisableAllAttachmentItems()
    {
        for (int i = 0; i < _attachmentItems.Length; i++) DisableAttachmentItem(i);
    }

    public bool HasRemap(string id) => Array.Exists(_textureRemaps, remap => remap.Id == id);
}
