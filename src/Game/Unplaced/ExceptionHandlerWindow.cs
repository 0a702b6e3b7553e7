using System.Text;
using System.Text.RegularExpressions;
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;

namespace Game.DevTools;

public sealed partial class ExceptionHandlerWindow
{
    public void OnClipboard() { }

    public void OnDumpAiLog() { }
}
