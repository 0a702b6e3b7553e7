using Google.Protobuf;
using Proto.Api.Game;
using Proto.ClientStateSnapshot;
using Proto.Player;
using Proto.Player.Progress;

namespace LocalBackend;

/// A part of the game that answers operations of its own. It sees the player's documents and what the session can do with them, and of other chapters only
/// those that it is given.
internal abstract class Chapter(Session session)
{
    protected Session Session { get; } = session;
    protected GameRecords Records => Session.Records;
    protected Calendar Calendar => Session.Calendar;
    protected Chance Chance => Session.Chance;

    protected long Now => Session.Now;
    protected DbPlayer Account => Session.Account;
    protected SnapshotUpdate State => Session.State;
    protected Inventory Inventory => Session.Inventory;
    protected GameProgress Progress => Session.Progress;
    protected ShopData ShopData => Session.ShopData;
    protected LocalState Local => Session.Local;

    /// Answers an operation. What it returns needs only what is its own: error, inventory, progress and snapshot update are filled in for it.
    protected void On<TRequest, TReply>(Operation<TRequest, TReply> operation,
        Func<TRequest, TReply> work) where TRequest : IMessage<TRequest>, new() where TReply : class, IMessage<TReply>, new() =>
        // Fields that nobody knows would be stored along, and could make the documents unreadable.
        Session.Operations[operation.Path] = new OperationWork(new MessageParser<TRequest>(() => new TRequest()).WithDiscardUnknownFields(true),
            request => work((TRequest)request), () => new TReply());
}

/// How an operation is read, done, and answered when it is refused.
internal sealed record OperationWork(MessageParser Request, Func<IMessage, IMessage> Work, Func<IMessage> NewReply);
