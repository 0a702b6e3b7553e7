/*
 * Checks that the validator collects faults in the order of the calls and goes on after a failure.
 */
namespace Core.Tests;

public class DataValidatorTests
{
    [Fact]
    public void Faults_are_listed_in_order()
    {
        var check = new DataValidator();
        check.LtEq("hp", 5, 5);
        check.ArrayUnique("ids", [1, 2], id => id);
        // Without a fault the result is null, not an empty list.
        Assert.Null(check.GetErrors());

        check.GtEq("hp", 3, 5);
        check.Gt("hp", 5, 5);
        check.Lt("hp", 6, 5);
        // A wrong count does not stop the look at the elements, so this call adds two faults.
        // Messages state the relation that was found, not the one asked for.
        check.Array("parts", ["a", "b", "", "d"], 1, 3, part => part == "" ? "no name" : null);
        check.ArrayUnique("ids", [7, 8, 7, 7], id => id);
        Assert.Equal(
            ["hp, 3 < 5", "hp, 5 <= 5", "hp, 6 >= 5", "parts count, 4 > 3", "parts[2] failed: no name", "ids[2] contained duplicate element '7'",
                "ids[3] contained duplicate element '7'"],
            check.GetErrors()!);
    }
}
