/*
 * Names a projectile's stages; Unknown is the default value.
 */
namespace Game.Battle;

public enum ProjectileState { Unknown, AwaitingActivation, Active, Cancelled, Complete }
