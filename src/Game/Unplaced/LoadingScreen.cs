using Engine.Ui;
using Game.Battle;
using Game.Floor;

namespace Game.Ui;

public sealed partial class LoadingScreen
{
    public void ShowRandomHint() => ShowHint(_hints.PickHint());
}
