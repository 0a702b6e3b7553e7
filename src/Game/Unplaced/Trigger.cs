/*
 * Holds a trigger's clean id, which is marked as not authored.
 */
namespace Game.Battle;

public sealed partial class Trigger
{
    [NotAuthored] public string CleanId = "";
}
