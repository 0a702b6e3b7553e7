/*
 * Holds the title of a level list, "Untitled" until something sets it.
 */
namespace Game.DevTools;

public sealed partial class DemoLevelSelectScene
{
    public sealed partial class DemoLevelListDef
    {
        public string Title = "Untitled";
    }
}
