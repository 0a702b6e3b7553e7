/*
 * Turns metadata handles into names, so that a definition in one assembly and a reference from
 * another give the same string. `Of` chooses by the kind of handle, calls itself for the declaring
 * type, and keeps its results in `_known`. `Join` builds the name of a type, and `Generic` leads
 * an instance back to its generic type.
 */
using System.Reflection.Metadata;

/// What a compiled file calls its types and members: "Space.Outer/Inner::Member", without what a generic type is made of.
internal sealed class CompiledNames(MetadataReader file)
{
    private readonly Dictionary<EntityHandle, string> _known = [];

    /// <summary>
    /// `Add` called on a `List&lt;int&gt;` has the instance as parent and becomes
    /// "System.Collections.Generic.List`1::Add". Signatures are left out, so overloads share a
    /// name.
    /// </summary>
    public string Of(EntityHandle handle) => _known.TryGetValue(handle, out var name) ? name : _known[handle] = handle.Kind switch
    {
        HandleKind.MethodDefinition when file.GetMethodDefinition((MethodDefinitionHandle)handle) is var method =>
            $"{Of(method.GetDeclaringType())}::{file.GetString(method.Name)}",
        HandleKind.FieldDefinition when file.GetFieldDefinition((FieldDefinitionHandle)handle) is var field =>
            $"{Of(field.GetDeclaringType())}::{file.GetString(field.Name)}",
        HandleKind.MemberReference when file.GetMemberReference((MemberReferenceHandle)handle) is var member =>
            $"{Of(member.Parent)}::{file.GetString(member.Name)}",
        HandleKind.MethodSpecification => Of(file.GetMethodSpecification((MethodSpecificationHandle)handle).Method),
        HandleKind.TypeDefinition when file.GetTypeDefinition((TypeDefinitionHandle)handle) is var type =>
            Join(type.GetDeclaringType(), type.Namespace, type.Name),
        HandleKind.TypeReference when file.GetTypeReference((TypeReferenceHandle)handle) is var type =>
            Join(type.ResolutionScope.Kind == HandleKind.TypeReference ? type.ResolutionScope : default, type.Namespace, type.Name),
        HandleKind.TypeSpecification => Generic(file.GetBlobReader(file.GetTypeSpecification((TypeSpecificationHandle)handle).Signature)),
        _ => "",
    };

    /// <summary>
    /// A nested type has no namespace in its own row; it comes with the outer name.
    /// </summary>
    private string Join(EntityHandle outer, StringHandle space, StringHandle name) =>
        (!outer.IsNil ? Of(outer) + "/" : !space.IsNil ? file.GetString(space) + "." : "") + file.GetString(name);

    private string Generic(BlobReader signature)
    {
        if (signature.ReadSignatureTypeCode() != SignatureTypeCode.GenericTypeInstance) return "";      // arrays and the like
        // Steps over the mark for class or value type, which stands before the handle.
        signature.ReadCompressedInteger();
        return Of(signature.ReadTypeHandle());
    }
}
