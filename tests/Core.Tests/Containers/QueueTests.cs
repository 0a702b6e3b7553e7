/*
 * Checks a stack whose entries are withdrawn by ticket, a priority queue, and holders that give
 * out pending data once.
 */
namespace Core.Tests.Containers;

public class QueueTests
{
    [Fact]
    public void A_ticket_withdraws_its_own_entry()
    {
        var stack = new TicketedStack<char>(3);
        // With room for 3, the fourth push is turned away with 0 and leaves no entry.
        Assert.Equal([1, 2, 3, 0], "abcd".Select(stack.Push));
        stack.Pop(2);
        // A ticket that was already used does nothing, so c and a survive.
        stack.Pop(2);
        stack.Pop(TicketedStack<char>.InvalidTicket);
        Assert.Equal(["c", "a"], stack.Iterate().Select(entry => $"{entry}"));
        // Tickets aren't reused: the freed place goes to e under the new number 4.
        Assert.Equal(4, stack.Push('e'));
        stack.Pop(4);
        stack.Pop(3);
        Assert.Equal('a', stack.Peek('?'));
        stack.Pop(1);
        Assert.Equal('?', stack.Peek('?'));
    }

    [Fact]
    public void The_highest_priority_leaves_first()
    {
        var queue = new Structures.PriorityQueue<string?, int>();
        foreach (int priority in (int[])[5, 1, 9, 3]) queue.Enqueue($"{priority}", priority);
        // Null leaves last in spite of its priority of 100, but still counts as an entry.
        queue.Enqueue(null, 100);
        var copy = new Structures.PriorityQueue<string?, int>(queue);
        Assert.Equal("9", copy.Dequeue());
        Assert.Equal(["9", "5", "3", "1", null], queue.EmptyToList());
        // The copy had five entries and gave up one; emptying the other queue didn't touch it.
        Assert.Equal((0, 4), (queue.Count, copy.Count));
        Assert.Null(queue.Dequeue());
    }

    [Fact]
    public void Pending_data_is_consumed_once()
    {
        var counter = new PendingDataCounter();
        counter.Add(2);
        counter.Add(3);
        // Tuple parts are evaluated from left to right, so the second Peek and Has see the counter
        // after Consume.
        Assert.Equal((true, 5, 5, 0, false), (counter.Has(), counter.Peek(), counter.Consume(), counter.Peek(), counter.Has()));

        var flag = new PendingDataFlag();
        flag.Set();
        flag.Set();
        Assert.Equal((true, false), (flag.Consume(), flag.Consume()));

        var item = new PendingDataItem<string>();
        item.Set("x");
        Assert.Equal((true, "x", "x", false, null), (item.Has(), item.Peek(), item.Consume(), item.Has(), item.Consume()));

        var queue = new PendingDataQueue<string>();
        queue.Add("a");
        queue.Add(["b", "c"]);
        // A null list adds nothing. The last Consume gives null because the queue has run out.
        queue.Add((List<string>?)null);
        Assert.Equal(("a", "a", "b", "c", null), (queue.Peek(), queue.Consume(), queue.Consume(), queue.Consume(), queue.Consume()));
    }
}
