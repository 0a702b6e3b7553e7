/*
 * Reads banner messages on the client and turns them into skeletal animations with words attached
 * to their bones. StartBanner opens a banner and picks sound and words by prefix; UpdateBanner
 * changes one by its id and always uses the wave's words. Both read straight from the buffer, so
 * the order of the reads is the message format and has to match the writer. ReadSlots, Text and
 * Texts build the pieces for both.
 */
using Game.Client;
using Game.Floor;

namespace Game.Battle;

/// Banners with moving letters that level scripts ask for.
public sealed partial class LevelGo
{
    private const int SmallestBannerText = 30, LargestBannerText = 100;

    private void StartBanner(TypedBinaryReader buffer)
    {
        AssertIsClient();
        string asset = buffer.ReadString(), id = buffer.ReadString(), prefix = buffer.ReadString();
        // Initializers run in the order written, so the duration is read before the slots.
        // Swapping the two would misread the message.
        var banner = new LevelSkeletalAnimations.AnimationParams { DisplayDuration = buffer.ReadFloat(), Slots = ReadSlots(buffer) };

        // A prefix without a case gives no texts: the animation still plays, but with no words, no
        // stinger and no callback at its end.
        var (stinger, texts) = prefix switch
        {
            "Prepare" =>
                ("st_stinger_level_start_prepare", Texts(Text("PrepareBattle", "PrepareForBattle", LocalizationEntries.ANIM_PREPARE_BATTLE, 550, 160))),
            "Wave" => ("st_stinger_level_wave_incoming", Texts(
                Text("WavesIncoming", "Waves", LocalizationEntries.ANIM_WAVES, 550, 160, applySlotOffset: false),
                new LevelSkeletalAnimations.AttachedTextParams
                {
                    BoneId = "WavesIncoming", SlotId = "Incoming", LocalizedKey = LocalizationEntries.EMPTY,
                    FontSizeMin = SmallestBannerText, FontSizeMax = LargestBannerText, FontColor = Color.White,
                },
                Text("Wave", "Wave", LocalizationEntries.ANIM_WAVE, 410, 160))),
            "BossBattle" => ("st_stinger_level_wave_boss", Texts(Text("Banner", "BannerText", LocalizationEntries.ANIM_BOSS_BATTLE, 300, 180))),
            "FinalFight" => ("st_stinger_level_wave_finalfight", Texts(Text("FinalFight", "FinalFight", LocalizationEntries.ANIM_FINAL_FIGHT, 450, 160))),
            "Tutorial" => ("st_stinger_level_tutorial", Texts(Text("Tutorial", "Tutorial2", LocalizationEntries.ANIM_TUTORIAL, 550, 160))),
            _ => ("", null),
        };
        if (texts is not null)
        {
            GlobalAudioHandler.Instance?.HandleTitleAudio(stinger);
            banner.AttachedTexts = texts;
            // Set only together with a stinger, so a banner that started no title audio doesn't
            // touch it when it ends.
            banner.OnAnimationEndFn = () => GlobalAudioHandler.Instance?.HandleTitleAudio("");
        }
        ClientLevelScene?.SkeletalAnimations?.DisplayLevelTriggerSkeletalAnim(asset, id, prefix, banner);
    }

    private void UpdateBanner(TypedBinaryReader buffer)
    {
        AssertIsClient();
        string id = buffer.ReadString(), animation = buffer.ReadString();
        var counter = Text("WaveCounter", "WaveCounter_Wave", LocalizationEntries.ANIM_WAVE, 400, 160, applySlotOffset: false);
        // The slot's own offset is turned off for this text, so its place comes from here.
        counter.Offset = new Vector3(-1.3626f, 0, 0);
        // The slots come last in this message, after id and animation. No duration is read, so
        // that field keeps its default.
        var banner = new LevelSkeletalAnimations.AnimationParams
        {
            Slots = ReadSlots(buffer),
            AttachedTexts = Texts(Text("Wave", "Wave", LocalizationEntries.ANIM_WAVE, 410, 160), counter),
        };
        GlobalAudioHandler.Instance?.HandleTitleAudio("st_stinger_level_wave_regular");
        ClientLevelScene?.SkeletalAnimations?.UpdateLevelTriggerSkeletalAnim(id, animation, banner);
    }

    private static Dictionary<string, string>? ReadSlots(TypedBinaryReader buffer)
    {
        int count = buffer.ReadCount(2);
        // No slots gives null, not an empty dictionary, so whoever takes the result must allow for
        // null.
        if (count < 1) return null;
        var slots = new Dictionary<string, string>();
        // The index is evaluated before the right side, so the first string is the key and the
        // second its value. If a key comes twice, the later value stays.
        for (int i = 0; i < count; i++) slots[buffer.ReadString()] = buffer.ReadString();
        return slots;
    }

    private static List<LevelSkeletalAnimations.AttachedTextParams> Texts(params LevelSkeletalAnimations.AttachedTextParams[] texts) => [.. texts];

    /// <summary>
    /// Sets what the banner words have in common: white, and a font size between 30 and 100. The
    /// width and height bound the text, and applySlotOffset is turned off where the slot's offset
    /// must not count.
    /// </summary>
    private static LevelSkeletalAnimations.AttachedTextParams Text(string bone, string slot, LocalizedKey key, float width, float height,
        bool applySlotOffset = true) => new()
    {
        BoneId = bone, SlotId = slot, LocalizedKey = key, FontSizeMin = SmallestBannerText, FontSizeMax = LargestBannerText, FontColor = Color.White,
        RectSize = new Vector2(width, height), ApplySlotOffset = applySlotOffset,
    };
}
