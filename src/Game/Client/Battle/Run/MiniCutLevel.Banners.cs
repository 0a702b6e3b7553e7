/*
 * Plays the banner of a cut: Show turns the command into parameters for the level's skeletal
 * animations, with null names as empty strings and null lists as empty lists.
 */
using Game.Client;
using Game.Floor;

namespace Game.Battle.MiniCuts;

/// The banners of cuts.
public sealed partial class MiniCutLevel
{
    partial void Show(SkeletalAnimCmdDef command)
    {
        // Without a client scene and its animations the command is dropped whole: no sound is
        // asked for, and OnAnimationEndFn isn't passed on to anyone.
        if ((_levelGo.LevelScene as ClientLevelScene)?.SkeletalAnimations is not { } animations) return;
        GlobalAudioHandler.Instance?.HandleTitleAudio(command.AudioStinger ?? "");
        // UpdateFunc and OnAnimationEndFn go along as they are and aren't called here, so what
        // they do happens while the banner plays, not within Show.
        animations.DisplayLevelTriggerSkeletalAnim(command.SkeletonName ?? "", "", command.AnimPrefix ?? "", new LevelSkeletalAnimations.AnimationParams
        {
            DisplayDuration = command.Duration, UpdateFunc = command.UpdateFunc, OnAnimationEndFn = command.OnAnimationEndFn, Offset = command.Offset,
            AttachedEffects =
            [
                .. (command.AttachedEffects ?? []).Select(static effect => new LevelSkeletalAnimations.AttachedEffectParams
                {
                    BoneId = effect.AttachBoneId ?? "", EffectId = effect.VfxId ?? "",
                }),
            ],
            AttachedTexts =
            [
                .. (command.AttachedTexts ?? []).Select(static text => new LevelSkeletalAnimations.AttachedTextParams
                {
                    BoneId = text.BoneId ?? "", SlotId = text.SlotId ?? "", LocalizedKey = text.LocalizedKey, FontSizeMin = text.FontSizeMin,
                    FontSizeMax = text.FontSizeMax,
                    FontColor = text.FontColor, RectSize = text.RectSize,
                }),
            ],
        });
    }
}
