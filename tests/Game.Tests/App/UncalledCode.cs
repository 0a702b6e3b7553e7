/*
 * Works like a garbage collector on compiled code: what can be reached is marked, and the rest is
 * reported. Find first reads all assemblies into _types, _methods and _words, then Follow marks
 * from the roots, and Left lists what stayed unmarked. That order matters, since code in one
 * assembly names types of another and a name not yet read would be passed over. A type can be
 * live, meaning named somewhere, or also made, meaning constructed, and only the latter brings its
 * constructors to life.
 */
using System.Reflection;
using System.Reflection.Emit;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Text.RegularExpressions;

namespace Game.Tests.App;

/// Finds methods and classes of the game that nothing living calls. It begins with the programs, and follows each call, each type that is made or named, and what
/// that overrides; authored files make and call things by their names. What lies in the folders Unplaced counts as not there.
internal sealed partial class UncalledCode
{
    /// Their classes are found by what they derive from.
    private static readonly string[] FoundByBase = ["Engine.ContentRule", "Game.Meta.IInMenu"];

    private sealed class Method(string name, bool isVirtual, bool isAccessor)
    {
        public readonly string Name = name;
        public readonly bool IsVirtual = isVirtual, IsAccessor = isAccessor;
        /// <summary>
        /// Both hold names, not objects, as the target may be in an assembly that is read later. A
        /// '+' before a type's name says that it is made there and not just mentioned.
        /// </summary>
        public readonly HashSet<string> Calls = [], Types = [];
        public string Place = "";      // none for what the compiler wrote
        public bool IsLive;
    }

    private sealed class Type(string name, bool isOfGame)
    {
        public readonly string Name = name;
        public readonly bool IsOfGame = isOfGame;
        public readonly List<Method> Methods = [];
        public readonly HashSet<string> Bases = [], Parts = [];
        /// <summary>
        /// Make calls Live first, so whatever is made is live too, but not the other way round.
        /// </summary>
        public bool IsLive, IsMade;

        /// <summary>
        /// Strips namespace, outer types and the count of type parameters: "Game.Shop/Slot`1"
        /// becomes "Slot". Content uses these short names, so types that share one are all kept.
        /// </summary>
        public string OwnName => Name[(Name.LastIndexOfAny(['.', '/']) + 1)..].Split('`')[0];
    }

    private readonly Dictionary<string, Type> _types = [];
    /// <summary>
    /// A list for each name, because overloads share it; a call to one of them keeps them all.
    /// </summary>
    private readonly Dictionary<string, List<Method>> _methods = [];
    /// <summary>
    /// Words from authored content and from string literals in the code, since either may name a
    /// type to be made.
    /// </summary>
    private readonly HashSet<string> _words = [];
    private readonly Stack<Method> _next = [];

    /// "src/Core/Maths/MathTools.cs:15: Core.MathTools.Max"
    public static List<string> Find(string root)
    {
        var code = new UncalledCode();
        // The way from the test project to its own output, such as its bin folder and what lies
        // below. Applied to the other projects, it finds assemblies of the same build; one that
        // was not built there makes the reading throw.
        string built = Path.GetRelativePath(Path.Combine(root, "tests/Game.Tests"), AppContext.BaseDirectory);
        foreach (string project in new[] { "src/Core", "src/Game" }) code.Read(Path.Combine(root, project, built, Path.GetFileName(project) + ".dll"), isOfGame: true);
        foreach (string project in new[] { "src/Engine", "src/LocalBackend", "tests/Battles", "tests/Balance", "tests/Wander", "bench" })
            code.Read(Path.Combine(root, project, built, Path.GetFileName(project) + ".dll"), isOfGame: false);
        code.Read(Path.Combine(root, "src/Desktop", built, "Tolvenark.dll"), isOfGame: false);
        foreach (string file in Directory.GetFiles(Path.Combine(root, "content"), "*", SearchOption.AllDirectories))
            if (Authored().IsMatch(file)) code._words.UnionWith(Word().Matches(File.ReadAllText(file)).Select(static word => word.Value));
        code.Follow();
        // A dead type is yielded once for each method that has a place, without line numbers, and
        // Distinct folds these into one entry for each file.
        return [.. code.Left().Select(found => Path.GetRelativePath(root, found)).Distinct().Order()];
    }

