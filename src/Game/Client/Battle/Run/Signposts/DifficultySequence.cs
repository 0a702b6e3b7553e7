/*
 * Plays one of five difficulty animations, chosen by the room, and takes it away at the first
 * signal after that. SetRoomIndex has to come before Play, because the index is read only as the
 * animation starts.
 */
using Game.Floor;
using static Game.Client.LevelSkeletalAnimations;

namespace Game.Client;

/// Says how hard the room is.
public sealed class DifficultySequence : CanvasSequence
{
    private const string Animation = "Difficulty", Id = "room_difficulty";
    private const int Hardest = 5;

    private int _currentRoomIndex;
    private AnimationParams? _difficultyAnimParams;

    public void SetRoomIndex(int index) => _currentRoomIndex = index;

    public override void Preload(LevelSkeletalAnimations animations)
    {
        base.Preload(animations);
        animations.PrepareSkeletalAnim(Animation, "UI/InGame/Challenge_Difficulty");
    }

    protected override void SetStateRunning(int sequence)
    {
        if (sequence > 0)
        {
            SetStateStopped();
            return;
        }
        // Built once and used again, as the text is the same for each room.
        _difficultyAnimParams ??= new AnimationParams
        {
            Offset = new Vector3(0, 200, 0),
            AttachedTexts =
            [
                new() { BoneId = "TextRoot", SlotId = "Text", LocalizedKey = LocalizationGlobals.General("raw:DIFFICULTY"), FontSizeMin = 30, FontSizeMax = 60,
                    RectSize = new Vector2(550, 160) },
            ],
        };
        // Rooms count from 0 and animations from 1: index 0 plays Difficulty1, index 4
        // Difficulty5, and index 7 is clamped to Difficulty5 too.
        _animations.DisplayLevelTriggerSkeletalAnim(Animation, Id, $"{Animation}{Math.Clamp(_currentRoomIndex + 1, 1, Hardest)}", _difficultyAnimParams);
    }

    protected override void SetStateStopped() => _animations.StopLevelTriggerSkeletalAnim(Id);
}
