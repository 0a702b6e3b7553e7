/*
 * Carries an analytics event through a network stream as a proto object; the receiving side reads
 * it and passes it to analytics.
 */
using Game.Floor;

namespace Game.Battle;

public partial class ReplicatedAnalyticsEvent<T>
{
    public static void UnpackAndSend(TypedBinaryReader reader) => Rozaru.Analytics.Get()?.SendGameEvent(reader.ReadProtoObject<T>());
    public void WriteToStream(TypedBinaryWriter writer) => writer.WriteProtoObject(Data);
}
