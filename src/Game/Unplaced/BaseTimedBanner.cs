using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Ui;
using static Game.Floor.LocalizationEntries;

namespace Game.Meta;

public abstract partial class BaseTimedBanner
{
    /// For developers: forces a state by its number.
    public void DebugSetState(int state) => ChangeState((ModeState)state);
}
