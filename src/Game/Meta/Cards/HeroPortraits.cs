using System.Text.Json;
using Game.Battle.Definitions;
using Proto;

namespace Game.Meta;

/// The pictures of heroes on cards: the one that a hero's looks name, or a portrait of the figure that plays the hero, drawn once and kept.
public sealed class HeroPortraits
{
    private readonly Dictionary<CharacterTypeId, string> _figures = [];
    private readonly Dictionary<CharacterTypeId, AssetHandle<Sprite>> _portraits = [];

    public HeroPortraits()
    {
        using var text = Engine.Assets.LoadNow<TextAsset>("world/figures");
        if (text.Result is not { } asset) return;
        using var json = JsonDocument.Parse(asset.Text);
        foreach (var entry in json.RootElement.EnumerateObject())
            if (EnumTools.Parse(entry.Name.Replace("_", ""), default(CharacterTypeId)) is var id and not 0) _figures[id] = entry.Value.GetString()!;
    }

    public static Sprite? Of(CharacterTypeId id, string variant = "")
    {
        if (NewCharacterAssets.Instance?.GetCharacterAsset(id, false) is { } asset && asset.GetVisualVariationOrDefault(variant).cardSprite is { IsSet: true })
            return asset.GetCharacterPortrait(variant, false);
        return Host.Current.Part<HeroPortraits>().Find(id);
    }

    /// Begins to draw them, so that the first list of heroes need not wait.
    public static void Preload(IEnumerable<CharacterTypeId> ids)
    {
        var portraits = Host.Current.Part<HeroPortraits>();
        foreach (var id in ids)
            if (!portraits._portraits.ContainsKey(id) && portraits.AddressOf(id) is { } address) portraits._portraits[id] = Engine.Assets.Load<Sprite>(address);
    }

    private Sprite? Find(CharacterTypeId id)
    {
        if (_portraits.TryGetValue(id, out var known) && known.IsDone) return known.Result;
        if (AddressOf(id) is not { } address) return null;
        known?.Release();
        return (_portraits[id] = Engine.Assets.LoadNow<Sprite>(address)).Result;
    }

    private string? AddressOf(CharacterTypeId id) => _figures.TryGetValue(id, out var figure) ? $"figures/cast/{figure}[head]" : null;
}
