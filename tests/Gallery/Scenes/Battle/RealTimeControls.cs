/*
 * Runs a fight with three heroes and lays the real-time bar over it, then drags the archer's
 * portrait into the room to set off her ability. Open prepares the run, the watching client, the
 * room and the bar, and registers Drive for the layout phase. Drive hands the client's player to
 * the bar and updates it, while ToRoom turns screen points into places on the floor for aiming.
 */
using Battles;
using Engine;
using Engine.Figures;
using Engine.Ui;
using Game.Battle;
using Game.Client;
using Proto;
using static Battles.DungeonRun;

namespace Gallery;

/// The bar of a battle in real time: a hero's portrait is dragged into the room to aim its special ability.
public sealed class RealTimeControls : IGalleryScene
{
    private DungeonRun _run = null!;
    private ClientLevelScene _client = null!;
    private BottomLayoutDef _layout = null!;

    public void Open(Host host)
    {
        Assets.LoadNow<Template>("Assets/Startup/Pools").Result!.Instantiate();
        _run = new DungeonRun([CharacterTypeId.CorvanGenericPaladin, CharacterTypeId.PellixGenericWizard, CharacterTypeId.OswennaGenericArcher],
            [[Foe(CharacterTypeId.ShieldlessPig, 2, 7), Foe(CharacterTypeId.ShieldlessPig, 6, 7), Foe(CharacterTypeId.ShieldlessPig, 4, 8)]], host: host,
            heroLevel: 3);
        _client = _run.Watch();
        _run.Place();
        var room = new SceneObject("Room", _client.Transform).Transform;
        (room.LocalPosition, room.LocalRotation) = (new Vector3(450, 770, 0), Quaternion.AngleAxis(-90, Vector3.Right));
        room.Object.Add<RoomView>(view => view.Room = Assets.LoadNow<Room>("figures/rooms/courtyard").Result);
        BattleEye.Open(host, room);
        _run.Fight();

        _layout = Assets.LoadNow<Template>("Battle/Hud/BottomLayout").Result!.Instantiate<BottomLayoutDef>(Canvas.Create("Screen").Transform);
        _layout.SetCanvasInfo(ToRoom, null, _layout.Object.GetInParents<Canvas>()!);
        host.At(FramePhase.Layout, Drive);
    }

    /// <summary>
    /// Follows the ray from the screen to the plane Z = 0. From origin (0, 0, -1000) along (0, 0.6,
    /// 0.8) the quotient is -1250, which gives the point (0, 750). A perspective camera must be
    /// running, and its ray must not be parallel to that plane.
    /// </summary>
    private static Vector2 ToRoom(Vector2 screen)
    {
        var ray = Host.Current.Running<Camera>().First(camera => camera.IsPerspective).ScreenToRay(screen);
        return (Vector2)(ray.Origin - ray.Direction * (ray.Origin.Z / ray.Direction.Z));
    }

    private void Drive()
    {
        // The client may have no player yet, and then the bar is left alone until a later pass.
        if (_client.LocalPlayer is not { } player) return;
        _layout.AssignPlayer(player);
        // The client's archer is charged again on each pass, before UpdateUi, so the bar finds her
        // ability ready throughout the drag.
        foreach (var hero in player.ControlledCharacters)
            if (hero.TypeId == CharacterTypeId.OswennaGenericArcher) hero.GetSpecialCharger().SetCharge(1);
        _layout.UpdateUi(null, true, false);
        _layout.UpdateGameplayInteractions();
    }

    public void Visit(Visitor visitor)
    {
        visitor.Wait(60);
        visitor.Expect(_layout.LevelHeroPortraits.Count(portrait => portrait.Object.IsActive) == 3, "each hero has a portrait");

        // Index 2 is the archer because she comes third in the list given to the run. The same
        // index is used below for the run's hero and the client's character.
        var archer = _layout.LevelHeroPortraits[2];
        var (from, to) = (Visitor.MiddleOf(archer.Transform), new Vector2(380, 740));
        visitor.Press(from);
        // Moves in twenty steps from 0.05 to 1 of the way. The float divisor matters, as whole
        // numbers would give 0 until the last step.
        for (int i = 1; i <= 20; i++) visitor.MoveTo(Vector2.Lerp(from, to, i / 20f));
        visitor.Wait(20);
        // Drive charges the client's character, whereas this charges the hero in the run itself.
        // It must come before the release that uses the ability.
        _run.Heroes[2].GetSpecialCharger().SetCharge(1);
        visitor.Release(to);
        visitor.Until(() => _client.LocalPlayer!.ControlledCharacters.Characters[2].CurrentActSlotId == CharacterGo.ActSlotId.SpecialAbility,
            "the archer uses her special ability", 60);
    }
}
