/*
 * Passes tutorial steps and message boxes on to the level's tutorial runner, for the local player
 * alone; without a client scene the calls do nothing.
 */
namespace Game.Battle;

/// The steps of the tutorial reach who shows them.
public sealed partial class PlayerGo
{
    partial void ShowTutorialStep(TutorialStep? step)
    {
        if (IsLocalPlayer) ClientLevelScene?.LevelTutorialRunner.SetTutorialStep(step, false);
    }

    partial void ShowTutorialMsgBox(uint index, MsgBox msgBox)
    {
        if (IsLocalPlayer) ClientLevelScene?.LevelTutorialRunner.OpenMsgBox(index, msgBox, null);
    }

    partial void HideTutorialMsgBox(uint index)
    {
        if (IsLocalPlayer) ClientLevelScene?.LevelTutorialRunner.CloseMsgBox(index);
    }
}
