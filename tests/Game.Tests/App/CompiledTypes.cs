using System.Collections.Immutable;
using System.Reflection.Metadata;

namespace Game.Tests.App;

/// What a compiled file calls its types and members, "Space.Outer/Inner::Member/2", and which types one of them names. Those that something generic may make begin
/// with a "+".
internal sealed class CompiledTypes(MetadataReader file) : ISignatureTypeProvider<string, object?>
{
    private readonly Dictionary<EntityHandle, string> _known = [];
    private readonly HashSet<string> _found = [];

    public string Of(EntityHandle handle) => _known.TryGetValue(handle, out var name) ? name : _known[handle] = handle.Kind switch
    {
        HandleKind.MethodDefinition when file.GetMethodDefinition((MethodDefinitionHandle)handle) is var method =>
            Join(method.GetDeclaringType(), file.GetString(method.Name), file.GetBlobReader(method.Signature)),
        HandleKind.MemberReference when file.GetMemberReference((MemberReferenceHandle)handle) is var member && member.GetKind() == MemberReferenceKind.Method =>
            Join(member.Parent, file.GetString(member.Name), file.GetBlobReader(member.Signature)),
        HandleKind.MethodSpecification => Of(file.GetMethodSpecification((MethodSpecificationHandle)handle).Method),
        HandleKind.TypeDefinition => GetTypeFromDefinition(file, (TypeDefinitionHandle)handle, 0),
        HandleKind.TypeReference => GetTypeFromReference(file, (TypeReferenceHandle)handle, 0),
        HandleKind.TypeSpecification => file.GetTypeSpecification((TypeSpecificationHandle)handle).DecodeSignature(this, null),
        _ => "",
    };

    /// Overloads with as many arguments count as one.
    private string Join(EntityHandle owner, string name, BlobReader signature)
    {
        if (name == ".ctor") return $"{Of(owner)}::.ctor";
        if (signature.ReadSignatureHeader().IsGeneric) signature.ReadCompressedInteger();
        return $"{Of(owner)}::{name}/{signature.ReadCompressedInteger()}";
    }

    public IReadOnlyCollection<string> AllIn(EntityHandle handle)
    {
        _found.Clear();
        Add(handle);
        return [.. _found];
    }

    private void Add(EntityHandle handle)
    {
        switch (handle.Kind)
        {
            case HandleKind.TypeDefinition or HandleKind.TypeReference: Found(Of(handle)); break;
            case HandleKind.TypeSpecification: file.GetTypeSpecification((TypeSpecificationHandle)handle).DecodeSignature(this, null); break;
            case HandleKind.StandaloneSignature: file.GetStandaloneSignature((StandaloneSignatureHandle)handle).DecodeLocalSignature(this, null); break;
            case HandleKind.MemberReference: Add(file.GetMemberReference((MemberReferenceHandle)handle).Parent); break;
            case HandleKind.FieldDefinition:
                Add(file.GetFieldDefinition((FieldDefinitionHandle)handle).GetDeclaringType());
                file.GetFieldDefinition((FieldDefinitionHandle)handle).DecodeSignature(this, null);
                break;
            case HandleKind.MethodDefinition:
                Add(file.GetMethodDefinition((MethodDefinitionHandle)handle).GetDeclaringType());
                file.GetMethodDefinition((MethodDefinitionHandle)handle).DecodeSignature(this, null);
                break;
            case HandleKind.MethodSpecification:
                var made = file.GetMethodSpecification((MethodSpecificationHandle)handle);
                foreach (string type in made.DecodeSignature(this, null)) Found("+" + type);
                Add(made.Method);
                break;
        }
    }

    private string Found(string name)
    {
        _found.Add(name);
        return name;
    }

    public string GetTypeFromDefinition(MetadataReader reader, TypeDefinitionHandle handle, byte kind)
    {
        var type = reader.GetTypeDefinition(handle);
        return Join(type.GetDeclaringType() is { IsNil: false } outer ? GetTypeFromDefinition(reader, outer, 0) : null, type.Namespace, type.Name);
    }

    public string GetTypeFromReference(MetadataReader reader, TypeReferenceHandle handle, byte kind)
    {
        var type = reader.GetTypeReference(handle);
        return Join(type.ResolutionScope.Kind == HandleKind.TypeReference ? GetTypeFromReference(reader, (TypeReferenceHandle)type.ResolutionScope, 0) : null, type.Namespace, type.Name);
    }

    private string Join(string? outer, StringHandle space, StringHandle name) =>
        Found((outer is not null ? outer + "/" : space.IsNil ? "" : file.GetString(space) + ".") + file.GetString(name));

    public string GetGenericInstantiation(string type, ImmutableArray<string> arguments)
    {
        foreach (string argument in arguments) Found("+" + argument);
        return type;
    }

    public string GetTypeFromSpecification(MetadataReader reader, object? context, TypeSpecificationHandle handle, byte kind) =>
        reader.GetTypeSpecification(handle).DecodeSignature(this, context);
    public string GetArrayType(string element, ArrayShape shape) => element;
    public string GetSZArrayType(string element) => element;
    public string GetByReferenceType(string element) => element;
    public string GetPointerType(string element) => element;
    public string GetPinnedType(string element) => element;
    public string GetModifiedType(string modifier, string unmodified, bool isRequired) => unmodified;
    public string GetFunctionPointerType(MethodSignature<string> signature) => "";
    public string GetGenericMethodParameter(object? context, int index) => "";
    public string GetGenericTypeParameter(object? context, int index) => "";
    public string GetPrimitiveType(PrimitiveTypeCode code) => "";
}
