namespace Engine;

/// A sound to be played. Its samples are made in the background: at once, or for loops, which are large, when they are first heard; these are forgotten when nobody hears them any more.
public sealed class SoundClip : EngineObject
{
    public const int Rate = 44100;      // samples a second

    private readonly SoundRecipe _recipe;
    private readonly List<Note> _notes;
    private Task<SoundSamples>? _making;
    private int _listeners;

    internal SoundClip(string name, SoundRecipe recipe, List<Note> notes)
    {
        (Name, _recipe, _notes) = (name, recipe, notes);
        if (recipe.LoopsAfter == 0) Make();
    }

    public override string Name { get; set; }

    /// Also when nobody hears it.
    internal bool IsKept;

    /// None yet while they are made.
    internal SoundSamples? Samples => _making is not { IsCompleted: true } making ? null : making.IsCompletedSuccessfully ? making.Result : SoundSamples.None;

    private void Make() => _making = Task.Run(() => SoundMaker.Make(_recipe, _notes));

    internal void Enter()
    {
        if (Interlocked.Increment(ref _listeners) == 1 && _making is null) Make();
    }

    internal void Leave()
    {
        if (Interlocked.Decrement(ref _listeners) == 0 && _recipe.LoopsAfter > 0 && !IsKept) _making = null;
    }
}

internal sealed class SoundClipLoader() : AssetLoader<SoundClip>(".sound")
{
    private readonly DataLoader<SoundRecipe> _recipes = new(".sound");

    protected override object Read(AssetFile file) => _recipes.ReadFile(file);

    protected override SoundClip Finish(AssetFile file, object read)
    {
        var recipe = (SoundRecipe)_recipes.FinishAsset(file, read);
        try { return new SoundClip(file.Address, recipe, SoundMaker.NotesOf(recipe)); }
        catch (FormatException error) { throw new AssetException($"content/{file.Address}: {error.Message}"); }
    }
}
