namespace Game.Battle;

/// One connection of a server transport. Endpoints only compare it and show it in log lines.
public interface IConnectionId;
