using Game.Battle;
using Game.Client;
using Proto;
using Proto.Tutorial;
using static Game.App.GameTimeService;
using Tutorial = Proto.Tutorial.Tutorial;

namespace Game.Meta;

/// Lessons in a battle. What the fight itself needs is shown there, once it can be done: time nearly stands still meanwhile.
public sealed partial class TutorialRunner
{
    private enum BattleLesson { None, Move, Pick, Fling, Cast }

    private const float Calm = 0.12f, CalmsDown = 0.25f;      // of the normal speed; seconds
    private const float StrapLength = 200, Crowd = 170;       // world units; how near to each other foes are a crowd
    private const float Lit = 230;                            // logical units
    private const int Cells = 2;                              // so far the hand moves a hero, towards the middle

    private BattleLesson _lesson;
    private Vector2? _handFrom, _handTo;      // where the lesson began: what fights moves on
    private bool _wasMoment;

    private static readonly Dictionary<UIElementId, BattleLesson> _lessons = new()
    {
        [UIElementId.ElementLoadoutUsedHeroes] = BattleLesson.Move,
        [UIElementId.ElementLoadoutSpellList] = BattleLesson.Pick,
        [UIElementId.ElementLoadoutCard] = BattleLesson.Fling,
        [UIElementId.ElementLevelSpells] = BattleLesson.Cast,
    };

    private static ClientLevelScene? Battle => ClientLevelScene.FindCurrentClientScene();

    private static BattleLesson LessonOf(Tutorial tutorial) =>
        tutorial.Trigger?.SceneCase != Trigger.SceneOneofCase.LevelScene ? BattleLesson.None
        : tutorial.Steps.Select(step => _lessons.GetValueOrDefault(step.Hand?.Target?.Id ?? UIElementId.ElementInvalid)).FirstOrDefault(lesson => lesson != BattleLesson.None);

    private static bool IsInFight(BattleLesson lesson) => lesson is BattleLesson.Fling or BattleLesson.Cast;

    /// It can be done now, and was not done yet.
    private static bool IsMoment(BattleLesson lesson) => Battle is { LocalPlayer: { } player } scene && lesson switch
    {
        BattleLesson.Move => !TutorialHelper.IsRoomFought && scene.LevelUi?.PlacementLayout.IsDraggingHero == false,
        BattleLesson.Pick => scene.LevelUi?.BoostSelectUi?.IsSelecting == true,
        BattleLesson.Fling => TutorialHelper.IsRoomFought && !scene.SkeletalAnimations.IsShowing && scene.Slingshot is { EnableProgress: >= 1, CurrentState: not LevelSlingshot.State.AimingCharacter } && player.Slingshot.SlingshotIsReady(),
        BattleLesson.Cast => TutorialHelper.IsRoomFought && scene.LevelUi?.PlacementLayout.CanCastNow == true && FindCrowd(scene) is not null,
        _ => true,
    };

    private static bool IsMomentOf(Tutorial tutorial) => LessonOf(tutorial) is var lesson && (lesson == BattleLesson.None || IsMoment(lesson));

    /// A new room may have something to teach, and so may a slingshot or a spell that is ready.
    private void FollowBattle()
    {
        int room = TutorialHelper.RoomOnScreen;
        if (room != _lastRoom && room >= 0)
        {
            SetTutorialCheckPending();
            DialogueRunner.Instance?.SetDialogueCheckPending();
        }
        _lastRoom = room;
        bool isMoment = room >= 0 && (IsMoment(BattleLesson.Pick) || IsMoment(BattleLesson.Fling) || IsMoment(BattleLesson.Cast));
        if (isMoment && !_wasMoment) SetTutorialCheckPending();
        _wasMoment = isMoment;
        if (_isInBattle && TutorialInProgress && (room < 0 || !IsMoment(_lesson))) StopTutorial();
    }

    private void BeginLesson(Tutorial tutorial)
    {
        (_isInBattle, _lesson) = (tutorial.Trigger?.SceneCase == Trigger.SceneOneofCase.LevelScene, LessonOf(tutorial));
        if (IsInFight(_lesson)) Rozaru.GameTime.Get()?.SetTimeScale(Requester.TutorialMove, Calm, CalmsDown);
    }

    private void EndLesson()
    {
        if (IsInFight(_lesson)) Rozaru.GameTime.Get()?.CancelTimeScale(Requester.TutorialMove, CalmsDown);
        (_lesson, _handFrom, _handTo) = (BattleLesson.None, null, null);
    }

    /// False where spot and hand go to elements of the interface as usual.
    private bool ShowInBattle()
    {
        if (_lesson is BattleLesson.None or BattleLesson.Pick || TutorialUI.Instance is not { } ui || Battle is not { Camera: { } camera, LocalPlayer: { } player } scene) return false;
        var heroes = player.ControlledCharacters.Characters;
        switch (_lesson)
        {
            case BattleLesson.Fling when heroes.Count > 0:      // from a hero to behind the strap
                var strap = player.Slingshot.GetSlingshotWorldSpacePosition();
                _handFrom ??= ToScreen(heroes[0].Position);
                Light(ToScreen(strap));
                ui.HandAnim.Drag(_handFrom.Value, ToScreen(strap - new Vector2(0, StrapLength)), 0.2f, 0.9f, 0.3f);
                break;
            case BattleLesson.Cast:
                _handFrom ??= FindCrowd(scene) is { } crowd ? ToScreen(crowd) : null;
                if (_handFrom is not { } middle) return true;
                Light(middle);
                ui.HandAnim.Click(middle, 0.2f);
                break;
            case BattleLesson.Move when heroes.Count > 0:
                _handFrom ??= ToScreen(heroes[^1].Position);
                _handTo ??= ToScreen(heroes[^1].Position + LevelGo.FromGridSpaceTile(new Vector2(heroes[^1].Position.X > 0 ? -Cells : Cells, 0)));
                ui.HandAnim.Drag(_handFrom.Value, _handTo.Value, 0.6f, 0.7f, 0.3f);
                break;
        }
        return true;

        Vector2 ToScreen(Vector2 place) => (Vector2)camera.WorldToScreen(scene.Transform.PointToWorld(place));
        void Light(Vector2 place) => ui.MoveSpotTo(place, Vector2.One * Lit * Host.Current.Screen.Scale, SpotAlpha / 2, 1);
    }

    /// The foe that has the most others around it, if there are any.
    private static Vector2? FindCrowd(ClientLevelScene scene)
    {
        var foes = scene.Registry.AllCharacters.Where(other => !other.IsDead() && scene.GameMode.IsEnemyOfPlayer(scene.LocalPlayer!.Team, other.Team)).ToList();
        int Near(CharacterGo middle) => foes.Count(other => (other.Position - middle.Position).SqrLength < Crowd * Crowd);
        return foes.Count > 1 && foes.MaxBy(Near) is { } best && Near(best) > 1 ? best.Position : null;
    }
}
