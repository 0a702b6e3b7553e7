/*
 * Compiles the game's own sources in memory and counts each place where a file names a symbol
 * declared on a higher floor. Find first collects, for each declared name, the highest floor that
 * declares it, then walks the files again and asks the semantic model only about names that could
 * reach upward. The second pass reads what the first has gathered, so the first must be finished
 * before it starts. Keys of the result read "user > home", both as paths below src/Game or src.
 */
using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Game.Tests.App;

/// Finds which files of the game name something that lies on a higher floor, with the compiler's eyes. What waits for a user lies above them all.
internal static class UpwardUses
{
    /// From the ground up. Rules and screen of a battle share one: both sides run the same classes.
    private static readonly string[][] Floors = [["Core"], ["Floor"], ["Ui"], ["Backend"], ["Battle", "Client"], ["Meta"], ["DevTools"], ["App"], ["Unplaced"]];

    /// Who lists the services of all rooms, so that each can ask for those that it knows.
    private const string Registry = "Floor/Rozaru.cs";

    /// <summary>
    /// The build writes these usings into obj, which Find skips. Without them names such as List or
    /// Task would stay unbound in the compilation.
    /// </summary>
    private const string ImplicitUsings =
        "global using System; global using System.Collections.Generic; global using System.IO; global using System.Linq; global using System.Net.Http; global using System.Threading; global using System.Threading.Tasks;";

    /// Who names whose file, below src/Game or src, and how often.
    public static SortedDictionary<string, int> Find()
    {
        // Three folders up from tests/Game.Tests/App is the root of the repository. The sources
        // must therefore still lie where they were when this file was compiled.
        string root = Path.GetFullPath(Path.Combine(Path.GetDirectoryName(Here())!, "../../../src"));
        // A room of the game loses its "Game/" prefix, while Core keeps its own name:
        // src/Game/Ui/A.cs becomes "Ui/A.cs", src/Core/A.cs stays "Core/A.cs". FloorOf relies on
        // the first part being the room.
        string Name(string file) => Path.GetRelativePath(file.StartsWith(Path.Combine(root, "Game")) ? Path.Combine(root, "Game") : root, file)
            .Replace('\\', '/');
        string Below(SyntaxTree tree) => Name(tree.FilePath);
        var options = new CSharpParseOptions(LanguageVersion.Preview);
        // GlobalUsings.cs lies in no room, so the filter drops it with floor -1. It is appended by
        // hand because the other files need its usings to bind.
        var trees = new[] { "Core", "Game" }.SelectMany(part => Directory.GetFiles(Path.Combine(root, part), "*.cs", SearchOption.AllDirectories))
            .Where(file => FloorOf(Name(file)) >= 0 && !file.Contains("/obj/"))
            .Append(Path.Combine(root, "Game/GlobalUsings.cs"))
            .AsParallel().Select(file => CSharpSyntaxTree.ParseText(File.ReadAllText(file), options, file)).ToList();
        var game = CSharpCompilation.Create("Game", trees.Append(CSharpSyntaxTree.ParseText(ImplicitUsings, options)), References(),
            new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary, allowUnsafe: true));

        // Only a name that is declared on a higher floor is worth the compiler's time.
        var highest = new ConcurrentDictionary<string, int>();
        // A name declared on floors 0 and 2 keeps 2, so a use on floor 1 is still looked at; the
        // symbol then decides which of the two was meant.
        Parallel.ForEach(trees, tree =>
        {
            int floor = FloorOf(Below(tree));
            foreach (var node in tree.GetRoot().DescendantNodes())
                if (NameOf(node) is { } name) highest.AddOrUpdate(name, floor, (_, known) => Math.Max(known, floor));
        });

