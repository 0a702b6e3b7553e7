namespace Game.Meta;

/// One battle from its start to what follows it.
public abstract class ClientLevelFlow;
