/*
 * Offers one place from which to show tutorial hints, move dialogue on and open modals. Most
 * methods forward straight to the UI class concerned, and hand or dialogue calls are dropped while
 * that class has no instance. The team selector does more: it builds its own list and reports the
 * choice through a callback.
 */
using Game.Client;
using Game.Floor;
using Game.Meta;
using Game.Ui;
using Proto;

namespace Game.App;

public sealed partial class ClientInterface
{
    public void ShowHandDrag(Vector2 from, Vector2 to, float initDelay, float dragDuration, float repeatDelay) =>
        TutorialUI.Instance?.HandAnim.Drag(from, to, initDelay, dragDuration, repeatDelay);

    public void ShowHandHold(Vector2 pos, float initDelay) => TutorialUI.Instance?.HandAnim.Hold(pos, initDelay);
    public void AdvanceDialogue() => DialogueRunner.Instance?.AdvanceDialogue();

    public bool GetSpotRect(UIElementId elementId, bool useParentRect, out Rect rect, out float squircleness) =>
        TutorialRunner.GetSpotRect(TutorialHelper.FindSceneObjectWithId(elementId), useParentRect, out rect, out squircleness);

    public void ShowSettingsModal() => SettingsModal.Open(SettingsModal.Mode.Standard);
    public Modal? ShowRateTheGameModal(ClientLevelFlow? flow, string matchId) => RateTheGameModal.Open(flow, matchId);
    public Modal? ShowPrizeModal(Prize prize) => DisplayPrizeModal.Open(prize);
    public Modal? ShowChestModal(ChestReward reward) => OpenChestModal.Open(reward);

    /// Teams without heroes are left out; the others keep their places.
    public void ShowSelectTeamModal(SavedLoadout.Types.SavedLoadoutSlot currentSlot, Action<SavedLoadout.Types.SavedLoadoutSlot> callback)
    {
        var modal = ListViewSelectorModal.Open();
        modal.SetTitleText(LocalizationEntries.UI_TEAMS);
        modal.SetupSingleSelect((contentRoot, select) =>
        {
            var teams = new List<object>();
            // Before there is a player the list is simply empty.
            var saved = Rozaru.Player.Get()?.SavedLoadouts ?? [];
            for (int i = 0; i < saved.Count; i++)
            {
                if (saved[i].Heroes.Count == 0) continue;
                var team = SimpleTeamSelector.Create(contentRoot);
                // The slot comes from the loop index and not from the position in teams: if slot 1
                // is empty, slot 2 becomes the second item yet still reports 2.
                team.Setup((SavedLoadout.Types.SavedLoadoutSlot)i, select);
                teams.Add(team);
                // Preselects the team in use; if that slot has no heroes, nothing is preselected
                // here.
                if (team.CurrentLoadoutSlot == currentSlot) modal.SetChosenItem(team);
            }
            return teams;
        });
        modal.onItemsChosen += chosen =>
        {
            // Choosing no team leaves the callback uncalled.
            if (chosen.OfType<SimpleTeamSelector>().FirstOrDefault() is { } team) callback(team.CurrentLoadoutSlot);
        };
    }
}
