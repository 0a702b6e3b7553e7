/*
 * Gives others the rectangle of the speaker's picture, read from `_speakerImage` at each call, so
 * that image has to exist first.
 */
using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;
using Placement = Proto.Dialogue.Types.DialogueStep.Types.SpeakerPlacement;
using SpeakerAlignment = Proto.Dialogue.Types.DialogueStep.Types.SpeakerAlignment;

namespace Game.Meta;

public sealed partial class DialogueRunner
{
    public UiRect SpeakerRectTransform => _speakerImage.Rect;
}
