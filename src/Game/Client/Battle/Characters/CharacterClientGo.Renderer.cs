/*
 * Creates the renderer and its offsets when the character is placed in the scene, and updates the
 * figure in LateUpdate once the scene is ready. A player's character also gets a flashing outline
 * while it is badly hurt.
 */
using Game.Client;
using Game.Ui;

namespace Game.Battle;

/// The figure of a character.
public sealed partial class CharacterClientGo
{
    /// <summary>
    /// The same red without opacity, so the flash changes only in strength and not in hue.
    /// </summary>
    private static readonly Color _alarm = Color.Red, _noAlarm = _alarm.WithAlpha(0);
    private const float AlarmBelow = 0.5f;          // share of the hit points
    private const float AlarmFrequency = 2;

    private bool _isAlarming;

    private protected override void PlaceSceneNode(Vector2 position)
    {
        _meshRoot ??= new SceneObject("MeshRoot", Transform);
        _charRender = CharacterRendererBase.New(this, _typeId, VisualVariant, Transform, _renderer, _shadowRenderer, _meshRoot, ClientLevelScene?.Effects);
        _charRender.Scale = SizeComponent.GetRenderedScale();
        // Updated at once, because the position below already uses the offset.
        Offsets = new CharacterRenderOffsets(this);
        Offsets.Update();
        Transform.LocalPosition = MathTools.ToVector3(position + _visualOffset) + Offsets.CharacterSpaceOffset;
    }

    protected override void LateUpdate()
    {
        if (_charRender is null || ClientLevelScene?.IsAsyncInitComplete() != SceneRoot.InitCompleteResult.Ready) return;
        // 40 of 100 hit points without armour raise the alarm; exactly half, or any armour left,
        // doesn't.
        if (_isPlayerControlled) ShowAlarm(Armor <= 0 && HealthNormalised < AlarmBelow && !IsDead());
        _charRender.Update();
    }

    private void ShowAlarm(bool show)
    {
        // Only a change reaches the renderer, so the flash isn't started anew in each frame.
        if (show == _isAlarming) return;
        _isAlarming = show;
        if (show) _charRender!.EnableOutlineFlash(_noAlarm, _alarm, AlarmFrequency);
        else _charRender!.DisableOutlineFlash();
    }
}
