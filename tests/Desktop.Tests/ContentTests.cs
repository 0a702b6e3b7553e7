using Engine;
using Engine.Desktop;

public class ContentTests
{
    [Fact]
    public void Every_authored_file_is_fine()
    {
        using var host = new Host();
        Window.ServeInterface(host);
        Assert.Equal([], ContentCheck.FindFaults(host));
    }
}
