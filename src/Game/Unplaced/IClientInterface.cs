/*
 * Lets floor code open modals, locate UI elements and show hand gestures on the client without
 * knowing who implements them. The calls that return a modal may give null, so callers must cope
 * with none being shown.
 */
using Game.Client;
using Game.Ui;
using Proto;

namespace Game.Floor;

public partial interface IClientInterface
{
    void ShowSettingsModal();
    Modal? ShowRateTheGameModal(ClientLevelFlow? flow, string matchId);
    Modal? ShowPrizeModal(Prize prize);
    bool GetSpotRect(UIElementId elementId, bool useParentRect, out Rect rect, out float squircleness);
    void AdvanceDialogue();
    void ShowHandDrag(Vector2 from, Vector2 to, float initDelay, float dragDuration, float repeatDelay);
    void ShowHandHold(Vector2 pos, float initDelay);
    Modal? ShowChestModal(ChestReward reward);
    void ShowSelectTeamModal(SavedLoadout.Types.SavedLoadoutSlot currentSlot, Action<SavedLoadout.Types.SavedLoadoutSlot> callback);
}
