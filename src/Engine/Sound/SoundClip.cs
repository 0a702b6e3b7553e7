using System.Runtime.InteropServices;

namespace Engine;

/// A sound to be played. Its samples are made in the background: at once, or for loops, which are large, when they are first heard; these are forgotten when
/// nobody hears them any more.
public sealed class SoundClip : EngineObject
{
    public const int Rate = 44100;      // samples a second

    private readonly SoundRecipe _recipe;
    private readonly List<Note> _notes;
    private readonly byte[] _text;
    private readonly Lock _gate = new();
    private Task<SoundSamples>? _making;
    private int _listeners;

    /// `text` is what the recipe was read from.
    internal SoundClip(string name, SoundRecipe recipe, List<Note> notes, byte[] text)
    {
        (Name, _recipe, _notes, _text) = (name, recipe, notes, text);
        if (recipe.LoopsAfter == 0) Make();
    }

    /// Of samples that are there already. With two channels, left and right take turns.
    public SoundClip(string name, short[] samples, int channels)
    {
        (Name, _recipe, _notes, _text) = (name, new SoundRecipe(), [], []);
        _making = Task.FromResult(new SoundSamples(samples, channels));
    }

    public override string Name { get; set; }

    /// Also when nobody hears it.
    internal bool IsKept;

    /// None yet while they are made.
    internal SoundSamples? Samples => _making is not { IsCompleted: true } making ? null : making.IsCompletedSuccessfully ? making.Result : SoundSamples.None;

    private void Make() => _making = Task.Run(Read);

    /// Songs take seconds to make.
    private SoundSamples Read()
    {
        var kept = new Kept(Name, Kept.KeyOf(typeof(SoundClip), [_text]));
        int channels = SoundMaker.ChannelsOf(_notes);
        if (Song() is { } song) return song;
        if (kept.Read<short>() is { } known) return new SoundSamples(known, channels);
        var made = SoundMaker.Make(_recipe, _notes);
        kept.Write(MemoryMarshal.AsBytes(made.Values.AsSpan()));
        return Song() ?? made;

        SoundSamples? Song() => _recipe.LoopsAfter > 0 ? SongSamples.Open(kept, channels) : null;
    }

    /// The main thread begins what the loudspeakers' thread ends.
    internal void Enter()
    {
        lock (_gate)
            if (++_listeners == 1 && _making is null) Make();
    }

    internal void Leave()
    {
        lock (_gate)
            if (--_listeners == 0 && _recipe.LoopsAfter > 0 && !IsKept) _making = null;
    }
}

internal sealed class SoundClipLoader() : AssetLoader<SoundClip>(".sound")
{
    private readonly DataLoader<SoundRecipe> _recipes = new(".sound");

    protected override object Read(AssetFile file) => (_recipes.ReadFile(file), file.ReadBytes());

    protected override SoundClip Finish(AssetFile file, object read)
    {
        var (fields, text) = ((object, byte[]))read;
        var recipe = (SoundRecipe)_recipes.FinishAsset(file, fields);
        try { return new SoundClip(file.Address, recipe, SoundMaker.NotesOf(recipe), text); }
        catch (FormatException error) { throw new AssetException($"content/{file.Address}: {error.Message}"); }
    }
}
