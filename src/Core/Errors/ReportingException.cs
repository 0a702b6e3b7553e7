namespace Core;

/// Made to be reported, not thrown.
public sealed class ReportingException(string message) : Exception(message);
