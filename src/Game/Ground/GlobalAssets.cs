using Game.Battle;

namespace Game.App;

/// What the whole game is tuned with, in one file.
[Authored]
public sealed class GlobalAssets
{
    private const string Address = "Assets/Global.tweaks";

    public CharacterRendererTweaks CharacterRendererTweaks = new();
    public LevelCameraTweaks LevelCameraTweaks = new();
    public CardSpriteSettings CardSpriteSettings = new();
    public AmbientAnimationTweaks AmbientAnimationTweaks = new();

    /// Read when first asked for. A file with faults is reported, and leaves everything as it is in the code.
    public static GlobalAssets Instance => Host.Current.Part<Shelf>().Assets;

    private sealed class Shelf
    {
        public readonly GlobalAssets Assets = Load();

        private static GlobalAssets Load()
        {
            Engine.Assets.Register(new DataLoader<GlobalAssets>(".tweaks"));
            return Engine.Assets.LoadNow<GlobalAssets>(Address).Result ?? new GlobalAssets();
        }
    }
}
