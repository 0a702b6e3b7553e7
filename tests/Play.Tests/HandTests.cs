/*
 * Moves a simulated finger over a running battle and checks placing, flinging and casting on the
 * client and on the server's scene in the same process. The constructor brings the game to the
 * placement of the first room, where each test begins. Slide feeds the touches and Carry aims them
 * at the first hero; both can leave the finger down so that a test can look at the aiming before
 * it lets go.
 */
using Engine;
using Game.Battle;
using Game.Client;
using Game.Floor;
using State = Game.Battle.IPlacementStateHandler.State;

namespace Play.Tests;

/// A finger on the room: heroes are placed, lifted, pulled back and flung.
public sealed class HandTests : IDisposable
{
    private readonly SpoiltBackend _backend = new();
    private readonly PlayerOfTheGame _player;

    public HandTests()
    {
        _player = new PlayerOfTheGame(_backend.Address);
        _player.ReachMenu();
        _player.EnterNextDungeon();
        _player.SkipStory(() => Battle is not null);
        // Run throws without a battle scene, so loading is tested first. The "or" belongs to the
        // pattern: either state will do, but both other conditions must hold.
        _player.Until(() => Battle?.AsyncLoadingDone == true && Run.CurrentState is State.TeamSelection or State.Placement && !Shell.Instance!.IsLoadingScene(),
            "The first room");
        if (Run.CurrentState == State.TeamSelection) _player.Press("Start");
        _player.Until(() => Run.CurrentState == State.Placement, "The placement");
        _player.Wait(1);
    }

    public void Dispose()
    {
        // The player goes first, while the backend he talks to still exists.
        _player.Dispose();
        _backend.Dispose();
    }

    private static ClientLevelScene? Battle => ClientLevelScene.FindCurrentClientScene();
    private static GameModePlacementRpg Run => (GameModePlacementRpg)Battle!.GameMode;
    private static CharacterGo Hero => Battle!.LocalPlayer!.ControlledCharacters.Characters[0];
    /// <summary>
    /// Client and server hold separate objects for a hero, and SyncedObjectId links them.
    /// </summary>
    private static CharacterGo OnServer(CharacterGo hero) =>
        ServerLevelScene.Instance!.Registry.AllCharacters.Find(other => other.SyncedObjectId == hero.SyncedObjectId)!;

    private static Vector2 ScreenOf(Vector2 place) => (Vector2)Battle!.Camera!.WorldToScreen(Battle.Transform.PointToWorld(place));
    /// <summary>
    /// Half a tile is added to get from the corner to the middle: tile (1, 1) becomes (1.5, 1.5) in
    /// grid space.
    /// </summary>
    private static Vector2 MiddleOf(int x, int y) => LevelGo.FromGridSpaceTile(new Vector2(x + 0.5f, y + 0.5f));

    /// Presses the hero, carries it to a place of the room (the hero hangs above the finger) and lets it go.
    private void Carry(Vector2 to, bool letsGo = true) => Slide(ScreenOf(Hero.Position), ScreenOf(to), letsGo);

    private void Slide(Vector2 from, Vector2 end, bool letsGo = true)
    {
        // Sends 21 touches from start to end, about a third of a second in all, so the game sees a
        // drag and not a jump. The finger is lifted only if letsGo is set.
        for (int i = 0; i <= 20; i++)
        {
            _player.Host.Input.Touch(0, Vector2.Lerp(from, end, i / 20f), isDown: true);
            _player.Wait(0.016f);
        }
        if (!letsGo) return;
        _player.Host.Input.Touch(0, end, isDown: false);
        _player.Wait(0.5f);
    }

