using Engine.Ui;
using Game.Battle;
using Game.Floor;
using Game.Ui;

namespace Game.Client;

/// A hero who is down, until it isn't: its colours return with the time that it still needs, or a heart says that it waits for one to break. A tap tells.
public sealed class FallenHeroUi : LevelUiBase
{
    [Authored] private Image _greyPicture = null!, _picture = null!, _ring = null!;
    [Authored] private Label _secondsLeft = null!;
    [Authored] private SceneObject _seconds = null!, _heart = null!;
    [Authored] private ScalingButton _button = null!;

    private CharacterGo? _hero;

    public void Setup(CharacterGo hero)
    {
        _hero = hero;
        _greyPicture.Sprite = _picture.Sprite = NewCharacterAssets.Instance?.GetCharacterPortrait(hero.TypeId, hero.VisualVariant, false);
        _button.OnClick.AddListener(() => PlacementRpgLayout.ShowToast(Explain()));
    }

    private GameModePlacementRpg? Run => _hero?.LevelScene.GameMode as GameModePlacementRpg;
    private int SecondsLeft => Maths.CeilToInt(Run?.Resurrections.GetSecondsLeft(_hero!.SyncedObjectId) ?? 0);

    private LocalizedKey Explain() => SecondsLeft is > 0 and var seconds ? LocalizationEntries.UI_FALLEN_RETURNS.CopyWithArguments(seconds)
        : Run?.CanLoseARoom == true ? LocalizationEntries.UI_FALLEN_WAITS : LocalizationEntries.UI_FALLEN_STAYS;

    protected override void Update()
    {
        if (_hero is not { } hero || Run is not { } run || !hero.Exists() || !hero.IsDead() || run.CurrentState == IPlacementStateHandler.State.RoomFailed)
        {
            Object.Destroy();
            return;
        }
        _picture.Fill = _ring.Fill = run.Resurrections.GetResurrectProgress(hero.SyncedObjectId);
        int seconds = SecondsLeft;
        _seconds.ActiveSelf = seconds > 0;
        if (seconds > 0) _secondsLeft.SetNumber(seconds);
        _heart.ActiveSelf = seconds == 0 && run.CanLoseARoom;
    }
}
