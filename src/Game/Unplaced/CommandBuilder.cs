/*
 * Repeats the base class's write methods so that each returns this builder and calls can be
 * chained. The writing itself stays in the base. These members hide the base's methods and do not
 * override them, so a call through a reference of the base type goes to the base's method
 * directly.
 */
namespace Game.Battle;

public partial class CommandBuilder
{
    public new CommandBuilder WriteUInt(int v) { base.WriteUInt(v); return this; }
    public new CommandBuilder WriteLong(long v) { base.WriteLong(v); return this; }
    public new CommandBuilder WriteChars(char[] chars, int index, int count) { base.WriteChars(chars, index, count); return this; }
    public new CommandBuilder WriteRawBytes(byte[] bytes) { base.WriteRawBytes(bytes); return this; }
    public new CommandBuilder WriteRawBytes(byte[] bytes, int index, int count) { base.WriteRawBytes(bytes, index, count); return this; }
    public new CommandBuilder WriteBytes(byte[] bytes) { base.WriteBytes(bytes); return this; }
    public new CommandBuilder WriteBytes(byte[] bytes, int index, int count) { base.WriteBytes(bytes, index, count); return this; }
    public new CommandBuilder WriteVector2RelPos(Vector2 v) { base.WriteVector2RelPos(v); return this; }
    public new CommandBuilder WriteRect(Rect v) { base.WriteRect(v); return this; }
    public new CommandBuilder WriteDebugTag(uint tag) { base.WriteDebugTag(tag); return this; }
    public new CommandBuilder WriteObject(TypedBinary.TypedSerialized? v) { base.WriteObject(v); return this; }
}
