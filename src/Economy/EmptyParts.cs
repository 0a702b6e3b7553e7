using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Economy;

public static class EmptyParts
{
    /// The same for one part that has arrived.
    public static T Whole<T>(this T part) where T : IMessage
    {
        part.Fill(depth: 1);
        return part;
    }

    /// Readers of the documents count on every part, be it empty. Some messages hold themselves: only absent ones down to a depth are made.
    public static void Fill(this IMessage message, int depth)
    {
        foreach (var field in message.Descriptor.Fields.InDeclarationOrder())
        {
            if (field.FieldType != FieldType.Message || field.IsRepeated || field.RealContainingOneof is not null) continue;
            if (field.Accessor.GetValue(message) is not IMessage part)
            {
                part = field.MessageType.Parser.ParseFrom(ByteString.Empty);
                field.Accessor.SetValue(message, part);
            }
            if (depth > 1) Fill(part, depth - 1);
        }
    }
}
