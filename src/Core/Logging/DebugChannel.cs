namespace Core;

/// One developer's own channel: silent until its level is raised, and absent from release builds.
public sealed partial class DebugChannel(string name, ILoggerHooks writer) : Channel(name, writer, Verbosity.Off);
