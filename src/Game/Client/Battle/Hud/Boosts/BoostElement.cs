namespace Game.Client;

/// The sign of an element that a boost is for.
public sealed partial class BoostElement : Component;
