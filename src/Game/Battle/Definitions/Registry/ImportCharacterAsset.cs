using Proto;

namespace Game.Battle;

/// What a file of characters/ holds.
public sealed class ImportCharacterAsset
{
    public CharacterTypeId typeId;
    public CharacterDef Def = new();
    public AssetReference? mesh;                        // of older files: the default look
    public List<VisualVariation>? visualVariations;
    public List<AssetReference> scaffolds = [];
    public string DefaultRemap = "";
    public bool IsHero;

    /// Turns the single model of older files into the default look, unless there is one.
    public void Migrate()
    {
        visualVariations ??= [];
        if (mesh is not { IsSet: true }) return;
        if (!visualVariations.Exists(variation => variation.id == "")) visualVariations.Add(new VisualVariation { mesh = mesh });
        mesh = null;
    }

    public CharacterAsset ToAsset(string file, List<string> effects) => new()
    {
        typeId = typeId, Def = Def, visualVariations = visualVariations ?? [], scaffolds = scaffolds, DefaultRemap = DefaultRemap, IsHero = IsHero,
        SourceFile = file, UsedVfxPaths = effects,
    };
}
