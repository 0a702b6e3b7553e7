/*
 * Runs MiniCutPlayer tick by tick against a fake level and fake actors. The player acts on them
 * through IMiniCutLevel and IMiniCutActor; an Actor notes emotes, effects and visibility in Seen,
 * and the Level keeps the last combat switch. Nothing moves by itself, so a test plays the world
 * between ticks by setting IsMoving or Position. The tests cover a server, which leads the cut,
 * and a client, which follows it.
 */
using Engine;
using Game.Battle;
using Game.Battle.MiniCuts;
using static Game.Battle.CombatMaths;

public class MiniCutTests
{
    private const TeamId Ours = TeamId.AllPlayerA;

    private sealed class Actor(string name, TeamId team) : IMiniCutActor
    {
        public readonly List<string> Seen = [];
        public string Name => name;
        public TeamId Team => team;
        public bool IsActiveAndNotDead { get; set; } = true;
        public bool IsRunningSpecialAbility { get; set; }
        public bool IsInMiniCut { get; private set; }
        public bool IsMoving { get; set; }
        public Vector2 Position { get; set; }
        public AnimationId? RequestedPose => null;
        public void GrabForMinicut(string minicutId) => IsInMiniCut = true;
        public void ReleaseFromMinicut(string minicutId) => IsInMiniCut = false;
        /// <summary>
        /// The invariant culture keeps the decimal point, so the expected texts hold on a machine
        /// with any language.
        /// </summary>
        public void StartEmote(MiniCutEmote emote, string reason) =>
            Seen.Add(FormattableString.Invariant($"{emote.Animation} after {emote.InitialDelay:0.##}"));
        public Vector2? PositionInSquad(float distance) => new(0, 500);
        /// <summary>
        /// Only marks the actor as walking. It stays so until a test clears IsMoving.
        /// </summary>
        public bool WalkTo(Vector2 target, string reason) => IsMoving = true;
        public void PlayEffect(VfxSetupDef effect) => Seen.Add("+" + effect.Vfx);
        public void StopEffect(VfxSetupDef effect) => Seen.Add("-" + effect.Vfx);
        public void SetVisible(bool visible) => Seen.Add(visible ? "shown" : "hidden");
        public void SetUiVisible(bool visible) { }
    }

    private sealed class Level(bool isServer, params Actor[] actors) : IMiniCutLevel
    {
        /// <summary>
        /// Stays null until the player switches combat, which tells an untouched level from one
        /// where combat was turned on again.
        /// </summary>
        public bool? Combat;
        public bool IsServer => isServer;
        public float FixedStep => 0.1f;
        public IEnumerable<IMiniCutActor> Characters => actors;
        public IEnumerable<IMiniCutActor> Heroes => actors.Where(actor => IsTeamInMask(actor.Team, TeamId.AllHeroes));
        public Vector2Int? RoomSize => null;
        public TeamId LocalTeam => TeamId.HeroesA;
        public void EnableCombat(bool enabled) => Combat = enabled;
        public void ShowSkeletalAnimation(SkeletalAnimCmdDef command) { }
    }

    private static MiniCutDef Cut(params CommandContainerDef[] commands) => new() { Id = "Victory", Commands = commands };

    /// <summary>
    /// The delay grows by one step per character: 0.1 for the first, 0.1 + 0.15 = 0.25 for the
    /// second.
    /// </summary>
    private static CommandContainerDef Cheer => new() { CharacterAnimation = new() { AnimationId = "Victory", InitialDelay = 0.1f, InitialDelayStep = 0.15f } };
    private static CommandContainerDef Walk => new() { CharacterMovement = new() };
    private static CommandContainerDef Confetti => new() { StartCharacterVfx = new() { Vfx = new("confetti") } };

    [Fact]
    public void Characters_walk_to_their_places_and_cheer_one_after_the_other()
    {
        var (a, b, busy, foe) = (new Actor("a", TeamId.HeroesA), new Actor("b", TeamId.HeroesA),
            new Actor("c", TeamId.HeroesA) { IsRunningSpecialAbility = true }, new Actor("foe", TeamId.Enemies));
        var level = new Level(isServer: true, a, b, busy, foe);
        EventCmdDef? told = null;
        var cut = Cut(Walk, Cheer, new() { CustomEvent = new() { EventName = "EndLevel" } });
        cut.Combat = MiniCutDef.CombatToggle.Disabled;
        var player = new MiniCutPlayer(level, cut, Ours, heard => told = heard);
        player.Tick();
        // After one tick the walk still holds the cut up. The actor with a running special ability
        // is not grabbed.
        Assert.Equal((false, true, false, true), (level.Combat, a.IsInMiniCut, busy.IsInMiniCut, player.IsPlaying));

        (a.IsMoving, b.Position) = (false, new Vector2(0, 490));
        // By now a has stopped far from its place at (0, 500), while b is only 10 short of it with
        // IsMoving not cleared by the test. Both count as done walking, so the rest of the cut
        // runs in this one tick.
        player.Tick();
        Assert.Equal(["Stand after 0", "Victory after 0.1"], a.Seen.Order());
        Assert.Equal(["Stand after 0", "Victory after 0.25"], b.Seen.Order());
        Assert.Empty(foe.Seen);
        Assert.Equal(("EndLevel", false), (told!.EventName, player.IsPlaying));

        player.Stop(spoolRemaining: false);
        // Stop gives back what the cut took: combat is on again and the actor is released.
        Assert.Equal((true, false), (level.Combat, a.IsInMiniCut));
    }

    [Fact]
    public void A_client_waits_until_the_server_is_past_a_movement()
    {
        var hero = new Actor("a", TeamId.HeroesA);
        var player = new MiniCutPlayer(new Level(isServer: false, hero), Cut(Confetti, Walk, new() { SetVisible = new() { Show = false } }), Ours, _ => { });
        player.Tick();
        Assert.Equal(["+confetti"], hero.Seen);

        var writer = new TypedBinaryWriter();
        // Counted from zero, 2 is the command after the walk. The client's own hero need not have
        // arrived; the server's word is enough to go on.
        writer.WriteInt(2);
        player.UnpackUpdate(new TypedBinaryReader(writer.ArraySegment));
        player.Tick();
        player.Stop(spoolRemaining: true);
        // A second Stop must add nothing: the effect is ended once and the hero is hidden once.
        player.Stop(spoolRemaining: true);
        Assert.Equal(["+confetti", "hidden", "-confetti"], hero.Seen);
    }

    [Fact]
    public void A_cut_with_an_empty_container_takes_nothing_over()
    {
        var level = new Level(isServer: true, new Actor("a", TeamId.HeroesA));
        var cut = Cut(Cheer, new());
        cut.CharacterAi = MiniCutDef.AiToggle.Disabled;
        // The constructor must refuse the empty container before it touches the level, so combat
        // is still null and the actor is still free.
        Assert.Throws<NotImplementedException>(() => new MiniCutPlayer(level, cut, Ours, _ => { }));
        Assert.Equal((null, false), (level.Combat, level.Characters.Single().IsInMiniCut));
    }
}
