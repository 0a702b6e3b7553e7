namespace Game.Backend;

/// The publisher's services as the game uses them: identity, purchases, ads, news and consents.
public partial interface IOrrishBase : IService<TimeService>;
