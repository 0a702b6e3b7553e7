/*
 * Decodes the body of a method into its instructions, one at a time as the caller asks. `In` looks
 * each opcode up in `Steps` and reads an operand of the size that its type demands. A wrong size
 * would put all later steps out of place.
 */
using System.Reflection.Emit;
using System.Reflection.Metadata;

/// The steps of a compiled method: each with its number, token or the place that it jumps to, and with the place where it begins.
internal static class CompiledSteps
{
    /// <summary>
    /// Two-byte opcodes are negative as `short`; the cast to `ushort` makes `ceq` 0xFE01, as `In`
    /// computes it.
    /// </summary>
    private static readonly Dictionary<int, OpCode> Steps = typeof(OpCodes).GetFields().Select(static field => (OpCode)field.GetValue(null)!)
        .ToDictionary(static code => (int)(ushort)code.Value);

    public static IEnumerable<(OpCode Step, int Operand, int At)> In(BlobReader code)
    {
        while (code.RemainingBytes > 0)
        {
            int at = code.Offset, number = code.ReadByte();
            if (number == 0xFE) number = number << 8 | code.ReadByte();
            var step = Steps[number];
            // Jumps count from the end of their operand, and `Offset` is evaluated after the read:
            // a short jump at 10 with operand 5 leads to 12 + 5 = 17.
            int operand = step.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget => code.ReadSByte() + code.Offset,
                OperandType.InlineBrTarget => code.ReadInt32() + code.Offset,
                OperandType.ShortInlineI or OperandType.ShortInlineVar => code.ReadByte(),
                OperandType.InlineVar => code.ReadUInt16(),
                OperandType.InlineI8 or OperandType.InlineR => (int)code.ReadInt64(),
                _ => code.ReadInt32(),
            };
            // The operand of a switch is its number of targets, four bytes each; they are skipped.
            if (step.OperandType == OperandType.InlineSwitch) code.Offset += 4 * operand;
            yield return (step, operand, at);
        }
    }
}
