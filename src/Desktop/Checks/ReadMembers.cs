/*
 * Works out which members the compiled code of some assemblies reads. For each assembly a `Module`
 * notes by name, in the shared `_methods`, what its methods load, store and call. The constructor
 * then follows the calls from the roots and puts into `_read` what the reached methods load; `Has`
 * answers from that. Names alone link the parts, so the static `NameOf` must spell them just as
 * `CompiledNames` does.
 */
using System.CodeDom.Compiler;
using System.Reflection;
using System.Reflection.Emit;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Engine;

/// Which fields and properties a program reads, found in its compiled code. What nobody calls reads nothing, nor do rules about content, or the copies and
/// comparisons that a compiler writes.
internal sealed partial class ReadMembers
{
    private readonly HashSet<string> _assemblies;
    private readonly Dictionary<string, Method> _methods = [];
    private readonly HashSet<string> _read = [];

    /// All overloads together.
    private sealed class Method
    {
        /// <summary>
        /// A root may be called from where no call can be seen; a live method is reached from a
        /// root.
        /// </summary>
        public bool IsRoot, IsLive;
        public readonly HashSet<string> Reads = [], Stores = [], Calls = [];
    }

    /// `handlers` are called by authored files.
    public ReadMembers(IReadOnlyCollection<Assembly> assemblies, IEnumerable<MethodInfo> handlers)
    {
        _assemblies = [.. assemblies.Select(static assembly => assembly.FullName!)];
        foreach (var assembly in assemblies)
        {
            using var file = new PEReader(File.OpenRead(assembly.Location));
            new Module(file, _methods).Read();
        }
        // No call to a handler shows in the code, so without this mark its reads would be missed.
        foreach (var handler in handlers)
            if (_methods.TryGetValue(NameOf(handler), out var method)) method.IsRoot = true;

        // Starts only after all assemblies are read, as calls lead from one into another.
        var left = new Stack<Method>(_methods.Values.Where(static method => method.IsRoot));
        while (left.TryPop(out var method))
        {
            // Ends the walk where methods call each other in a circle.
            if (method.IsLive) continue;
            method.IsLive = true;
            _read.UnionWith(method.Reads);
            foreach (string called in method.Calls)
                if (_methods.TryGetValue(called, out var next)) left.Push(next);
        }
    }

    /// True also for what lies outside these assemblies.
    public bool Has(MemberInfo member)
    {
        if (!_assemblies.Contains(member.DeclaringType!.Assembly.FullName!)) return true;
        // The attribute, on the member or on an interface of its type, vouches for a reader that
        // can't be found here.
        if (member.IsDefined(typeof(ReadElsewhereAttribute))
            || member.DeclaringType.GetInterfaces().Any(static type => type.IsDefined(typeof(ReadElsewhereAttribute))))
            return true;
        if (member is not PropertyInfo) return _read.Contains(NameOf(member));
        // A setter counts if it calls a method of these assemblies or stores into a field that is
        // read. With `Speed { get; set; }` and no call of the getter, the setter only fills a
        // backing field that nobody loads, so the answer is false.
        return _methods.GetValueOrDefault(NameOf(member, "get_")) is { IsLive: true }
            || _methods.GetValueOrDefault(NameOf(member, "set_")) is { } setter
                && (setter.Calls.Any(IsOwn) || setter.Stores.Any(_read.Contains));

        // Setters of messages ask it whether a text is null.
        bool IsOwn(string called) => _methods.ContainsKey(called) && !called.StartsWith("Google.Protobuf.", StringComparison.Ordinal);
    }

    /// <summary>
    /// Reflection writes `Space.Outer+Inner` where `CompiledNames` writes `Space.Outer/Inner`, and
    /// adds type arguments to a generic instance; both are evened out.
    /// </summary>
    private static string NameOf(MemberInfo member, string accessor = "") =>
        $"{(member.DeclaringType!.IsGenericType ? member.DeclaringType.GetGenericTypeDefinition() : member.DeclaringType).FullName!.Replace('+', '/')}::{accessor}{member.Name}";

    private sealed partial class Module(PEReader file, Dictionary<string, Method> methods)
    {
        private readonly MetadataReader _names = file.GetMetadataReader();
        private readonly CompiledNames _called = new(file.GetMetadataReader());

