using Engine.Figures;
using Proto;

namespace Game.Battle;

/// The models of a battle. They stay while the next one loads, so that what both need isn't loaded again.
public sealed partial class NewCharacterAssets
{
    public void StartPreloadCharacterResources()
    {
        EngineConsole.Warning("StartPreloadCharacterResources");
        _asyncOperationsCache.StartLevel();
        _cachedCharacterMeshes.Clear();
    }

    public void PreloadCharacterResources(CharacterTypeId characterType, string variant)
    {
        if (GetCharacterAsset(characterType, true) is { visualVariations.Count: > 0 }) GetCharacterMeshFromAddress(characterType, variant, null);
    }

    public bool CharacterResourcesAreLoading() => _asyncOperationsCache.AreLoading;

    public void ReleaseUnusedCharacterResources()
    {
        EngineConsole.Warning("ReleaseUnusedCharacterResources");
        _asyncOperationsCache.ReleaseBefore();
    }

    /// Hands over the model as soon as it is there; never, if there is none.
    public void GetCharacterMeshFromAddress(CharacterTypeId typeId, string variant, Action<Figure>? callback)
    {
        if (GetCharacterAsset(typeId, true) is not { } asset) return;
        string? address = asset.scaffolds.Count > 0 ? asset.scaffolds.GetRandom()!.Address
            : asset.visualVariations.Count > 0 ? asset.GetFigureAddress(variant) : null;
        if (string.IsNullOrEmpty(address)) return;
        if (Host.Current.TryPart<IGraphics>(out var graphics) && !graphics.SmoothsEdges)
            address += "[coarse]";      // nobody sees the difference between ragged edges

        if (_cachedCharacterMeshes.TryGetValue(address, out var known) && known.Exists())
        {
            callback?.Invoke(known);
            return;
        }
        var handle = Engine.Assets.Load<Figure>(address);
        _asyncOperationsCache.Add(handle);
        handle.Completed += _ =>
        {
            if (handle.Result is not { } model) return;
            _cachedCharacterMeshes[address] = model;
            callback?.Invoke(model);
        };
    }
}
