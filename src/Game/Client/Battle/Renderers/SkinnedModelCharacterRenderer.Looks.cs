/*
 * Keeps the look of a loaded model in step with its character: frost and ghost fades, stride,
 * flash, outline, team and toon ramp. UpdateShaderVfx runs once per Update, when the model is
 * known to exist, and the helpers below it count on that. The toon ramp is static and shared by
 * all renderers, with one handle in use and one still loading. Each renderer keeps the texture it
 * last passed to its shader and so notices a change by itself.
 */
using Engine.Figures;
using Game.Battle;

namespace Game.Client;

/// What has come over a character, and how fast it moves.
public sealed partial class SkinnedModelCharacterRenderer
{
    private const float FadeSpeed = 5;              // a second
    private const string ToonRamps = "Assets/ColorRemaps/CharacterToonRamps/", ToonRampEnding = "psd";

    private static string _currentToonRampName = "";
    private static AssetHandle<Texture>? _characterToonRampHandle, _nextToonRampHandle;

    /// For all models. Without a name, the light of the room does without one.
    public static void SetDefaultCharacterToonRamp(string? rampAssetName)
    {
        rampAssetName ??= "";
        // The pending handle counts before the one in use, because it is the one that belongs to
        // the current name.
        if (rampAssetName == _currentToonRampName && (_nextToonRampHandle ?? _characterToonRampHandle)?.Result is not null) return;
        _currentToonRampName = rampAssetName;
        _nextToonRampHandle?.Release();
        // A name may come with or without its ending: "Cave" and "Cave.psd" both load "Cave.psd".
        string file = rampAssetName.EndsWith(ToonRampEnding, StringComparison.Ordinal) ? rampAssetName : rampAssetName + "." + ToonRampEnding;
        _nextToonRampHandle = rampAssetName.Length == 0 ? null : Engine.Assets.Load<Texture>(ToonRamps + file);
        // With no ramp asked for there is nothing to wait for, so the old one goes at once.
        if (_nextToonRampHandle is null) ChangeToonRamp();
    }

    /// The last one stays until the next is there.
    private static Texture? CurrentToonRamp()
    {
        if (_nextToonRampHandle is { Result: not null }) ChangeToonRamp();
        return _characterToonRampHandle?.Result;
    }

    private static void ChangeToonRamp()
    {
        // The pending handle moves over and its field is emptied, so that each handle has one
        // owner and is released once.
        _characterToonRampHandle?.Release();
        (_characterToonRampHandle, _nextToonRampHandle) = (_nextToonRampHandle, null);
    }

    private void UpdateShaderVfx()
    {
        SetScaffoldSway(_character.Position3D.Z < -0.1f, _characterModel!.AllMaterials());
        if (_renderFrozenOrChilled || _renderGhostly) FadeLook();
        SetAnimatorSpeed(_frozen ? 0 : 1);
        KeepPace();
        ShowFlash();
        ShowWhoStandsBehind();
        if (CurrentToonRamp() is var ramp && _toonRampTexture != ramp)
        {
            _toonRampTexture = ramp;
            _characterModel.SetShaderTexture(FigureShading.ToonRamp, _toonRampTexture);
        }
        ShowTeam();
    }

    private void FadeLook()
    {
        // The render flags outlast the states that set them: the shader variant must stay on until
        // the fade is back at 0, or the look would vanish in one frame. At 5 a second a full fade
        // takes 0.2 seconds.
        bool isAsked = _frozen || _chilled || _ghostly;
        _ghostlyFrozenFade = Maths.Clamp01(_ghostlyFrozenFade + (isAsked ? FadeSpeed : -FadeSpeed) * Clock.Delta);
        if (!isAsked && _ghostlyFrozenFade == 0) _renderFrozenOrChilled = _renderGhostly = false;

        _characterModel!.SetShaderKeyword(FigureShading.Frozen, _renderFrozenOrChilled);
        // Frost wins over ghostliness, so exactly one of the three keywords is on.
        _characterModel.SetShaderKeyword(FigureShading.Ghostly, _renderGhostly && !_renderFrozenOrChilled);
        _characterModel.SetShaderKeyword(FigureShading.Normal, !_renderFrozenOrChilled && !_renderGhostly);
        _characterModel.SetShaderFloat(FigureShading.FrozenFade, _ghostlyFrozenFade);
    }

    private void SetAnimatorSpeed(float speed)
    {
        foreach (var animator in _characterModel!.Animators) animator.Speed = speed;
    }

    /// Feet keep up with the ground, however slow the character has become.
    private void KeepPace()
    {
        // A pose without a stride gets 0, for its feet have no ground to keep up with.
        float speed = _characterModel!.GetStrideLength(_currentPose) > 0 ? _character.CalculateWalkSpeed() : 0;
        foreach (var animator in _characterModel.Animators) animator.Set("speed", speed);
    }

    private void ShowFlash()
    {
        _characterModel!.SetShaderColor(FigureShading.FlashColor, UpdateFlashColor());
        // Outlines too faint to see all become the same default colour, so changes among them cost
        // no shader call.
        var outline = _nextOutlineColor.A <= NoOutline ? default : _nextOutlineColor;
        if (outline == _currentOutlineColor) return;
        _characterModel.SetShaderColor(FigureShading.OutlineColor, outline);
        _currentOutlineColor = outline;
    }

    /// Buildings take no sides.
    private void ShowTeam()
    {
        if (_characterModel!.Figure is not { } figure) return;
        figure.Team = _character.ArcheType == Game.Battle.ArcheType.Building || _character.IsDead() ? Team.None
            : _character.UiOwnershipAttitude == CharacterGo.UiOwnerAttitude.Friendly ? Team.Ours : Team.Theirs;
    }
}
