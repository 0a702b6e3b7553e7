namespace Game.Floor;

/// The game can't go on; the error screen is up or on its way.
public class SomethingWentWrongException(string message) : Exception(message);

/// It happened again before the first error was seen.
public sealed class SomethingWentWrongDoubleException(string message, string previous) : SomethingWentWrongException($"{message} [Prev SWW: {previous}");
