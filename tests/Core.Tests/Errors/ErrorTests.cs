/*
 * Pins the message texts of the stream exceptions.
 */
namespace Core.Tests.Errors;

public class ErrorTests
{
    [Fact]
    public void Errors_say_what_came_and_what_was_expected()
    {
        // The expected value is passed first and the received one second, the reverse of their
        // order in the text; swapping the arguments would still compile.
        Assert.Equal("TypedBinaryReader got unexpected debug tag, got=9, expected=7", new DebugTagException(7, 9).Message);
        Assert.Equal("Unexpected sequence number, got=6, expected=5. m", new SequenceNumberException("m", 5, 6).Message);
        Assert.Equal("Unexpected network stream state: ", new UnexpectedNetworkStreamStateException("").Message);
    }
}
