/*
 * Keeps a list of hits that travels from server to clients in two parts: a spawn brings the old
 * hits, and each update appends the new ones. Cheers are in neither, so a client knows only those
 * whose command it heard.
 */
using Game.Battle;

namespace Game.Tests.Battle.Network;

/// A replicated object that takes hits. Packing an update empties its list of new ones, as battle objects do.
public sealed class Piece : NetworkBehaviour
{
    public const int CmdHit = 1, CmdCheer = 2;

    public string Label = "";
    public readonly List<int> Hits = [];
    public int Cheers;
    public float LastDelay;
    public SyncCircle? Circle;
    public bool StaysAfterDespawn;

    /// <summary>
    /// Hits since the last PackUpdate, which are also the last entries of Hits. PackSpawn counts on
    /// that.
    /// </summary>
    private readonly List<int> _news = [];

    public override SyncCircle SyncCircle => Circle ?? base.SyncCircle;

    public void Hit(int strength)
    {
        Hits.Add(strength);
        _news.Add(strength);
    }

    public void Forget()
    {
        // Both lists go together, as PackSpawn would ask for a negative count if only Hits were
        // empty.
        Hits.Clear();
        _news.Clear();
    }

    public override void OnCommand(int cmd, TypedBinaryReader payload, float networkDelay)
    {
        LastDelay = networkDelay;
        if (cmd == CmdHit) Hit(payload.ReadInt());
        if (cmd == CmdCheer) Cheers += payload.ReadInt();
    }

    public override void PackSpawn(TypedBinaryWriter writer)
    {
        writer.WriteString(Label);
        writer.WriteBool(StaysAfterDespawn);
        // New hits are left out because the update brings them. With hits 1 2 3, of which 3 is
        // new, the spawn holds 1 2.
        Write(writer, Hits.GetRange(0, Hits.Count - _news.Count));
    }

    public override void UnpackSpawn(TypedBinaryReader reader)
    {
        reader.ReadString(out Label).ReadBool(out StaysAfterDespawn);
        Read(reader);
    }

    public override void PackUpdate(TypedBinaryWriter writer)
    {
        Write(writer, _news);
        _news.Clear();
    }

    public override void UnpackUpdate(TypedBinaryReader reader) => Read(reader);
    public override bool UnpackDespawn(TypedBinaryReader reader) => !StaysAfterDespawn;

    private static void Write(TypedBinaryWriter writer, List<int> hits)
    {
        writer.WriteInt(hits.Count);
        foreach (int hit in hits) writer.WriteInt(hit);
    }

    private void Read(TypedBinaryReader reader)
    {
        // Adds to Hits directly and not through Hit, so that a copy does not take received hits
        // for news of its own.
        for (int left = reader.ReadCount(); left > 0; left--) Hits.Add(reader.ReadInt());
    }

    public override string ToString() => $"{Label}: {string.Join(' ', Hits)}, {Cheers} cheers";
}
