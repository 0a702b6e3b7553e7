using System.Collections;
using System.Text.RegularExpressions;
using Google.Protobuf.Reflection;

namespace LocalBackend;

/// What is counted, paid or waited for is never less than nothing.
internal sealed partial class NumberRule : WorldRule
{
    protected override IEnumerable<string> FindFaults(AuthoredWorld world) =>
        from part in world.Parts
        from field in part.Message.Descriptor.Fields.InDeclarationOrder()
        where field.FieldType is FieldType.Int32 or FieldType.Int64 or FieldType.Float && Quantity().IsMatch(field.Name)
        let value = field.Accessor.GetValue(part.Message)
        let least = value is IList list ? list.Cast<IConvertible>().Select(static one => one.ToDouble(null)).DefaultIfEmpty().Min() : ((IConvertible)value).ToDouble(null)
        where least < 0
        select $"{part.Place}{(part.Place.EndsWith(':') ? " " : ".")}{WorldNames.NameOf(field)} is {least}; expected is 0 or more.";

    [GeneratedRegex("(^|_)(amount|cards|cards_required|count|duration|essence|experience|height|keys|(?<!hierarchy_)level|owned|points|price|seconds|time|tokens|width|(count|cards|tokens)_(min|max)|(min|max)_(count|cards|tokens|level|duration))$")]
    private static partial Regex Quantity();
}