        public void Read()
        {
            foreach (var handle in _names.MethodDefinitions)
            {
                var definition = _names.GetMethodDefinition(handle);
                string name = _names.GetString(definition.Name);
                // Address 0 means that there is no body, as with abstract methods.
                if (definition.RelativeVirtualAddress == 0 || IsWrittenByCompiler(definition, name) || IsRule(definition)) continue;

                // The type `Space.Outer/<Load>d__5` gives the owner `Space.Outer::Load`, so the
                // steps of an iterator count for the method that made it. Other types come back
                // unchanged.
                string type = NameOf(definition.GetDeclaringType()), owner = Continued().Replace(type, "$1::$2");
                // Parts don't become roots: `MoveNext` is virtual, and each iterator would be live
                // though nobody calls it.
                bool isPart = owner != type;
                string full = isPart ? owner : $"{type}::{name}";
                if (!methods.TryGetValue(full, out var method)) methods[full] = method = new();
                // Who makes an object by its name, or calls it by its base, can't be found here.
                method.IsRoot |= !isPart
                    && (name[0] == '.' || name.StartsWith("set_") || (definition.Attributes & MethodAttributes.Virtual) != 0 || name is "Main" or "<Main>$");
                Read(file.GetMethodBody(definition.RelativeVirtualAddress).GetILReader(), method);
                // A setter is a root, so `if (_x != value) _x = value` would otherwise make `_x`
                // count as read by itself.
                if (name.StartsWith("set_")) method.Reads.ExceptWith(method.Stores);      // to see whether anything changes
            }
        }

        /// An iterator or an asynchronous method lies in a class of its own.
        [GeneratedRegex("^(.+)/<([^/]+)>d[^/]*$")]
        private static partial Regex Continued();

        /// Rules look at values without obeying them.
        private bool IsRule(MethodDefinition method)
        {
            // Climbs through base types of the same assembly, until it meets `ContentRule`, a type
            // from elsewhere or no base at all.
            var parent = _names.GetTypeDefinition(method.GetDeclaringType()).BaseType;
            while (parent.Kind == HandleKind.TypeDefinition && !parent.IsNil && NameOf(parent) != typeof(ContentRule).FullName)
                parent = _names.GetTypeDefinition((TypeDefinitionHandle)parent).BaseType;
            return !parent.IsNil && NameOf(parent) == typeof(ContentRule).FullName;
        }

        /// <summary>
        /// Names with `&lt;` belong to lambdas and local functions, whose code is authored, and
        /// `Has` needs the accessors of automatic properties. Both stay in despite the attribute.
        /// </summary>
        private bool IsWrittenByCompiler(MethodDefinition method, string name) =>
            Has(method, nameof(GeneratedCodeAttribute))
                || Has(method, nameof(CompilerGeneratedAttribute)) && name[0] != '<' && !name.StartsWith("get_") && !name.StartsWith("set_");

        /// <summary>
        /// Only the end of the name is compared, but with the dot before it, so that a longer
        /// attribute name with the same ending doesn't match.
        /// </summary>
        private bool Has(MethodDefinition method, string attribute)
        {
            foreach (var handle in method.GetCustomAttributes())
                if (_names.GetCustomAttribute(handle).Constructor is { Kind: HandleKind.MemberReference } made && NameOf(made).EndsWith($".{attribute}::.ctor"))
                    return true;
            return false;
        }

        private void Read(BlobReader code, Method method)
        {
            // Making a delegate from a method counts as a call, and taking the address of a field
            // as a read, since both name their target in the same kind of operand.
            foreach (var (step, operand, _) in CompiledSteps.In(code))
                if (step.OperandType == OperandType.InlineMethod) method.Calls.Add(NameOf(MetadataTokens.EntityHandle(operand)));
                else if (step.OperandType == OperandType.InlineField)
                    (step == OpCodes.Stfld || step == OpCodes.Stsfld ? method.Stores : method.Reads).Add(NameOf(MetadataTokens.EntityHandle(operand)));
        }

        private string NameOf(EntityHandle handle) => _called.Of(handle);
    }
}
