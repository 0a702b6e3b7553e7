/*
 * Reads the IL of the given assemblies once, in the constructor, into two maps keyed by the name
 * of a place: a parameter, field, local or method result. For each method body, Module acts out
 * the evaluation stack step by step. A load pushes a Value; a store, call or return pops it, and
 * Hand enters its sources and words under the place that receives it. WordsTo then walks the maps
 * backwards from one parameter, across methods and assemblies, since all modules fill the same
 * maps.
 */
using System.Reflection;
using System.Reflection.Emit;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;

/// Which words of the code get to a parameter, also when other methods, fields and variables hand them on. What is put together while the game runs is not
/// followed.
internal sealed partial class WordFlow
{
    /// "Type::Method/1#0" is the first parameter of a method with one; members of an object have it as number 0.
    private readonly Dictionary<string, HashSet<string>> _sources = [];
    /// <summary>
    /// Only words handed over directly; those that come by way of another place are found through
    /// _sources. Results end in "#back". Locals carry the method's row number as well, because
    /// overloads with equally many parameters share the rest of the name.
    /// </summary>
    private readonly Dictionary<string, List<(string Word, string Place)>> _words = [];

    public WordFlow(IEnumerable<Assembly> assemblies)
    {
        foreach (var assembly in assemblies)
        {
            using var file = new PEReader(File.OpenRead(assembly.Location));
            // Without a PDB, lines is null and PlaceOf answers with the method's name.
            file.TryOpenAssociatedPortablePdb(assembly.Location, File.OpenRead, out var lines, out _);
            using (lines) new Module(this, file, lines?.GetMetadataReader()).Read();
        }
    }

    /// Each with the line that has it.
    public IEnumerable<(string Word, string Place)> WordsTo(string parameter)
    {
        // Places can feed each other, as in a recursive call; seen keeps the walk from going round
        // forever.
        var seen = new HashSet<string> { parameter };
        var left = new Stack<string>(seen);
        while (left.TryPop(out var next))
        {
            foreach (var word in _words.GetValueOrDefault(next, [])) yield return word;
            foreach (string source in _sources.GetValueOrDefault(next, []))
                if (seen.Add(source)) left.Push(source);
        }
    }

    /// <summary>
    /// What one slot of the stack may hold: the places it can come from, and literals with their IL
    /// offset. With both empty the trail ends.
    /// </summary>
    private sealed record Value(IReadOnlyCollection<string> Sources, IReadOnlyCollection<(string Word, int At)> Words)
    {
        public static readonly Value Unknown = new([], []);
        public static Value From(string source) => new([source], []);
        public Value Or(Value other) => ReferenceEquals(this, other) ? this : new([.. Sources.Union(other.Sources)], [.. Words.Union(other.Words)]);
    }

    private sealed class Module(WordFlow all, PEReader file, MetadataReader? lines)
    {
        private readonly MetadataReader _names = file.GetMetadataReader();
        private readonly CompiledNames _called = new(file.GetMetadataReader());
        private readonly Dictionary<int, List<Value>> _jumps = [];      // the stack that a jump brings along
        private List<Value> _stack = [];
        private MethodDefinitionHandle _method;
        private string _name = "";

        public void Read()
        {
            // Abstract and extern methods have address 0 and no body to read.
            foreach (var handle in _names.MethodDefinitions)
                if (_names.GetMethodDefinition(handle) is { RelativeVirtualAddress: not 0 and var body })
                {
                    (_method, _name, _stack) = (handle, Shape(handle).Name, []);
                    _jumps.Clear();
                    Read(file.GetMethodBody(body).GetILReader());
                }
        }

        private void Read(BlobReader code)
        {
            foreach (var (step, operand, at) in CompiledSteps.In(code))
            {
                // Two ways meet here. For `c ? "a" : "b"`, the jump after "a" brings a stack with
                // "a", the fall-through has "b", and the merged slot holds both. If the depths
                // differ, as after an unconditional jump that emptied the stack, the brought one
                // counts.
                if (_jumps.Remove(at, out var brought))
                    _stack = _stack.Count == brought.Count ? [.. _stack.Zip(brought, static (one, other) => one.Or(other))] : brought;
                Do(step, operand, at);
                // Noted after Do, so that the condition is popped already. Backward jumps are left
                // out, since their target has been read; a switch has a table of targets instead
                // of one.
                if (step.FlowControl is FlowControl.Branch or FlowControl.Cond_Branch && step.OperandType != OperandType.InlineSwitch && operand > at)
                    _jumps.TryAdd(operand, [.. _stack]);
                // What follows is reached only by a jump or as a handler, so nothing falls through
                // to it.
                if (step.FlowControl is FlowControl.Branch or FlowControl.Return or FlowControl.Throw) _stack = [];
            }
        }

