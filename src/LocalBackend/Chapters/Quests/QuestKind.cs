using Proto.GameData.Quests;

namespace LocalBackend;

/// A kind of quest: how far the player has come with it, and what limits it. What it says and where it leads stands in export/quest_config.
internal sealed partial class QuestKind
{
    public delegate int Amount(Session session, QuestDefinition quest, Deed deed);
    public delegate int State(Session session, QuestDefinition quest);

    private QuestKind(QuestType type) => Type = type;

    /// Adds up what a deed is worth.
    private QuestKind(QuestType type, Amount worth) : this(type) => WorthOf = worth;

    /// Looks at what the player has.
    private QuestKind(QuestType type, State measure) : this(type) => Measure = measure;

    public QuestType Type { get; }
    public Amount? WorthOf { get; }
    public State? Measure { get; }

    /// What was done before it began, and counts.
    public State? Before { get; private init; }

    /// Whether there is anything to do for it now. None: there always is.
    public Func<Session, bool>? IsOpen { get; private init; }

    /// The highest target that players get to.
    public Func<GameRecords, QuestDefinition, int> Most { get; private init; } = static (_, _) => int.MaxValue;

    /// The highest that they get to within one day.
    public Func<GameRecords, QuestDefinition, int> MostADay { get; private init; } = static (_, _) => int.MaxValue;
}
