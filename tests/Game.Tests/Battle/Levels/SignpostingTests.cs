/*
 * Writes an update with two markers by hand and lets the level's signposting read it.
 */
using Game.Battle;
using Proto;
using Game.Tests.Battle;

public class SignpostingTests
{
    [Fact]
    public void Markers_may_go_two_at_a_time()
    {
        using var stage = new BattleStage([CharacterTypeId.Orvik], [BattleStage.Foe(CharacterTypeId.SmallSpearPig, 4, 8)]);
        var update = new TypedBinaryWriter();
        update.WriteInt(2);
        // Each marker is a number and an object id. A reader that stopped after the first would
        // leave bytes over.
        for (int i = 1; i <= 2; i++)
        {
            update.WriteInt(1);
            update.WriteSyncedObjectId((SyncedObjectId)i);
        }
        update.WriteBool(false);
        var reader = new TypedBinaryReader(update.ArraySegment);
        stage.Level.AbilitySignposting.UnpackUpdate(reader);
        Assert.Equal(0, reader.Remaining);
    }
}
