/*
 * Loads up to three banners from the UI config and plays them as the run reports its turns.
 * Preload must come first: before it, and for a sequence that isn't configured, the banner is null
 * and its trigger does nothing. Only the placement banner is signalled when its phase ends.
 */
using Game.Floor;
using Proto.Ui;
using Proto.Vantor;

namespace Game.Client;

/// Shows a run's banners at its turns: when heroes take their places, and when the dungeon is won or lost. Which ones is up to the game mode.
public sealed class SignpostingManager(LevelSkeletalAnimations? animations)
{
    private readonly LevelSkeletalAnimations? _animations = animations;
    private CanvasSequence? _placementPhase, _victory, _defeat;

    public void Preload(IngameUIConfig? config)
    {
        _placementPhase = PreloadSequence(config?.PlacementPhaseSequence);
        _victory = PreloadSequence(config?.VictorySequence);
        _defeat = PreloadSequence(config?.DefeatSequence);
    }

    public static bool IsSequenceValid(CanvasSequenceConfig? config) => config?.ObjectTemplate is { } template && !template.HasEmptyAddress();

    /// <summary>
    /// Null if the template has no address or there is no root to hang it on. Loading blocks, so
    /// the wait falls into Preload and not into a trigger.
    /// </summary>
    private CanvasSequence? PreloadSequence(CanvasSequenceConfig? config)
    {
        if (!IsSequenceValid(config) || _animations?.GetRoot() is not { } root) return null;
        var banner = AssetAddressTools.LoadAndInstantiateTemplateBlocking<CanvasSequence>(config!.ObjectTemplate, root);
        banner?.Preload(_animations);
        return banner;
    }

    /// <summary>
    /// The index goes in before Play, since a difficulty banner reads it as it starts. Other kinds
    /// of banner don't get it.
    /// </summary>
    public void TriggerPlacementPhaseStart(int roomIndex)
    {
        (_placementPhase as DifficultySequence)?.SetRoomIndex(roomIndex);
        _placementPhase?.Play();
    }

    public void TriggerPlacementPhaseEnd() => _placementPhase?.SignalNext();
    public void TriggerDungeonVictory() => _victory?.Play();
    public void TriggerDungeonDefeat() => _defeat?.Play();
    public void Tick() { }
}