    private void Follow()
    {
        // The roots: each method outside the game, and in the game the types that a word names or
        // that derive from one of FoundByBase.
        foreach (var type in _types.Values)
            if (!type.IsOfGame)
                foreach (var method in type.Methods) Live(method);
            else if (_words.Contains(type.OwnName) || BasesOf(type).Any(FoundByBase.Contains)) Make(type);
        while (_next.TryPop(out var method))
        {
            // Names that are not in _types, such as those of the platform, are passed over.
            foreach (string name in method.Types)
                if (_types.TryGetValue(name.TrimStart('+'), out var type))
                    if (name[0] == '+') Make(type);
                    else Live(type);
            foreach (string called in method.Calls)
            {
                // A call to a constructor makes its type: "Core.Pool::.ctor" without its last
                // seven letters is "Core.Pool". As a constructor calls that of its base, base
                // classes count as made too.
                if (called.EndsWith("::.ctor", StringComparison.Ordinal) && _types.TryGetValue(called[..^"::.ctor".Length], out var made)) Make(made);
                foreach (var one in _methods.GetValueOrDefault(called) ?? []) Live(one);
            }
        }
    }

    private IEnumerable<string> Left()
    {
        // Names with '<' come from the compiler. For a live type the unmarked methods are listed,
        // except accessors, constructors and operators; a dead type is named as a whole instead.
        foreach (var type in _types.Values.Where(static type => type.IsOfGame && !type.Name.Contains('<')))
            foreach (var method in type.Methods)
                if (!type.IsLive && method.Place.Length > 0) yield return $"{method.Place[..method.Place.LastIndexOf(':')]}: {type.Name}";
                else if (method is { IsLive: false, IsAccessor: false, Place.Length: > 0 } && method.Name[0] is not ('.' or '<') && !method.Name.StartsWith("op_"))
                    yield return $"{method.Place}: {type.Name}.{method.Name}";
    }

    private HashSet<string> BasesOf(Type type)
    {
        // Goes up through base classes and interfaces to the top. A base that was not read is
        // still in the result, only its own bases are unknown; the set keeps one that is reached
        // by two ways from being followed twice.
        var (found, left) = (new HashSet<string>(), new Stack<string>(type.Bases));
        while (left.TryPop(out string? name))
            if (found.Add(name) && _types.TryGetValue(name, out var known))
                foreach (string one in known.Bases) left.Push(one);
        return found;
    }

    /// Somebody names it: what others call by its bases may be called.
    private void Live(Type type)
    {
        if (type.IsLive) return;
        // Marked before the recursion, or two types with fields of each other's type would call
        // this without end.
        type.IsLive = true;
        foreach (string name in type.Bases.Concat(type.Parts))
            if (_types.TryGetValue(name.TrimStart('+'), out var known)) Live(known);
        // Virtual methods can be reached through a base without their own name in any call, and a
        // static constructor is run by the runtime. Accessors are kept with their type, as Left
        // does not report them.
        foreach (var method in type.Methods)
            if (method.IsVirtual || method.IsAccessor || method.Name == ".cctor") Live(method);
        // A nested type keeps the one around it: "A/B/C" leads to "A/B", and that in turn to "A".
        if (type.Name.LastIndexOf('/') is > 0 and var end && _types.TryGetValue(type.Name[..end], out var outer)) Live(outer);
    }

    private void Make(Type type)
    {
        Live(type);
        if (type.IsMade) return;
        type.IsMade = true;
        // Content can also name a method, as in "Shop.Open". This counts only once the type is
        // made, and when that happens all its constructors are followed.
        foreach (var method in type.Methods)
            if (method.Name == ".ctor" || _words.Contains($"{type.OwnName}.{method.Name}")) Live(method);
    }

    private void Live(Method method)
    {
        // Each method enters the stack at most once, so Follow ends even where methods call each
        // other in a circle.
        if (method.IsLive) return;
        method.IsLive = true;
        _next.Push(method);
    }

