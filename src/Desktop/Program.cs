using Engine;
using Engine.Desktop;

if (args is ["check"])
{
    using var host = new Host();
    Window.ServeInterface(host);
    return ContentCheck.Run(host, Console.Out);
}
return 0;
