/*
 * Lets an interpolated log text cost almost nothing when its channel would not write it. The
 * compiler turns the text into a LogText, passing the channel, and makes the Append calls only if
 * the constructor sets isWanted. The values in the braces are then not even evaluated, so they
 * must not have side effects the program needs.
 */
using System.Runtime.CompilerServices;

namespace Core;

public static class LogText
{
    /// <summary>
    /// Carries the level as a type, so the parameter type of the called method fixes it.
    /// </summary>
    public interface ILevel { static abstract Channel.Verbosity Level { get; } }
    public readonly struct AtLog : ILevel { public static Channel.Verbosity Level => Channel.Verbosity.Log; }
    public readonly struct AtWarning : ILevel { public static Channel.Verbosity Level => Channel.Verbosity.Warning; }
    public readonly struct AtError : ILevel { public static Channel.Verbosity Level => Channel.Verbosity.Error; }
}

/// Puts a line's text together, unless its channel is silent at this level.
[InterpolatedStringHandler]
public ref struct LogText<TLevel> where TLevel : LogText.ILevel
{
    private DefaultInterpolatedStringHandler _text;

    public LogText(int literalLength, int formattedCount, Channel channel, out bool isWanted)
    {
        IsWanted = isWanted = channel.VerbosityLevel >= TLevel.Level;
        if (isWanted) _text = new DefaultInterpolatedStringHandler(literalLength, formattedCount);
    }

    /// <summary>
    /// Tells the receiving method what isWanted told the caller; without it _text was never set up.
    /// </summary>
    public bool IsWanted { get; }

    public void AppendLiteral(string value) => _text.AppendLiteral(value);
    public void AppendFormatted<T>(T value) => _text.AppendFormatted(value);
    public void AppendFormatted<T>(T value, string? format) => _text.AppendFormatted(value, format);
    public void AppendFormatted<T>(T value, int alignment, string? format = null) => _text.AppendFormatted(value, alignment, format);
    public void AppendFormatted(string? value) => _text.AppendFormatted(value);
    public void AppendFormatted(ReadOnlySpan<char> value) => _text.AppendFormatted(value);
    public string ToStringAndClear() => _text.ToStringAndClear();
}
