using Game.Battle;
using Game.Client;
using Game.Floor;
using Proto;
using static Game.Floor.GameTimeService;
using Tutorial = Proto.Tutorial.Tutorial;
using Trigger = Proto.Trigger;

namespace Game.Meta;

/// Lessons in a battle. What the fight itself needs is shown there, once it can be done: the fight waits until it was.
public sealed partial class TutorialRunner
{
    private const float CalmsDown = 0.25f;                    // seconds
    private const float StrapLength = 220, Crowd = 170;       // world units; how near to each other foes are a crowd
    private const float Lit = 230, Rim = 18;                  // logical units
    private const int Cells = 2;                              // so far the hand moves a hero, towards the middle
    private const int CrowdedRooms = 3;                       // as long a spell waits for a crowd; then one foe will do

    private bool _isLessonDone, _holdsTime;
    private int _lastMoments;      // a bit for each lesson

    private static readonly BattleLesson[] _allLessons = Enum.GetValues<BattleLesson>();
    private static readonly Dictionary<UIElementId, BattleLesson> _lessons = new()
    {
        [UIElementId.ElementLoadoutUsedHeroes] = BattleLesson.Move,
        [UIElementId.ElementLoadoutSpellList] = BattleLesson.Pick,
        [UIElementId.ElementLoadoutCard] = BattleLesson.Fling,
        [UIElementId.ElementLevelSpells] = BattleLesson.Cast,
    };

    private static ClientLevelScene? Battle => ClientLevelScene.FindCurrentClientScene();

    /// Whoever lets the game place and pick in this battle isn't taught how: it would flash up for the second before the game does it.
    private static bool HasHelp(ClientLevelScene scene) => scene.LocalPlayer?.Autoplay?.Active == true || scene.AutomodeDuration > 0;

    /// Who was let go short of the slingshot. As long as time stands still he hangs in the air, and can't be lifted again.
    private static bool IsSomebodyLanding
    {
        get
        {
            if (IsHeroHeld || Battle?.LocalPlayer is not { } player) return false;
            foreach (var hero in player.ControlledCharacters)
                if (hero.CurrentActSlotId == CharacterGo.ActSlotId.PickUp) return true;
            return false;
        }
    }

    private static bool IsHeroHeld => Battle?.LocalPlayer?.Pickups.IsPickingUpHero == true;

    private static BattleLesson LessonOf(Tutorial tutorial) =>
        tutorial.Trigger?.SceneCase != Trigger.SceneOneofCase.LevelScene ? BattleLesson.None
        : tutorial.Steps.Select(step => _lessons.GetValueOrDefault(step.Hand?.Target?.Id ?? UIElementId.ElementInvalid))
            .FirstOrDefault(lesson => lesson != BattleLesson.None);

    private static bool IsInFight(BattleLesson lesson) => lesson is BattleLesson.Fling or BattleLesson.Cast;

    /// It can be done now.
    private static bool IsMoment(BattleLesson lesson) =>
        lesson == BattleLesson.None
            || Battle is { LocalPlayer: { IsLeaving: false } player, LevelUi.PlacementLayout: { } layout } scene && Rozaru.Modals.Get()?.IsModalOpen() != true
                && lesson switch
    {
        BattleLesson.Move => !HasHelp(scene) && !TutorialHelper.IsRoomFought && scene.LevelUi.BoostSelectUi?.IsSelecting != true,
        BattleLesson.Pick => !HasHelp(scene) && scene.LevelUi.BoostSelectUi?.HasComeToRest == true,
        BattleLesson.Fling =>
            TutorialHelper.IsRoomFought && !scene.SkeletalAnimations.IsShowing && scene.Slingshot is { EnableProgress: >= 1 }
                && player.Slingshot.SlingshotIsReady() && FindShot(player) is not null,
        BattleLesson.Cast =>
            TutorialHelper.IsRoomFought && layout.AreCardsLit && layout.FindCardAgainstFoes() >= 0 && FindCrowd(scene, inMelee: true) is not null
                && player.ControlledCharacters.Characters.All(hero => hero.CurrentActSlotId != CharacterGo.ActSlotId.Slingshot),
        _ => true,
    };

