/*
 * Works out which sound bank an event, boss or song needs, and loads and frees banks through the
 * wrapper. The names follow fixed patterns, so the bank is cut out of the event's own name. Banks
 * for spells and bosses are asked for on demand and noted in m_loadedIngameBanks, which
 * CloseIngameBanks empties after a battle. Loading takes time, so the checks return whether a bank
 * is ready and callers ask again until it is.
 */
using Game.Client;

namespace Game.Floor;

public sealed partial class GlobalAudioHandler
{
    private const string SpellEvent = "play_spell_", SpellBank = "sb_sfx_spell_", BossEvent = "play_char_boss_", BossBank = "sb_boss_";
    private const string MenuBank = "Meta", BattleBank = "Game";
    private static readonly string[] StartBanks = ["Global", MenuBank, "_Debug"];

    /// <summary>
    /// False as long as no wrapper is registered. A bank that failed to load counts as loaded, so
    /// nobody waits for it forever.
    /// </summary>
    public static bool IsBankLoaded(string bankName) => AudioWrapper.Instance?.IsBankLoadedOrFailed(bankName) == true;
    public static bool IsInitBankLoaded() => IsBankLoaded("Init");
    /// <summary>
    /// Before InitAudio nothing has been asked for, so there is nothing to wait for and the answer
    /// is true.
    /// </summary>
    public bool IsLoadingBanksDone() => !m_isInit || StartBanks.All(IsBankLoaded);

    private static void LoadBank(string bankName) => AudioWrapper.Instance?.LoadBank(bankName);

    public void PrepareIngameBanks() => LoadBank(BattleBank);

    public void CloseIngameBanks()
    {
        AudioWrapper.Instance?.UnLoadBank(BattleBank);
        foreach (var bank in m_loadedIngameBanks.Keys)
            if (IsBankLoaded(bank)) AudioWrapper.Instance?.UnLoadBank(bank);
        m_loadedIngameBanks.Clear();
    }

    /// The first who asks has it loaded.
    public bool CheckLoadedIngameBank(string bankName)
    {
        // The first call notes the name and starts the load; later calls merely look whether it is
        // ready. The number stored has no meaning, as the keys alone are read.
        if (m_loadedIngameBanks.TryAdd(bankName, 1)) LoadBank(bankName);
        return IsBankLoaded(bankName);
    }

    public bool LoadSpellSoundbank(string eventName) => CheckLoadedIngameBank(SpellBankOf(eventName));

    /// <summary>
    /// "play_spell_heal_cast" loses its first 11 characters, and "heal_cast" is cut at the
    /// underscore, which gives "sb_sfx_spell_heal". The beginning is not checked here, and a name
    /// too short to hold a spell gives the bare prefix.
    /// </summary>
    private static string SpellBankOf(string eventName) =>
        SpellBank + UpToUnderscore(eventName.Length > SpellEvent.Length ? eventName[SpellEvent.Length..] : "");

    private static string UpToUnderscore(string text) => text.IndexOf('_') is >= 0 and var end ? text[..end] : text;

    /// <summary>
    /// False can also mean that the bank is still loading, so a later call for the same event may
    /// succeed.
    /// </summary>
    public bool PreLoadSoundbank(string eventName)
    {
        if (!AudioEventHandler.ValidateSoundDefPath(eventName, "", null) || !eventName.StartsWith(SpellEvent, StringComparison.Ordinal)
            || !LoadSpellSoundbank(eventName))
            return false;
        Log.Audio?.Log($"Soundbank pre-loaded for audio event: {eventName}");
        return true;
    }

    /// <summary>
    /// True as well for a path without a boss in it, since no bank has to be awaited.
    /// </summary>
    public bool CheckEnemySoundbankFromSoundDefPath(string soundDefPath) => BossBankOf(soundDefPath) is not { } bank || CheckLoadedIngameBank(bank);

    /// A boss's name ends at its first underscore.
    private static string? BossBankOf(string soundDefPath)
    {
        // The marker may stand anywhere in the path: "play_char_boss_Tollgrim_death" gives
        // "sb_boss_tollgrim". Without an underscore after the name there is no bank.
        int at = soundDefPath.IndexOf(BossEvent, StringComparison.Ordinal);
        if (at < 0) return null;
        var rest = soundDefPath[(at + BossEvent.Length)..];
        int end = rest.IndexOf('_');
        return end < 0 ? null : BossBank + rest[..end].ToLowerInvariant();
    }

    /// Why nobody would hear what lies in a bank. Who falls with a boss's sound brings the boss's bank.
    internal static string? FaultOf(string bank, IEnumerable<string> events, IEnumerable<string> deathSounds)
    {
        if (bank.StartsWith(SpellBank, StringComparison.Ordinal))
            return events.FirstOrDefault(name => SpellBankOf(name) != bank) is { } strange
                ? $"nobody hears \"{strange}\", which is looked for in {SpellBankOf(strange)}." : null;
        // BossBankOf cuts at an underscore and lowers the letters, so a bank named
        // "sb_boss_Old_king" could never be matched by a death sound. That case gets its own
        // message.
        if (bank.StartsWith(BossBank, StringComparison.Ordinal))
            return deathSounds.Any(sound => BossBankOf(sound) == bank) ? null
                : bank.IndexOf('_', BossBank.Length) >= 0 || bank != bank.ToLowerInvariant()
                    ? "nobody loads it: a boss's name has only small letters here, and no \"_\"."
                : $"nobody loads it: it comes with a boss whose DeathSound begins with \"{BossEvent}{bank[BossBank.Length..]}_\".";
        return StartBanks.Append(BattleBank).Append("Init").Contains(bank) || bank.StartsWith("sb_mus_") || bank.StartsWith("sb_story") ? null
            : $"nobody loads it; expected {BattleBank}.bank, or a name such as {BossBank}tollgrim or {SpellBank}heal.";
    }

    public string? GetSoundbankName(string eventName) =>
        eventName.StartsWith("play_spell", StringComparison.Ordinal) ? SpellBankOf(eventName)
        : eventName.StartsWith("play_story", StringComparison.Ordinal) ? eventName.Replace("play_story", "sb_story") : null;

    /// <summary>
    /// "st_mus_ice" becomes "sb_mus_ice" by swapping the first three characters. The default song
    /// borrows the bank of the generic battle, and names with neither prefix fall back to the
    /// menu's bank.
    /// </summary>
    public string GetBankNameForMusicState(string musicState) =>
        musicState == nameof(Music.st_mus_default) ? "sb_mus_genericbattle"
        : musicState.StartsWith("st_", StringComparison.Ordinal) || musicState.StartsWith("sb_", StringComparison.Ordinal) ? "sb_" + musicState[3..] : MenuBank;
}
