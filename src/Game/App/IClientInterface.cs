namespace Game.App;

/// How code that battle servers share reaches features that only the client has.
public partial interface IClientInterface;
