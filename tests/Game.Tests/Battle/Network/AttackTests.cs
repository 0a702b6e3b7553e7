/*
 * Runs the attack with 20000 messages; Attack.Run throws if anything suffers.
 */
namespace Game.Tests.Battle.Network;

[Collection("Battle network")]
public sealed class AttackTests
{
    [Fact]
    public void Bad_messages_spoil_nobody_elses_battle() => Attack.Run(20000);
}
