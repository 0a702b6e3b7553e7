using Engine.Ui;
using Game.Battle;

namespace Game.Client;

/// What the whole game is tuned with, in one file.
[Authored]
public sealed class GlobalAssets
{
    private const string Address = "Assets/Global.tweaks", CardLooks = "Assets/Cards.looks";

    private CardSpriteSettings? _cardSpriteSettings;

    public AssetReference DefaultFont = new("");
    public OutlineFontMaterial OutlineFontMaterial = new();
    public CharacterRendererTweaks CharacterRendererTweaks = new();
    public LevelCameraTweaks LevelCameraTweaks = new();
    public AmbientAnimationTweaks AmbientAnimationTweaks = new();
    public HomeBaseConfig HomeBaseConfig = new();

    /// Read when first asked for. A file with faults is reported, and leaves everything as it is in the code.
    public static GlobalAssets Instance => Host.Current.Part<Shelf>().Assets;

    /// Has pictures, which battles without a window can't load: read when a screen asks for it.
    public CardSpriteSettings CardSpriteSettings => _cardSpriteSettings ??= LoadCards().Result ?? new();

    /// Gives all texts that are made from now on their font and their outline.
    public void DressTexts()
    {
        var look = Host.Current.Part<Lettering>();
        (look.Outline, look.OutlineColor) = (OutlineFontMaterial.Width, OutlineFontMaterial.Color);
        if (DefaultFont.IsSet && Engine.Assets.LoadNow<FontAsset>(DefaultFont.Address).Result is { } font) Host.Current.Part<WordCache>().Wear(font);
    }

    private static AssetHandle<GlobalAssets> Load()
    {
        Engine.Assets.Register(new DataLoader<GlobalAssets>(".tweaks"));
        return Engine.Assets.LoadNow<GlobalAssets>(Address);
    }

    private static AssetHandle<CardSpriteSettings> LoadCards()
    {
        Engine.Assets.Register(new DataLoader<CardSpriteSettings>(".looks"));
        return Engine.Assets.LoadNow<CardSpriteSettings>(CardLooks);
    }

    private sealed class Shelf
    {
        public readonly GlobalAssets Assets = Load().Result ?? new GlobalAssets();
    }

    /// The check itself knows only what has been asked for before.
    internal sealed class Rule : ContentRule
    {
        public override IEnumerable<string> FindFaults(Host host) => Load().Faults.Concat(LoadCards().Faults);
    }
}

/// How texts on colour stand out from it.
[Authored]
public sealed class OutlineFontMaterial
{
    public float Width = 0.1f;      // of the size
    public Color Color = Palette.Ink;
}
