/*
 * Lays remap textures over a character's renderers and sets shader values on its materials. Both
 * paths go through RemapMaterial, which makes one Remapped per renderer on first need and keeps it
 * in _remapped. Textures load asynchronously: the Remapped notes the wanted id and handle at once,
 * and the completion lays the texture only while that handle is still the current one. OnDestroyed
 * takes the remaps off again, which releases their handles.
 */
namespace Game.Client;

/// The model's materials are its own, so that each character can look different; other textures may be laid over them.
public sealed partial class CharacterModel
{
    private const string RemapSwitch = "REMAPTEXTURE", RemapTexture = "_RemapTex";

    [Authored]
    public sealed class TextureRemap
    {
        public string Id = "";
        public AssetReference? Texture;
        public Renderer? TargetMesh;
    }

    private sealed class Remapped(Material[] materials)
    {
        public readonly Material[] ClonedMaterials = materials;
        public string Id = "";      // of what is laid over them now
        public AssetHandle<Texture>? AsyncHandle;
    }

    /// Remaps and items are still on their way.
    public bool IsLoading()
    {
        // A missing handle counts as done, so a model that has asked for nothing is not loading.
        foreach (var remapped in _remapped.Values)
            if (remapped.AsyncHandle is { IsDone: false }) return true;
        foreach (var item in _attachmentItems)
            if (item.AsyncHandle is { IsDone: false }) return true;
        return false;
    }

    public void EnableRemapTexture(string id)
    {
        // The loop goes on after a match, since remaps for different meshes may share an id. An
        // unknown id does nothing.
        for (int i = 0; i < _textureRemaps.Length; i++)
            if (_textureRemaps[i].Id == id) EnableRemapTexture(i);
    }

    public void EnableRemapTexture(int remapIndex)
    {
        var remap = _textureRemaps[remapIndex];
        if (remap.Texture is not { IsSet: true } texture || !remap.TargetMesh.Exists())
        {
            EngineConsole.Error("remap missing mesh or texture");
            return;
        }
        var remapped = RemapMaterial(remap.TargetMesh);
        // The id is noted before the texture arrives, so asking again for the same remap does not
        // restart its load.
        if (remapped.Id == remap.Id) return;

        remapped.AsyncHandle?.Release();
        remapped.Id = remap.Id;
        var handle = remapped.AsyncHandle = texture.Load<Texture>();
        handle.Completed += _ =>
        {
            // If B is asked for while A still loads, A's completion finds B's handle here and lays
            // nothing.
            if (remapped.AsyncHandle != handle) EngineConsole.Warning("Async remap texture Completed no longer current");
            else if (!remap.TargetMesh.Exists()) EngineConsole.Warning("Async remap texture Completed after mesh was destroyed");
            else Lay(remapped, handle.Result);
        };
    }

    public void DisableAllRemapTextures()
    {
        foreach (var remapped in _remapped.Values)
            if (remapped.Id.Length > 0) Uncover(remapped);
    }

    private static void Uncover(Remapped remapped)
    {
        // With the handle cleared as well, a load still under way no longer matches and is not
        // laid later.
        remapped.AsyncHandle?.Release();
        (remapped.Id, remapped.AsyncHandle) = ("", null);
        Lay(remapped, null);
    }

    private static void Lay(Remapped remapped, Texture? texture)
    {
        foreach (var material in remapped.ClonedMaterials)
        {
            material.Switch(RemapSwitch, texture is not null);
            material.Set(RemapTexture, texture);
        }
    }

    private Remapped RemapMaterial(Renderer renderer)
    {
        if (_remapped.TryGetValue(renderer, out var known)) return known;
        Material[] own = renderer is MeshRenderer mesh ? [.. mesh.Materials.OfType<Material>()] : renderer.Material is { } material ? [material] : [];
        // The SetShader methods reach just this first material of a renderer, while Lay goes over
        // the whole array: of three materials, one is listed and three are remapped.
        if (own.Length > 0) _remappedMaterials.Add(own[0]);
        return _remapped[renderer] = new Remapped(own);
    }

    public List<Material> AllMaterials()
    {
        // The children are walked once; a renderer added later joins only through a remap. One
        // remapped earlier is found in _remapped and not listed twice.
        if (!_allMaterialsCloned)
        {
            _allMaterialsCloned = true;
            foreach (var renderer in Object.GetAllInChildren<Renderer>()) RemapMaterial(renderer);
        }
        return _remappedMaterials;
    }

    public void SetShaderKeyword(string keyword, bool enable)
    {
        foreach (var material in AllMaterials()) material.Switch(keyword, enable);
    }

    public void SetShaderFloat(string name, float value)
    {
        foreach (var material in AllMaterials()) material.Set(name, value);
    }

    public void SetShaderTexture(string name, Texture? value)
    {
        foreach (var material in AllMaterials()) material.Set(name, value);
    }

    public void SetShaderColor(string name, Color value)
    {
        foreach (var material in AllMaterials()) material.Set(name, value);
    }
}
