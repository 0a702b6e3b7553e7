using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Google.Protobuf;
using Proto;
using Proto.Math;
using Proto.Ui;
using ChestContents = Proto.Chest.Types.ChestContents;

namespace Game.Meta;

public abstract partial class ProductUiTemplateControllerBase
{
    public void SetOnHoldHandler(Action<string>? handler) => _onHoldHandler = handler;

    public void OnHoldHandler() { }
}
