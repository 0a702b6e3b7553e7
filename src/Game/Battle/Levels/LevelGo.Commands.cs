/*
 * Receives the numbered commands that one side's level sends to the other and passes each to
 * whoever handles it. OnCommand switches on the number: game over and continuing go to their own
 * methods, analytics and staged fights to the game mode, and what no case names to Present. A
 * handler must read its payload in the order in which the sender wrote it.
 */
namespace Game.Battle;

/// Notices between the server's level and those of the clients.
public sealed partial class LevelGo
{
    /// <summary>
    /// The numbers themselves are sent, so server and client must agree on them.
    /// </summary>
    public const int CmdGameover = 1, CmdContinue = 2, CmdCaptureRoomStartAnalytics = 3, CmdCaptureRoomEndAnalytics = 4,
        CmdDisplayTitle = 101, CmdLockCamera = 102, CmdUnlockCamera = 103, CmdSetCameraZoomValue = 104, CmdSetFadeOverlayValue = 105,
        CmdStartSkeletalAnim = 108, CmdUpdateSkeletalAnim = 109, CmdStopSkeletalAnim = 110, CmdSetCameraLeadingDistOffset = 111,
        CmdDisplaySpeechBubble = 112, CmdSetUiElementActive = 114, CmdTriggerVfxOnCharacters = 116,
        CmdCharacterDied = 200, CmdMagicTowerFloorChange = 201, CmdMagicTowerFloorChangeEnd = 202, CmdDisplayEvent = 204,
        CmdStagedFightStartFight = 205, CmdStagedFightStartStage = 206, CmdStagedFightEndStage = 207, CmdStagedFightCompleteFight = 208,
        CmdServerCreatedAll = 210, CmdStopClientEffectsAtEndLevel = 211;

    public override void OnCommand(int cmd, TypedBinaryReader buffer)
    {
        switch (cmd)
        {
            case CmdGameover: OnGameOverNotice(buffer); break;
            case CmdContinue: OnContinueRequest(buffer); break;

            case CmdCaptureRoomStartAnalytics or CmdCaptureRoomEndAnalytics:
            case CmdStagedFightStartFight or CmdStagedFightStartStage or CmdStagedFightEndStage or CmdStagedFightCompleteFight:
                _gameMode.OnCommand(cmd, buffer);
                break;

            case CmdLockCamera or CmdUnlockCamera or CmdSetCameraZoomValue or CmdSetCameraLeadingDistOffset: AssertIsServer(); break;
            case CmdCharacterDied: Log.Level?.Error($"LevelGo.OnCommand: deprecated command {cmd}"); break;

            case CmdMagicTowerFloorChange:
                AssertIsClient();
                // Moves the reader past the payload; the value isn't kept.
                buffer.ReadInt();
                break;
            case CmdMagicTowerFloorChangeEnd: AssertIsClient(); break;

            case CmdServerCreatedAll:
                AssertIsClient();
                // UnpackSpawn sets the same flag, for a client that gets the level after this
                // command went out.
                _clientReceivedServerCreateAll = true;
                break;

            default:
                // Present tells by its result whether it knew the number.
                if (!Present(cmd, buffer)) Log.Level?.Error($"LevelGo.OnCommand: unknown command {cmd}");
                break;
        }
    }

    public void DisplayUiEvent(UiEvent uiEvent)
    {
        AssertIsServer();
        var command = BuildCommand(CmdDisplayEvent);
        uiEvent.Serialize(command);
        command.Send();
    }
}
