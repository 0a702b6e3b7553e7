using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public sealed partial class CreditsModal
{
    public void AddHeadline(string text) => AddLine(text, 50, 100);
}