    [Fact]
    public void Heroes_are_placed_where_the_finger_leaves_them_and_never_outside()
    {
        // The hero hangs above the finger by this offset, so the finger must aim that much off the
        // tile for the hero to land in its middle.
        Carry(MiddleOf(1, 1) - Pickups.PICK_UP_OFFSET);
        Assert.Equal(MiddleOf(1, 1), Hero.Position);
        Assert.Equal(MiddleOf(1, 1), OnServer(Hero).Position);

        Carry(MiddleOf(4, 9));      // among the foes
        // The hero was carried beyond the zone. The server must keep him in its rows, the last of
        // which is Y + Height - 1, and the client must show the same place.
        var zone = Run.Dungeon.RoomLayout.HeroZone;
        Assert.InRange(OnServer(Hero).GridSpacePosition.Y, zone.Y, zone.Y + zone.Height - 1);
        Assert.Equal(OnServer(Hero).Position, Hero.Position);
    }

    [Fact]
    public void A_hero_that_is_pulled_back_flies_where_it_was_aimed_and_time_waits_meanwhile()
    {
        if (Run.CurrentState == State.Placement) _player.Press("Start");
        _player.Until(() => Run.CurrentState == State.Battle && Battle!.Slingshot?.EnableProgress >= 1, "The slingshot");

        var slingshot = Battle!.LocalPlayer!.Slingshot.GetSlingshotWorldSpacePosition();
        // Pulls 60 to the left and 200 down and holds. The flight goes the opposite way, which is
        // why the landing is expected to the right and more than 200 above.
        Carry(slingshot + new Vector2(-60, -200), letsGo: false);
        _player.Until(() => Clock.Scale == Slingshot.AIM_GAME_SPEED, "The slow motion", 2);
        Assert.Equal(LevelSlingshot.State.AimingCharacter, Battle.Slingshot!.CurrentState);

        // Lifts the finger where it already is, so the aim does not change on release.
        _player.Host.Input.Touch(0, _player.Host.Input.MousePosition, isDown: false);
        _player.Until(() => Hero.CurrentActSlotId == CharacterGo.ActSlotId.Slingshot, "The flight", 2);
        _player.Until(() => Hero.CurrentActSlotId != CharacterGo.ActSlotId.Slingshot, "The landing", 5);
        Assert.True(Hero.Position.Y > slingshot.Y + 200 && Hero.Position.X > slingshot.X, $"It landed at {Hero.Position}.");
        Assert.False(Battle.LocalPlayer.Slingshot.SlingshotIsReady());
    }

    [Fact]
    public void A_spell_is_cast_where_it_is_dragged_and_can_be_taken_back()
    {
        if (Run.CurrentState == State.Placement) _player.Press("Start");
        _player.Until(() => Run.CurrentState == State.Battle && Battle!.LocalPlayer!.PlayerSpells.Spells[0].CanAfford, "The spell");
        _player.Wait(1.2f);      // the cards come up under a finger that may still tap
        var (spell, card) = (Battle!.LocalPlayer!.PlayerSpells.Spells[0], Battle.LevelUi!.PlacementLayout.PlaceOfCard(0));

        // A drag of 40 is too short to leave the card's place, so letting go must neither spend
        // nor cast the spell.
        Slide(card, card + new Vector2(0, 40));
        Assert.True(spell.CanAfford && spell.CurrentState == PlayerSpells.PlayerSpellState.State.Ready, "It lies in its place again.");

        // Team values are bit masks; any bit shared with AllEnemies makes the character a foe.
        var foe = ServerLevelScene.Instance!.Registry.AllCharacters.First(character => (character.Team & CombatMaths.TeamId.AllEnemies) != 0);
        Slide(card, ScreenOf(foe.Position), letsGo: false);
        Assert.Contains(_player.Host.Scenes.FindAll<RootVfx>(), effect => effect.Object.Name == "SpellAim" && effect.IsPlaying());
        _player.Host.Input.Touch(0, ScreenOf(foe.Position), isDown: false);
        // The damage is read on the server's foe and the spent card on the client's spell, so both
        // sides must have taken part in the cast.
        _player.Until(() => foe.HealthMissing > 0 && spell.CurrentState == PlayerSpells.PlayerSpellState.State.OutOfStock, "The fire", 3);
    }
}
