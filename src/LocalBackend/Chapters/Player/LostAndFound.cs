using System.Collections;
using Economy;
using Google.Protobuf;
using Google.Protobuf.Reflection;
using Proto;
using Proto.Player.PlayerHomeBase;

namespace LocalBackend;

/// What the game doesn't know any more waits aside, at the same place of a message of the same kind, and comes back once it is known again. Nobody lists what
/// that can be: it is whatever lies in a list and has a name that the records lack.
internal sealed class LostAndFound(Session session) : Chapter(session)
{
    public void Sort(IMessage owned, IMessage aside)
    {
        foreach (var field in GameRecords.PlacesIn(owned.Descriptor))
        {
            var (held, waiting) = (field.Accessor.GetValue(owned), field.Accessor.GetValue(aside));
            if (held is IList list)
            {
                Sort(list, (IList)waiting);
                continue;
            }
            var (part, rest) = (held as IMessage ?? New(field.MessageType), waiting as IMessage ?? New(field.MessageType));
            Sort(part, rest);
            if (held is null && part.CalculateSize() > 0) field.Accessor.SetValue(owned, part);
            if (rest.CalculateSize() > 0) field.Accessor.SetValue(aside, rest);
            else if (waiting is not null) field.Accessor.Clear(aside);
        }
    }

    /// Where a file can't be read, nothing counts as gone. What has come back is there all the same: else the player would get another one.
    public void Sort(IList owned, IList aside)
    {
        foreach (object item in owned.Cast<object>().Where(item => Records.IsWhole && !IsKnown(item)).ToList()) Move(item, owned, aside);
        foreach (object item in aside.Cast<object>().Where(item => IsKnown(item) && HasPlace(item, owned)).ToList()) Move(item, aside, owned);
        foreach (var entry in owned.OfType<IMessage>().Where(entry => NumberOf(entry) is not null && GameRecords.PlacesIn(entry.Descriptor).Length > 0))
        {
            var (rest, empty) = (FindSame(entry, aside), EmptyLike(entry));
            if (rest is null) aside.Add(rest = EmptyLike(entry));
            Sort(entry, rest);
            if (rest.Equals(empty)) aside.Remove(rest);
        }
    }

    /// Together with what waits there of it.
    public static void Move(object item, IList from, IList to)
    {
        from.Remove(item);
        if (item is IMessage entry && FindSame(entry, to) is { } rest)
        {
            entry.MergeFrom(rest.ToByteString());
            to.Remove(rest);
        }
        to.Add(item);
    }

    /// A letter comes with whatever is known of its prize: it waits only for one with nothing else.
    private bool IsKnown(object item)
    {
        if (item is not InboxItem { RewardCase: InboxItem.RewardOneofCase.Prize } letter) return Records.Knows(item);
        var known = letter.Prize.Clone();
        foreach (var list in GameRecords.PlacesIn(Prize.Descriptor).Select(field => (IList)field.Accessor.GetValue(known)))
            foreach (object unknown in list.Cast<object>().Where(one => !Records.Knows(one)).ToList()) list.Remove(unknown);
        return known.CalculateSize() > 0 || letter.Prize.CalculateSize() == 0;
    }

    /// Who has built on its place since keeps that.
    private bool HasPlace(object item, IList owned) => item switch
    {
        CityElement element => Records.ObjectOf(element) is { } kind
            && owned.Cast<CityElement>().All(other => !Footprint.Of(other, Records.ObjectOf(other)).Overlaps(Footprint.Of(element, kind))),
        IMessage entry => FindSame(entry, owned) is null,
        _ => !owned.Contains(item),
    };

    private static IMessage? FindSame(IMessage entry, IList list) =>
        NumberOf(entry) is { } number ? list.Cast<IMessage>().FirstOrDefault(other => number.Equals(NumberOf(other))) : null;

    private static object? NumberOf(IMessage entry) => NumberIn(entry.Descriptor)?.Accessor.GetValue(entry);

    private static FieldDescriptor? NumberIn(MessageDescriptor type) =>
        (type.FindFieldByName("uid") ?? type.FindFieldByName("id")) is { FieldType: not FieldType.String } number ? number : null;

    /// For what is missing in something that is there. A letter may be read meanwhile: then the rest comes in one like it.
    private static IMessage EmptyLike(IMessage entry)
    {
        if (entry is InboxItem letter)
        {
            letter = letter.Clone();
            letter.ClearReward();
            return letter;
        }
        var empty = New(entry.Descriptor);
        NumberIn(entry.Descriptor)!.Accessor.SetValue(empty, NumberOf(entry));
        return empty;
    }

    private static IMessage New(MessageDescriptor type) => type.Parser.ParseFrom(ByteString.Empty);
}
