namespace Engine;

/// A sound to be played: one channel. Its samples are made in the background.
public sealed class SoundClip(string name, Task<short[]> making) : EngineObject
{
    public const int Rate = 44100;      // samples a second

    public override string Name { get; set; } = name;

    /// None yet while they are made.
    internal short[]? Samples => making.IsCompletedSuccessfully ? making.Result : making.IsCompleted ? [] : null;
}

internal sealed class SoundClipLoader() : AssetLoader<SoundClip>(".sound")
{
    private readonly DataLoader<SoundRecipe> _recipes = new(".sound");

    protected override object Read(AssetFile file) => _recipes.ReadFile(file);

    protected override SoundClip Finish(AssetFile file, object read)
    {
        var recipe = (SoundRecipe)_recipes.FinishAsset(file, read);
        foreach (var note in recipe.Melodies.SelectMany(SoundMaker.NotesOf))
            if (!SoundMaker.IsNote(note)) throw new AssetException($"content/{file.Address}: \"{note}\" is no note; expected one such as A4, F#3 or Bb2.");
        return new SoundClip(file.Address, Task.Run(() => SoundMaker.Make(recipe)));
    }
}
