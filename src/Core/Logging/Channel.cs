using System.Diagnostics;

namespace Core;

/// A named source of log lines with a level that filters them.
public abstract partial class Channel(string name, ILoggerHooks writer, Channel.Verbosity defaultLevel)
{
    /// A channel writes what is not above its own level.
    public enum Verbosity { Off = 0, Error = 1, Warning = 2, Log = 3, Spam = 4 }

    private ILoggerHooks _logWriter = writer;
    private Verbosity _verbosity = defaultLevel;
    private Stopwatch? _stopwatch;

    public string Name { get; } = name;
    public Verbosity VerbosityLevel { get => _verbosity; set => SetVerbosityLevel(value); }

    public void SetVerbosityLevel(Verbosity level, bool logChange = true)
    {
        if (level == _verbosity) return;
        _verbosity = level;
        if (logChange) _logWriter.Log(FormatLine($"Verbosity level changed: {level}"));
    }

    /// Only ever lowers the level.
    public void SetMaxVerbosityLevel(Verbosity max, bool logChange = true)
    {
        if (max < _verbosity) SetVerbosityLevel(max, logChange);
    }

    /// Lines show from now on how long after the previous one they were written. The first shows zero.
    public void IncludeDeltatime() => _stopwatch ??= new Stopwatch();

    public void ReportLog(string? msg, ILogContextProvider? ctx = null)
    {
        if (_verbosity >= Verbosity.Log) _logWriter.Log(FormatLine(msg, ctx));
    }

    public void ReportWarning(string? msg, ILogContextProvider? ctx = null)
    {
        if (_verbosity >= Verbosity.Warning) _logWriter.Warning(FormatLine(msg, ctx));
    }

    public void ReportError(string? msg, ILogContextProvider? ctx = null)
    {
        if (_verbosity >= Verbosity.Error) _logWriter.Error(FormatLine(msg, ctx));
    }

    /// frame // (time since the last line //) name // (context //) message
    public string FormatLine(string? msg, ILogContextProvider? ctx = null)
    {
        const string Separator = " // ";

        int frame = _logWriter.GetFrameNum();
        var line = _logWriter.GetStringBuilder();
        line.Append(frame).Append(Separator);
        if (_stopwatch is not null)
        {
            line.Append($"{_stopwatch.Elapsed:c}").Append(Separator);
            _stopwatch.Restart();
        }
        line.Append(Name);
        if (ctx?.ProvideLogContext() is { Length: > 0 } context) line.Append(Separator).Append(context);
        line.Append(Separator).Append(msg);

        string text = line.ToString();
        _logWriter.ReturnStringBuilder(line);
        return text;
    }
}
