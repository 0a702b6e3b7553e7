using Engine;
using Game.App;
using Game.Ui;

/// Finds pictures and other files that the code asks for by names which nothing has: players would see a gap.
internal sealed class AssetNameRule : ContentRule
{
    public override IEnumerable<string> FindFaults(Host host)
    {
        var index = host.Part<AssetStore>().Index;
        var words = new WordFlow([typeof(Assets).Assembly, typeof(Init).Assembly, typeof(AssetNameRule).Assembly]);
        return from asked in words.WordsTo("Engine.Ui.Kit::Piece/1#0").Select(static piece => (Word: "Kit/" + piece.Word, piece.Place))
                   .Concat(words.WordsTo("Engine.Assets::LoadNow/1#0")).Concat(words.WordsTo("Engine.Assets::Load/1#0")).Distinct()
               where asked.Word is not ("" or "Kit/") && index.Find(asked.Word) is null && !DialogAttribute.Has(asked.Word)
               select $"{asked.Place}: {index.Explain(asked.Word)}";
    }
}
