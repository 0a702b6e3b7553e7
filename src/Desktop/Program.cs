using Engine;

if (args is ["check"])
{
    using var host = new Host();
    return ContentCheck.Run(host, Console.Out);
}
return 0;