    private void Read(string path, bool isOfGame)
    {
        using var file = new PEReader(File.OpenRead(path));
        // Source places come from symbols embedded in the assembly; First throws for a project
        // that is built without them.
        using var symbols = file.ReadEmbeddedPortablePdbDebugDirectoryData(file.ReadDebugDirectory().First(static entry => entry.Type == DebugDirectoryEntryType.EmbeddedPortablePdb));
        var (code, lines) = (file.GetMetadataReader(), symbols.GetMetadataReader());
        var names = new CompiledTypes(code);
        // Walks the heap of string literals, which begins at offset 1 and ends with a nil handle.
        // Of a path only the last part counts: "Ui/Shop" gives "Shop".
        for (var handle = MetadataTokens.UserStringHandle(1); !handle.IsNil; handle = code.GetNextHandle(handle)) _words.Add(code.GetUserString(handle).Split('/')[^1]);
        foreach (var handle in code.TypeDefinitions)
        {
            var definition = code.GetTypeDefinition(handle);
            // A name met again adds its members to the type already there, which keeps its first
            // isOfGame. The game's own assemblies are read first.
            if (!_types.TryGetValue(names.Of(handle), out var type)) _types[names.Of(handle)] = type = new(names.Of(handle), isOfGame);      // each program has a Program
            if (!definition.BaseType.IsNil) type.Bases.UnionWith(names.AllIn(definition.BaseType));
            foreach (var one in definition.GetInterfaceImplementations()) type.Bases.UnionWith(names.AllIn(code.GetInterfaceImplementation(one).Interface));
            foreach (var field in definition.GetFields()) type.Parts.UnionWith(names.AllIn(field));
            // Methods from the folders Unplaced come back as null and are left out, so they are
            // neither reported nor able to keep others alive.
            foreach (var member in definition.GetMethods())
                if (Read(file, code, lines, names, member) is { } method)
                {
                    type.Methods.Add(method);
                    if (!_methods.TryGetValue(names.Of(member), out var same)) _methods[names.Of(member)] = same = [];
                    same.Add(method);
                }
        }
    }

    private static Method? Read(PEReader file, MetadataReader code, MetadataReader lines, CompiledTypes names, MethodDefinitionHandle handle)
    {
        var definition = code.GetMethodDefinition(handle);
        string name = code.GetString(definition.Name);
        bool isSpecial = (definition.Attributes & MethodAttributes.SpecialName) != 0;
        // Constructors and operators also bear the special-name flag; without them there remain
        // the accessors of properties and events.
        var method = new Method(name, (definition.Attributes & MethodAttributes.Virtual) != 0, isSpecial && name[0] != '.' && !name.StartsWith("op_"));
        // The first visible point gives file and line where the body begins. Abstract methods and
        // much of what the compiler writes have none, so their Place stays empty and they are
        // never reported.
        var points = lines.GetMethodDebugInformation(handle).GetSequencePoints().Where(static point => !point.IsHidden).Take(1).ToList();
        if (points is [var first]) method.Place = $"{lines.GetString(lines.GetDocument(first.Document).Name)}:{first.StartLine}";
        if (method.Place.Replace('\\', '/').Contains("/Unplaced/")) return null;

        method.Types.UnionWith(names.AllIn(handle));
        // Address 0 means there is no body, as in an abstract method; the types of its signature
        // are already noted.
        if (definition.RelativeVirtualAddress == 0) return method;
        var body = file.GetMethodBody(definition.RelativeVirtualAddress);
        if (!body.LocalSignature.IsNil) method.Types.UnionWith(names.AllIn(body.LocalSignature));
        foreach (var (step, operand, _) in CompiledSteps.In(body.GetILReader()))
        {
            // Only these operands are tokens for a type or member. They include methods handed
            // over as delegates, so these count as called. Names of fields and types land in Calls
            // as well, where Follow finds no method for them.
            if (step.OperandType is not (OperandType.InlineField or OperandType.InlineMethod or OperandType.InlineTok or OperandType.InlineType)) continue;
            var token = MetadataTokens.EntityHandle(operand);
            method.Calls.Add(names.Of(token));
            method.Types.UnionWith(names.AllIn(token));
        }
        return method;
    }

    [GeneratedRegex(@"\.(template|scene|json|bar|tweaks|looks|event|asset|setup)$")]
    private static partial Regex Authored();

    /// <summary>
    /// Takes one dot into the word, so "Shop.Open" stays whole and can match a type with its
    /// method; "A.B.C" gives "A.B" and "C".
    /// </summary>
    [GeneratedRegex(@"\w+(\.\w+)?")]
    private static partial Regex Word();
}