    /// What was not done in its room is shown in a later one of the same dungeon.
    private static bool IsDue(Tutorial tutorial)
    {
        var lesson = LessonOf(tutorial);
        if (lesson == BattleLesson.None || TutorialHelper.RoomOnScreen <= tutorial.Trigger.LevelScene.RoomIndex)
            return TutorialHelper.IsTriggerTrue(tutorial.Trigger) && IsMoment(lesson) && !IsChestMissing(tutorial.Trigger);
        var later = tutorial.Trigger.Clone();
        later.LevelScene.RoomIndex = TutorialHelper.RoomOnScreen;
        return TutorialHelper.IsTriggerTrue(later) && IsMoment(lesson);
    }

    /// Cards may come without one.
    private static bool IsChestMissing(Trigger? trigger) =>
        trigger?.ModalOpen?.Modal == ModalOpen.Types.Modal.ChestOpen && Rozaru.Modals.Get()?.GetTopModal(true) is OpenChestModal { HasChest: false };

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
        int moments = 0;
        if (room >= 0)
            foreach (var lesson in _allLessons)
                if (IsMoment(lesson)) moments |= 1 << (int)lesson;
        if ((moments & ~_lastMoments) != 0) SetTutorialCheckPending();
        _lastMoments = moments;
        if (_isInBattle && TutorialInProgress && !_isLessonDone && (room < 0 || !IsMoment(BattleLessons.Shown))) StopTutorial();
        HoldTime(IsInFight(BattleLessons.Shown) && !IsSomebodyLanding);
    }

    private void HoldTime(bool holds)
    {
        if (holds == _holdsTime) return;
        _holdsTime = holds;
        if (holds) Rozaru.GameTime.Get()?.SetTimeScale(Requester.TutorialMove, 0, CalmsDown);
        else Rozaru.GameTime.Get()?.CancelTimeScale(Requester.TutorialMove, CalmsDown);
    }

    /// The deed ends the lesson about it, and who does it alone needs none.
    private void OnDone(BattleLesson deed)
    {
        if (deed == BattleLessons.Shown) _isLessonDone = true;
        else if (Battle?.LocalPlayer?.Autoplay?.Active != true && _tutorials?.FirstOrDefault(tutorial => LessonOf(tutorial) == deed) is { } known)
            SetTutorialAsCompleted(known.Id);
    }

    private void BeginLesson(Tutorial tutorial)
    {
        (_isInBattle, BattleLessons.Shown, _isLessonDone) = (tutorial.Trigger?.SceneCase == Trigger.SceneOneofCase.LevelScene, LessonOf(tutorial), false);
        HoldTime(IsInFight(BattleLessons.Shown));
    }

    private void EndLesson()
    {
        BattleLessons.Shown = BattleLesson.None;
        HoldTime(false);
    }

    /// False where spot and hand go to elements of the interface as usual.
    private bool ShowInBattle()
    {
        if (BattleLessons.Shown == BattleLesson.None || TutorialUI.Instance is not { } ui
            || Battle is not { Camera: { } camera, LocalPlayer: { } player, LevelUi.PlacementLayout: { } layout } scene)
            return false;
        if (IsHeroHeld)      // nothing lies over what the player aims at
        {
            ui.HandAnim.ClearAnim();
            ui.FadeOutSpot();
            return true;
        }
        switch (BattleLessons.Shown)
        {
            case BattleLesson.Fling when FindShot(player) is { } hero:      // from a hero to behind the strap, away from the crowd
                var strap = player.Slingshot.GetSlingshotWorldSpacePosition();
                var way = (FindCrowd(scene) ?? strap + Vector2.Up) - strap;
                Light(ToScreen(strap));
                ui.HandAnim.Drag(ToScreen(hero.Position), ToScreen(strap - way.Normalized * StrapLength), 0.2f, 0.9f, 0.3f);
                break;
            case BattleLesson.Cast when FindCrowd(scene, inMelee: true) is { } crowd:
                var target = layout.CanCastAgainstFoes ? ToScreen(crowd) : layout.PlaceOfCard(layout.FindCardAgainstFoes());
                Light(target);
                ui.HandAnim.Click(target, 0.2f);
                break;
            case BattleLesson.Pick when scene.LevelUi.BoostSelectUi is { Transform: UiRect cards }:
                var all = cards.GetWorldAABox();      // a hand would cover words
                ui.HandAnim.ClearAnim();
                ui.MoveSpotTo(all.Center, all.Size + Vector2.One * Rim * Host.Current.Screen.Scale, SpotAlpha, 1);
                break;
            case BattleLesson.Move when player.ControlledCharacters.Characters is [.., var last]:
                float middle = (player.PlacementRpg?.GetCurrentRoomLayout()?.GridSpaceWidth ?? 0) / 2f;
                var aside = LevelGo.FromGridSpaceTile(new Vector2(last.GridSpacePosition.X < middle ? Cells : -Cells, 0));
                ui.HandAnim.Drag(ToScreen(last.Position), ToScreen(last.Position + aside), 0.6f, 0.7f, 0.3f);
                break;
        }
        return true;

        Vector2 ToScreen(Vector2 place) => (Vector2)camera.WorldToScreen(scene.Transform.PointToWorld(place));
        void Light(Vector2 place) => ui.MoveSpotTo(place, Vector2.One * Lit * Host.Current.Screen.Scale, SpotAlpha / 2, 1);
    }

    // Both are asked for in every frame of a fight, so they make no lists.

    /// Who is nearest to the strap.
    private static CharacterGo? FindShot(PlayerGo player)
    {
        var (strap, heroes) = (player.Slingshot.GetSlingshotWorldSpacePosition(), player.ControlledCharacters.Characters);
        CharacterGo? nearest = null;
        for (int i = 0; i < heroes.Count; i++)
            if (heroes[i].Def.Slingshot is not null && player.CanPickUpHero(heroes[i], false)
                && (nearest is null || DistanceTo(heroes[i]) < DistanceTo(nearest)))
                nearest = heroes[i];
        return nearest;

        float DistanceTo(CharacterGo hero) => (hero.Position - strap).SqrLength;
    }

    /// The foe that has the most others around it. Only in a melee do they stay until a spell comes down.
    private static Vector2? FindCrowd(ClientLevelScene scene, bool inMelee = false)
    {
        var (all, most, crowd) = (scene.Registry.AllCharacters, inMelee && TutorialHelper.RoomOnScreen >= CrowdedRooms ? 0 : 1, (Vector2?)null);
        foreach (var middle in all)
        {
            if (!IsFoe(middle) || inMelee && !HasHeroAt(middle.Position)) continue;
            int near = 0;      // itself, too
            foreach (var other in all)
                if ((other.Position - middle.Position).SqrLength < Crowd * Crowd && IsFoe(other)) near++;
            if (near > most) (most, crowd) = (near, middle.Position + new Vector2(ElbowRoom.WayOf(middle), 0));
        }
        return crowd;

        bool HasHeroAt(Vector2 place)
        {
            var heroes = scene.LocalPlayer!.ControlledCharacters.Characters;
            for (int i = 0; i < heroes.Count; i++)
                if ((heroes[i].Position - place).SqrLength < Crowd * Crowd) return true;
            return false;
        }

        bool IsFoe(CharacterGo other) =>
            !other.IsDead() && !(inMelee && other.IsMoving()) && scene.GameMode.IsEnemyOfPlayer(scene.LocalPlayer!.Team, other.Team);
    }
}