        var uses = new ConcurrentDictionary<string, int>();
        Parallel.ForEach(trees, tree =>
        {
            string from = Below(tree);
            int floor = FloorOf(from);
            if (floor < 0 || from == Registry) return;
            SemanticModel? model = null;
            foreach (var name in tree.GetRoot().DescendantNodes().OfType<SimpleNameSyntax>())
            {
                // Names that the game doesn't declare get -1, which is below each floor that gets
                // this far, so they cost no lookup.
                if (highest.GetValueOrDefault(name.Identifier.ValueText, -1) <= floor) continue;
                var found = (model ??= game.GetSemanticModel(tree)).GetSymbolInfo(name);
                // Where the compiler can't settle on one symbol, the candidate on the lowest floor
                // counts, so doubt adds no upward use. A candidate without source ranks as -1.
                if ((found.Symbol ?? found.CandidateSymbols.MinBy(one => FloorOf(HomeOf(one) ?? "")))?.OriginalDefinition is not { } symbol) continue;
                // An extension called like an instance method is a reduced symbol; this returns to
                // the static method as it was declared.
                if (symbol is IMethodSymbol { ReducedFrom: { } extension }) symbol = extension.OriginalDefinition;
                if (symbol is not (INamedTypeSymbol or IMethodSymbol { MethodKind: not MethodKind.LocalFunction } or IPropertySymbol or IFieldSymbol
                    or IEventSymbol))
                    continue;

                string? home = HomeOf(symbol);
                if (home is not null && FloorOf(home) > floor) uses.AddOrUpdate($"{from} > {home}", 1, (_, count) => count + 1);
            }
        });
        // The threads finish in any order; ordinal sorting makes the result the same on each run.
        return new(uses.ToDictionary(), StringComparer.Ordinal);

        // What several files declare belongs to the one with its name; what nobody uses stands apart.
        string? HomeOf(ISymbol symbol) => symbol.OriginalDefinition.DeclaringSyntaxReferences.Select(reference => Below(reference.SyntaxTree))
            .OrderBy(IsWaiting).ThenBy(file => Path.GetFileNameWithoutExtension(file) != symbol.Name).FirstOrDefault();
    }

    /// <summary>
    /// The folder counts at any depth: "Ui/Unplaced/A.cs" waits on the last floor, not on that of
    /// Ui.
    /// </summary>
    private static bool IsWaiting(string file) => file.Contains("Unplaced/");

    /// <summary>
    /// The index in Floors is the height: "Client/A.cs" gives 4, a room that isn't listed gives -1.
    /// </summary>
    private static int FloorOf(string file) =>
        IsWaiting(file) ? Floors.Length - 1 : Array.FindIndex(Floors, rooms => rooms.Contains(file.Split('/')[0]));

    /// <summary>
    /// A kind of declaration that is missing here never enters the first pass, so uses of it go
    /// unseen. Parameters count only for records, where they become properties, and declarators
    /// only in fields and events, not in local variables.
    /// </summary>
    private static string? NameOf(SyntaxNode node) => node switch
    {
        BaseTypeDeclarationSyntax type => type.Identifier.ValueText,
        DelegateDeclarationSyntax type => type.Identifier.ValueText,
        MethodDeclarationSyntax method => method.Identifier.ValueText,
        PropertyDeclarationSyntax property => property.Identifier.ValueText,
        EventDeclarationSyntax happening => happening.Identifier.ValueText,
        EnumMemberDeclarationSyntax member => member.Identifier.ValueText,
        ParameterSyntax { Parent.Parent: RecordDeclarationSyntax } member => member.Identifier.ValueText,
        VariableDeclaratorSyntax { Parent.Parent: BaseFieldDeclarationSyntax } field => field.Identifier.ValueText,
        _ => null,
    };

    private static List<MetadataReference> References()
    {
        // The game's own assemblies stay out, else its types would exist twice, once from source
        // and once from the reference.
        var own = new HashSet<string> { "Core.dll", "Game.dll", "Game.Tests.dll", "Battles.dll", "LocalBackend.dll" };
        return [.. ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator)
            .Where(file => !own.Contains(Path.GetFileName(file))).Select(file => MetadataReference.CreateFromFile(file))];
    }

    private static string Here([CallerFilePath] string path = "") => path;
}
