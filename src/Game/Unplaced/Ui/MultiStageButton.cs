/*
 * A button that steps through an array of sprites and wraps at the end. Clicks go through Cycle,
 * while SetWithoutInvoke sets the stage from code without raising a click; both refresh the
 * picture through UpdateSprite.
 */
using Engine.Ui;

namespace Game.Ui;

/// Shows the next of several pictures with each click.
public class MultiStageButton : ScalingButton
{
    [Authored] private Image? _stageImage;
    [Authored] private Sprite[] _stageSprites = [];
    [Authored] private int _currentStageIndex;

    public int CurrentStageIndex => _currentStageIndex;

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        UpdateSprite();
    }

    public void UpdateSprite()
    {
        // An index outside the array, such as -1, gives a null sprite instead of an exception.
        if (_stageImage is { } image) image.Sprite = _stageSprites.ElementAtOrDefault(_currentStageIndex);
    }

    public void Cycle()
    {
        // With three sprites, index 2 goes to (2 + 1) % 3 = 0. An empty array gives -1, which also
        // avoids a modulo by zero.
        _currentStageIndex = _stageSprites.Length == 0 ? -1 : (_currentStageIndex + 1) % _stageSprites.Length;
        UpdateSprite();
    }

    public override void OnPointerClick(PointerEvent pointer)
    {
        if (!Interactable) return;
        // Cycles before the base handles the click, so listeners read the new stage from
        // CurrentStageIndex.
        Cycle();
        base.OnPointerClick(pointer);
    }

    public bool SetWithoutInvoke(int value)
    {
        // False means nothing changed: the value is out of range or already current.
        if (value < 0 || value >= _stageSprites.Length || value == _currentStageIndex) return false;
        _currentStageIndex = value;
        UpdateSprite();
        return true;
    }
}
