using System.Collections;
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;

namespace Game.Meta;

public sealed partial class StorySequencePlayer
{
    public void Stop() => Finish();
}
