/*
 * Compares names in parsed source, without working out what they refer to. Find parses the code,
 * gathers every name that is used in code or content, and then reports the declared names of
 * src/Game and src/Core that are not among them. As only the bare name counts, one use of "Count"
 * anywhere keeps every member called Count.
 */
using System.Text.RegularExpressions;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Game.Tests.App;

/// Finds fields, properties and the like that nothing living says by name: neither code nor content. What is called is found by its calls.
internal static partial class UnusedNames
{
    /// "src/Game/Ui/Modals/Modal.cs: IsOpen", without what lies in the folders Unplaced.
    public static IEnumerable<string> Find(string root)
    {
        // With DEBUG defined, names used only inside such blocks count as said too.
        var options = new CSharpParseOptions(LanguageVersion.Preview, preprocessorSymbols: ["DEBUG"]);
        // Aside looks for folders between forward slashes, so paths are made relative and their
        // slashes turned before it sees them. It drops tests/Game.Tests, for instance, so a name
        // that only those tests use is still reported.
        var files = new[] { "src", "tests", "bench" }.SelectMany(folder => Directory.GetFiles(Path.Combine(root, folder), "*.cs", SearchOption.AllDirectories))
            .Select(file => Path.GetRelativePath(root, file).Replace('\\', '/')).Where(static file => !Aside().IsMatch(file))
            .AsParallel().Select(file => (Name: file, Code: CSharpSyntaxTree.ParseText(File.ReadAllText(Path.Combine(root, file)), options).GetRoot()))
            .ToList();
        // A declaration holds its name as a plain token and not as a SimpleNameSyntax, so no
        // member counts as used just by being declared.
        var said = files.AsParallel().SelectMany(static file => file.Code.DescendantNodes().OfType<SimpleNameSyntax>()
            .Select(static name => name.Identifier.ValueText))
            .Concat(Directory.GetFiles(Path.Combine(root, "content"), "*", SearchOption.AllDirectories).Where(static file => !Media().IsMatch(file))
                .AsParallel().SelectMany(static file => Word().Matches(File.ReadAllText(file)).Select(static word => word.Value)))
            .ToHashSet();
        // The query is lazy: parsing and gathering are done by now, but members are looked through
        // only as the caller reads the result. IsFoundOtherwise first removes overrides, explicit
        // interface properties and the fields of classes that end in "ModDef", which can be in use
        // without being named.
        return from file in files
               where file.Name.StartsWith("src/Game/") || file.Name.StartsWith("src/Core/")
               from member in file.Code.DescendantNodes().OfType<MemberDeclarationSyntax>()
               where !IsFoundOtherwise(member)
               from name in NamesOf(member)
               where !said.Contains(name)
               select $"{file.Name}: {name}";
    }

    /// <summary>
    /// One field declaration can hold several names: "int a, b;" gives both. Methods and classes
    /// give none here, as UncalledCode looks after them.
    /// </summary>
    private static IEnumerable<string> NamesOf(MemberDeclarationSyntax member) => member switch
    {
        EnumDeclarationSyntax type => [type.Identifier.ValueText],
        DelegateDeclarationSyntax type => [type.Identifier.ValueText],
        PropertyDeclarationSyntax property => [property.Identifier.ValueText],
        BaseFieldDeclarationSyntax fields => fields.Declaration.Variables.Select(static field => field.Identifier.ValueText),
        _ => [],
    };

    /// By the base that declares it, or by the field that it changes.
    private static bool IsFoundOtherwise(MemberDeclarationSyntax member) => member switch
    {
        FieldDeclarationSyntax { Parent: ClassDeclarationSyntax type } => type.Identifier.ValueText.EndsWith("ModDef"),
        PropertyDeclarationSyntax { ExplicitInterfaceSpecifier: not null } => true,
        _ => member.Modifiers.Any(SyntaxKind.OverrideKeyword),
    };

    /// Tests and the gallery also show what waits.
    [GeneratedRegex(@"/(obj|bin|Unplaced|Gallery|\w+\.Tests)/")]
    private static partial Regex Aside();

    /// <summary>
    /// These files are not read, so a name that stands only in a .md or .txt file does not count as
    /// used.
    /// </summary>
    [GeneratedRegex(@"\.(png|ogg|wav|svg|texts|md|txt)$")]
    private static partial Regex Media();

    /// <summary>
    /// Without dots, unlike in UncalledCode: "Shop.Price" gives "Shop" and "Price", as members are
    /// compared by their bare names.
    /// </summary>
    [GeneratedRegex(@"\w+")]
    private static partial Regex Word();
}