        private void Do(OpCode step, int operand, int at)
        {
            string name = step.Name!;
            // Short forms have the number in their name: "ldloc.2" gives 2, while "ldloc.s" takes
            // the operand. The forms that load an address, such as "ldloca.s", count as loading
            // the variable itself.
            string Variable(string kind) =>
                $"{_name}#{(kind == "arg" ? "" : $"{MetadataTokens.GetRowNumber(_method)} local ")}{(name[^1] is >= '0' and <= '9' ? name[^1] - '0' : operand)}";
            if (name == "ldstr") _stack.Add(new([], [(_names.GetUserString((UserStringHandle)MetadataTokens.Handle(operand)), at)]));
            else if (name.StartsWith("ldarg")) _stack.Add(Value.From(Variable("arg")));
            else if (name.StartsWith("ldloc")) _stack.Add(Value.From(Variable("local")));
            else if (name.StartsWith("starg")) Hand(Pop(), Variable("arg"));
            else if (name.StartsWith("stloc")) Hand(Pop(), Variable("local"));
            else if (name == "dup") _stack.Add(_stack.Count > 0 ? _stack[^1] : Value.Unknown);
            else if (name is "stfld" or "stsfld")
            {
                // The value lies above the object, so it has to be popped first.
                Hand(Pop(), _called.Of(MetadataTokens.EntityHandle(operand)));
                if (name == "stfld") Pop();
            }
            else if (name is "ldfld" or "ldsfld")
            {
                if (name == "ldfld") Pop();
                _stack.Add(Value.From(_called.Of(MetadataTokens.EntityHandle(operand))));
            }
            else if (name is "call" or "callvirt" or "newobj") Call(Shape(MetadataTokens.EntityHandle(operand)), isNew: name == "newobj");
            else if (name == "ret") Hand(Pop(), _name + "#back");
            else
            {
                // Any other step only keeps the depth right. Its results are Unknown, so a trail
                // ends at a castclass or an array element.
                for (int i = CountOf(step.StackBehaviourPop); i > 0; i--) Pop();
                for (int i = CountOf(step.StackBehaviourPush); i > 0; i--) _stack.Add(Value.Unknown);
            }
        }

        private void Call((string Name, int Count, bool IsOfObject, bool Answers) called, bool isNew)
        {
            // Arguments are numbered as ldarg does it, with the object as 0. An instance method
            // with two parameters hands the top of the stack to #2 and the next to #1, then drops
            // the object. For newobj no object lies on the stack, yet the numbers still start at
            // 1.
            int first = called.IsOfObject ? 1 : 0;
            for (int i = called.Count - 1; i >= 0; i--) Hand(Pop(), $"{called.Name}#{first + i}");
            if (called.IsOfObject && !isNew) Pop();
            if (called.Answers || isNew) _stack.Add(isNew ? Value.Unknown : Value.From(called.Name + "#back"));
        }

        private Value Pop()
        {
            // The ret of a void method gets here too; Hand enters nothing for Unknown.
            if (_stack.Count == 0) return Value.Unknown;      // an error that is being caught
            var top = _stack[^1];
            _stack.RemoveAt(_stack.Count - 1);
            return top;
        }

        private void Hand(Value value, string to)
        {
            if (value.Sources.Count > 0) (all._sources.TryGetValue(to, out var sources) ? sources : all._sources[to] = []).UnionWith(value.Sources);
            // An offset means something only within _method, so it becomes a line now, while that
            // method is being read.
            foreach (var (word, at) in value.Words) (all._words.TryGetValue(to, out var words) ? words : all._words[to] = []).Add((word, PlaceOf(at)));
        }

        /// "Popi_pop1" takes two.
        private static int CountOf(StackBehaviour behaviour) =>
            behaviour is StackBehaviour.Pop0 or StackBehaviour.Push0 or StackBehaviour.Varpop or StackBehaviour.Varpush
                ? 0 : behaviour.ToString().Count(static letter => letter == '_') + 1;

        private (string Name, int Count, bool IsOfObject, bool Answers) Shape(EntityHandle method)
        {
            // A generic call names an instantiation; the method behind it has the name and
            // signature under which its body is read.
            var plain = method.Kind == HandleKind.MethodSpecification ? _names.GetMethodSpecification((MethodSpecificationHandle)method).Method : method;
            var signature = _names.GetBlobReader(plain.Kind == HandleKind.MethodDefinition
                ? _names.GetMethodDefinition((MethodDefinitionHandle)plain).Signature : _names.GetMemberReference((MemberReferenceHandle)plain).Signature);
            var header = signature.ReadSignatureHeader();
            if (header.IsGeneric) signature.ReadCompressedInteger();
            int count = signature.ReadCompressedInteger();
            var answer = signature.ReadSignatureTypeCode();
            // Modifiers stand before the return type. An init accessor has one before its void,
            // and would otherwise seem to push a result.
            while (answer is SignatureTypeCode.RequiredModifier or SignatureTypeCode.OptionalModifier)
            {
                signature.ReadTypeHandle();
                answer = signature.ReadSignatureTypeCode();
            }
            return ($"{_called.Of(plain)}/{count}", count, header.IsInstance, answer != SignatureTypeCode.Void);
        }

        private string PlaceOf(int at)
        {
            if (lines is null) return _called.Of(_method);
            // The last visible point at or before the offset is the statement it belongs to. If
            // there is none, the default has a nil document.
            var line = lines.GetMethodDebugInformation(_method.ToDebugInformationHandle()).GetSequencePoints()
                .LastOrDefault(point => point.Offset <= at && !point.IsHidden);
            if (line.Document.IsNil) return _called.Of(_method);
            string path = lines.GetString(lines.GetDocument(line.Document).Name).Replace('\\', '/');
            // "C:/game/src/Desktop/A.cs" becomes "src/Desktop/A.cs". Without "/src/" the index is
            // -1, and adding 1 keeps the whole path.
            return $"{path[(path.LastIndexOf("/src/", StringComparison.Ordinal) + 1)..]}:{line.StartLine}";
        }
    }
}
