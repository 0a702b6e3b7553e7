using Proto.GameData.Quests;
using Proto.GameData.Requirement;
using Proto.GameData.Totalizer;

namespace LocalBackend;

/// Which quests come with a day or a week: their groups have more than they offer.
internal sealed partial class Quests
{
    /// By the date, of each kind one, and none of last time while there are others. Together they are worth more than the bar takes, so that nobody has to do
    /// them all.
    private List<QuestDefinition> Draw(QuestGroup record, HashSet<ulong> last)
    {
        long full = Records.Find<Totalizer>(record.TotalizerId)?.Checkpoints.Select(checkpoint => checkpoint.Points).DefaultIfEmpty().Max() ?? long.MaxValue;
        var doable = record.QuestIds.Select(Records.Find<QuestDefinition>).OfType<QuestDefinition>().Where(IsDoable).ToList();
        var (drawn, left) = (new List<QuestDefinition>(), doable.Where(quest => !doable.Exists(other => IsForStronger(other, quest)))
            .OrderBy(quest => last.Contains(quest.Header.Id)).ThenBy(quest => Chance.HashOf(quest.Header.Id, (ulong)Calendar.Today)).ToList());
        for (long points = 0; points <= full && left.Count > 0;)
        {
            var next = left.Find(quest => !last.Contains(quest.Header.Id) && drawn.TrueForAll(other => other.Type != quest.Type)) ?? left[0];
            left.Remove(next);
            drawn.Add(next);
            points += record.TotalizerPoints.ElementAtOrDefault(record.QuestIds.IndexOf(next.Header.Id));
        }
        return drawn;
    }

    /// What asks for a higher level takes the place of quests that count the same.
    private bool IsForStronger(QuestDefinition quest, QuestDefinition other) =>
        quest.Type == other.Type && Equals(quest.MetaData, other.MetaData) && LevelFor(quest) > LevelFor(other);

    private int LevelFor(QuestDefinition quest) =>
        quest.AdditionalFulfilRequirements.Select(id => Records.Find<Requirement>(id)?.PlayerAtLevel?.MinLevel ?? 0).DefaultIfEmpty().Max();

    /// Nobody is sent to a door that is closed, or to heroes who have learnt everything.
    private bool IsDoable(QuestDefinition quest) => Session.AreMet(quest.AdditionalFulfilRequirements)
        && QuestKind.All.GetValueOrDefault(quest.Type) is { } kind && kind.IsOpen?.Invoke(Session) != false;
}
