/*
 * Runs a battle without any input and shows it through a watching client. Open brings up the
 * pools, builds the run from Heroes and Foes, lets a client watch it, places the heroes, adds the
 * room and the camera, and at last starts the fight. Subclasses swap the two casts by overriding
 * those properties and inherit both the setup and the checks of Visit.
 */
using Battles;
using Engine;
using Engine.Figures;
using Game.Client;
using Proto;
using static Battles.DungeonRun;
using Entry = Proto.EnemyLayout.Types.Entry;

namespace Gallery;

/// A room of a real run, fought by itself, as the player's client shows it.
public class LiveFight : IGalleryScene
{
    /// <summary>
    /// Open reads this once while building the run, so an override takes effect without any other
    /// change.
    /// </summary>
    private protected virtual CharacterTypeId[] Heroes =>
        [CharacterTypeId.CorvanGenericPaladin, CharacterTypeId.BrodmarGenericWarrior, CharacterTypeId.OswennaGenericArcher,
            CharacterTypeId.PellixGenericWizard];

    private protected virtual Entry[] Foes =>
        [Foe(CharacterTypeId.ShieldlessPig, 2, 7), Foe(CharacterTypeId.ShieldlessPig, 6, 7), Foe(CharacterTypeId.ShieldlessPig, 4, 8),
            Foe(CharacterTypeId.MagicWizardPig, 3, 10),
            Foe(CharacterTypeId.WoodenScaffoldHeight1, 4, 6), Foe(CharacterTypeId.WoodenScaffoldHeight2, 7, 6), Foe(CharacterTypeId.TntBox, 1, 6)];

    private DungeonRun _run = null!;
    private ClientLevelScene _client = null!;

    public void Open(Host host)
    {
        Assets.LoadNow<Template>("Assets/Startup/Pools").Result!.Instantiate();
        _run = new DungeonRun(Heroes, [Foes], host: host, heroLevel: 3);
        _client = _run.Watch();
        _run.Place();

        // The room hangs under the client's transform, so it shares the space of the characters
        // shown there. The quarter turn lays its floor in the XY plane.
        var room = new SceneObject("Room", _client.Transform).Transform;
        (room.LocalPosition, room.LocalRotation) = (new Vector3(450, 770, 0), Quaternion.AngleAxis(-90, Vector3.Right));
        room.Object.Add<RoomView>(view => view.Room = Assets.LoadNow<Room>("figures/rooms/courtyard").Result);
        BattleEye.Open(host, room);
        _run.Fight();
    }

    public void Visit(Visitor visitor)
    {
        var field = new Rect(100, 400, 560, 600);
        visitor.Wait(30);
        var picture = visitor.Look();
        // Six waits separate the two pictures, so a fight that stands still shows up as too small
        // a difference.
        visitor.Wait(6);
        visitor.Expect(picture.Difference(visitor.Look(), field) > 0.02f, "the figures move");
        // The faults go into the message as well, so that a failed check tells what went wrong.
        visitor.Expect(_run.Faults.Length == 0, "nothing goes wrong: " + _run.Faults);
    }
}

/// The same where nearly everybody shoots, and the big ones say where they will strike.
public sealed class LiveShots : LiveFight
{
    private protected override CharacterTypeId[] Heroes =>
        [CharacterTypeId.VessaraGenericSniper, CharacterTypeId.CorvanGenericRanged, CharacterTypeId.OswennaGenericArcher, CharacterTypeId.TheVeskins];

    /// <summary>
    /// The brute is given level 6 explicitly, while the others leave the level at its default.
    /// </summary>
    private protected override Entry[] Foes =>
        [Foe(CharacterTypeId.LargeBrutePig, 4, 6, level: 6), Foe(CharacterTypeId.ArcherPig, 1, 9), Foe(CharacterTypeId.ArcherPig, 7, 9),
            Foe(CharacterTypeId.MagicWizardPigPusher, 2, 10), Foe(CharacterTypeId.ArcherPigLieutenant, 6, 10)];
}
