/*
 * Casts the authored spells in a small battle of one wizard against three pigs, and checks that
 * they have an effect and come to an end. For some of them it also feeds what the server's spell
 * object writes into a second object that acts as the client's copy. Read carries the bytes from
 * writer to reader, and ClientEnd lets the copy look up the server's own characters, so no
 * connection is needed. Spawn data must be read first, then updates, and the despawn last.
 */
using Engine;
using Game.Battle;
using Game.Client;
using Proto;
using Game.Tests.Battle;
using Entry = Proto.EnemyLayout.Types.Entry;

public sealed class SpellTests
{
    private const int StepsPerUpdate = 7;

    private static BattleStage Battle() => new BattleStage([CharacterTypeId.PellixGenericWizard], (Entry[])[Pig(4, 8), Pig(5, 8), Pig(4, 9)]).Fight();

    private static Entry Pig(int x, int y) => BattleStage.Foe(CharacterTypeId.ShieldlessPig, x, y);

    /// All that are authored, cast by the player and by a hero.
    public static TheoryData<SpellTypeId, bool> Spells
    {
        get
        {
            var spells = new TheoryData<SpellTypeId, bool>();
            foreach (var file in Directory.GetFiles(Path.Combine(ContentIndex.Default.Folder!, "spells"), "*.json"))
            {
                // The id is cut out of the text without parsing: the marker is 7 characters long,
                // and the id runs to the next quote. This needs the exact spacing of the marker,
                // and takes the first "Id" in the file.
                string text = File.ReadAllText(file), id = text[(text.IndexOf("\"Id\": \"", StringComparison.Ordinal) + 7)..];
                var spell = Enum.Parse<SpellTypeId>(id[..id.IndexOf('"')]);
                spells.Add(spell, true);
                spells.Add(spell, false);
            }
            return spells;
        }
    }

    [Theory]
    [MemberData(nameof(Spells))]
    public void Every_spell_does_something_and_ends(SpellTypeId spell, bool byPlayer)
    {
        using var battle = Battle();
        var (hero, target, characters) = (battle.Heroes[0], battle.Foes.First(), battle.Scene.Registry.AllCharacters.Count);
        hero.Position = target.Position + new Vector2(0, -80);
        // Throws away what was counted so far, so that the last check sees only powers triggered
        // from here on.
        battle.Scene.Combat.ConsumePowersTriggered();

        var aim = AimResult.Create(target.Position, Vector2.Up, 0, CatchArea.None);
        if (byPlayer)
            battle.Scene.SpawnSpellEffect(battle.Player, spell, aim, SpellVfxHandlerInstanceId.NONE, [target.SyncedObjectId], 0, 1, 0,
                CombatMaths.FollowType.None);
        else Cast(battle, spell, aim, target);

        Assert.True(battle.RunUntil(() => battle.Scene.Registry.AllMagic.Count == 0, 45), "It never ends.");
        Nothing.IsWrong(battle.Faults);
        // A spell that only summons may trigger no power, so a larger number of characters counts
        // as an effect too.
        Assert.True(battle.Scene.Combat.ConsumePowersTriggered() > 0 || battle.Scene.Registry.AllCharacters.Count > characters, "Nothing happened.");
    }

    [Theory]
    [InlineData(SpellTypeId.Fireball)]
    [InlineData(SpellTypeId.Lightning)]
    [InlineData(SpellTypeId.Tornado)]
    [InlineData(SpellTypeId.BossSmallLongAoe)]
    [InlineData(SpellTypeId.BoostPathAttack)]
    [InlineData(SpellTypeId.BanditArcherVolley)]
    public void A_client_reads_what_the_server_wrote(SpellTypeId spell)
    {
        using var battle = Battle();
        var target = battle.Foes.First();
        var cast = Cast(battle, spell, AimResult.Create(target.Position, Vector2.Up, 0, CatchArea.None), target);
        // The copy takes the id of the cast but belongs to nobody's client and sits on a scene
        // object of its own.
        var copy = new SceneObject("Copy").Add<OtherMagicInstanceGo>(go => go.SetNetworkInfo(new ClientEnd(battle.Scene), ClientId.Nobody,
            cast.SyncedObjectId, false));
        Read(cast.PackSpawn, copy.UnpackSpawn);
        Assert.Equal((cast.Position, cast.SpellDef.Id, cast.Source), (copy.Position, copy.SpellDef.Id, copy.Source));

        // Up to ten updates with seven steps between them. A spell that ends sooner stops the
        // loop, and its despawn is still written and read below.
        for (int update = 0; update < 10 && cast.Exists(); update++)
        {
            for (int i = 0; i < StepsPerUpdate; i++)
            {
                copy.Tick();
                battle.Step();
            }
            Read(cast.PackUpdate, copy.UnpackUpdate);
        }
        Read(writer => cast.PackDespawn(writer, true), reader => Assert.True(copy.UnpackDespawn(reader)));
        Nothing.IsWrong(battle.Faults);
    }

    private static OtherMagicInstanceGo Cast(BattleStage battle, SpellTypeId spell, AimResult aim, CharacterGo target) => battle.Scene.SpawnCharacterSpell(
        battle.Heroes[0], spell, null, aim, [target.SyncedObjectId], Combat.PowerTags.None, CharacterLevel.Create(1), CombatMaths.FollowType.None)!;

    private static void Read(Action<TypedBinaryWriter> write, Action<TypedBinaryReader> read)
    {
        var writer = new TypedBinaryWriter();
        write(writer);
        var reader = new TypedBinaryReader(writer.ArraySegment);
        read(reader);
        // Bytes left over mean that the reading side takes less than the writing side puts in,
        // which would shift whatever follows in a real message.
        Assert.Equal(0, reader.Remaining);
    }

    /// Sees the server's own characters as a client would see its copies.
    private sealed class ClientEnd(ServerLevelScene scene) : INetEndpoint
    {
        public bool IsServer => false;
        public ILevelScene Scene => scene;
        public int MirrorHeight => 0;
        public M? GetSyncedObjectWithId<M>(SyncedObjectId id) where M : class => scene.LevelGo.FindSyncedObjectWithId<M>(id);
        public M? GetFirstSyncedObjectOfType<M>() where M : class => scene.LevelGo.FindFirstSyncedObjectOfType<M>();
        public IEnumerable<M> GetSyncedObjectOfTypeIterator<M>() where M : class => [];
        /// <summary>
        /// A copy only listens here: if it tries to send a command or to register an object, the
        /// test fails with this exception.
        /// </summary>
        public CommandBuilder BuildCommand(NetworkBehaviour target, int cmdId, bool timeNetworkDelay) => throw new NotSupportedException();
        public void AddSyncedObject(NetworkBehaviour? parent, NetworkBehaviour go) => throw new NotSupportedException();
    }
}
