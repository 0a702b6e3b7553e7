/*
 * Checks the lookup of an object by enum member, where rows hold the member's number: Tuesday is
 * 2, Wednesday 3.
 */
using Engine;

namespace Core.Tests.Enums;

public class EnumToObjectMapTests
{
    private sealed class Lamp : Component;

    [Fact]
    public void The_first_row_of_a_member_counts()
    {
        Lamp first = new(), second = new();
        var map = new EnumToObjectMap<DayOfWeek, Lamp>
        {
            enumValueList = [new() { lookup = 2, value = first }, new() { lookup = 2, value = second }, new() { lookup = 3 }],
        };
        Assert.Same(first, map.FindValue(DayOfWeek.Tuesday));
        // A row without a value and a missing row both give null, so a caller can't tell them
        // apart.
        Assert.Null(map.FindValue(DayOfWeek.Wednesday));
        Assert.Null(map.FindValue(DayOfWeek.Friday));
    }
}
