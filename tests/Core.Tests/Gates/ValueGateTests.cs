/*
 * Checks gates that several requesters hold open at once. The simple gate tells whether anybody
 * holds it; the others also choose one value among the open requests, by the requester's rank or
 * by the highest or lowest value. Closing removes that requester's request, and the choice then
 * falls to those left.
 */
namespace Core.Tests.Gates;

public class ValueGateTests
{
    private enum Asker { GameSpeed, Tutorial, Pause }

    [Fact]
    public void A_gate_is_open_while_anybody_holds_it()
    {
        var gate = new FaucetStr();
        // Results are compared as text. Closing without holding changes nothing, and neither does
        // a second Open by the same holder: one Close for "a" is enough after two calls.
        Assert.Equal("NoChange", $"{gate.Close("a")}");
        Assert.Equal("OpenedFirstTime", $"{gate.Open("a")}");
        Assert.Equal("Opened", $"{gate.Open("b")}");
        Assert.Equal("NoChange", $"{gate.Open("a", true)}");
        Assert.Equal("NoChange", $"{gate.Close("a")}");
        Assert.True(gate.Value);
        Assert.Equal("Closed", $"{gate.Close("b")}");
        Assert.False(gate.Value);

        gate.Open("c");
        Assert.Equal(["c"], gate.GetOperatorNames());
        gate.Clear();
        Assert.False(gate.Value);
    }

    [Fact]
    public void The_most_important_requester_decides()
    {
        var scale = new OperatorPriorityGate<Asker, float>(1);
        scale.Close(Asker.Pause);
        Assert.Equal(1, scale.Value);
        // Rank follows the order of the enum, the later member winning: Pause with 0 beats
        // GameSpeed with 2, although GameSpeed asked last.
        scale.Open(Asker.Pause, 0);
        scale.Open(Asker.GameSpeed, 2);
        Assert.Equal(0, scale.Value);
        scale.Close(Asker.Pause);
        Assert.Equal(2, scale.Value);
        Assert.False(scale.GetValueOfOperator(Asker.Pause, out float none));
        // For a requester who holds nothing the out value is the gate's default of 1.
        Assert.Equal(1, none);
        scale.Close(Asker.GameSpeed);
        Assert.Equal(1, scale.Value);
    }

    [Fact]
    public void The_highest_or_the_lowest_request_decides()
    {
        var high = new HighValueGate<string, int>(50);
        var low = new LowValueGate<string, int>(50);
        foreach (var gate in (ValueGate<string, int>[])[high, low])
        {
            // Both values are negative so that a 0 or 50 wrongly taking part would show as the
            // highest.
            gate.Open("a", -3);
            gate.Open("b", -7);
        }
        Assert.Equal((-3, -7), (high.Value, low.Value));
        high.Close("a");
        low.Close("b");
        Assert.Equal((-7, -3), (high.Value, low.Value));
        high.Close("b");
        Assert.Equal(0, high.Value);      // not the 50 that `Open` stores for who names no value
    }
}
