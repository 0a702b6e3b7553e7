/*
 * Turns battle events into at most one waiting emote for the bot. QueueBotEmote takes a trigger,
 * rolls against the personality's chances, and stores the picked emote with a time; a later
 * trigger that wins its roll replaces it. Update has to run regularly: it raises the start and end
 * triggers once each, and shows the waiting emote when its time has passed. OnCharacterDied feeds
 * kills and losses into the same queue.
 */
using Proto;
using Proto.Config;
using static Game.Battle.CombatMaths;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// Lets the bots of matches between players show how they feel.
public sealed class BotEmoter(PlayerGo player)
{
    private readonly PlayerGo _player = player;
    /// <summary>
    /// Settled once at construction, so a game mode that the scene gets later isn't noticed.
    /// </summary>
    private readonly bool _enabled = player.IsServer && player.IsBot && player.LevelScene.GameMode?.IsMultiplayerMode() == true;
    private BotEmotingPersonality? _personality;
    private float _botEmoteChance;
    private double _nextEmoteAt;                // unscaled time; 0: none waits
    private EmoteId _nextEmote;
    private bool _hasQueuedBotEmoteGameStart, _hasQueuedBotEmoteGameEnd;

    public void QueueBotEmote(BotEmoteTrigger trigger)
    {
        if (!_enabled || _player.LevelScene.GameConfiguration?.World?.BotConfig?.Emoting is not { } rules || !ChoosePersonality(rules)) return;
        // Both chances are percentages: a chattiness of 50 is kept as 0.5, and with an entry
        // chance of 40 the roll must come out below 0.5 * 40 * 0.01 = 0.2.
        if (_personality!.Triggers.FirstOrDefault(entry => entry.Trigger_ == trigger) is not { } entry || Dice.Value >= _botEmoteChance * entry.Chance * 0.01f)
            return;
        if (Draw(entry.Emotes, static emote => emote.Weight) is not { } picked) return;
        _nextEmote = picked.Emote_;
        _nextEmoteAt = Clock.UnscaledTime + Dice.Range(rules.MinActionToEmoteDelay, rules.MaxActionToEmoteDelay);
    }

    private bool ChoosePersonality(BotEmoting rules)
    {
        // Once drawn, a personality and its chattiness stay; a draw that found nothing is tried
        // again at the next trigger.
        if (_personality is not null) return true;
        _personality = Draw(rules.Personalities, static personality => personality.Weight);
        if (_personality is null) return false;
        _botEmoteChance = Dice.Range((float)rules.MinChattiness, rules.MaxChattiness) * 0.01f;
        Log.Bot?.LogFormat("has {0} emote personality with {1} chattiness", _personality.Name, _botEmoteChance);
        return true;
    }

    private static T? Draw<T>(IReadOnlyList<T> list, Func<T, int> weightOf) where T : class
    {
        int total = list.Sum(weightOf);
        if (total < 1) return null;
        int drawn = Dice.Range(0, total);
        // Walks down the weights until the drawn number goes below zero. With weights 1, 3, 2 and
        // a draw of 4 it goes 3, 0, -2 and takes the third; a weight of 0 is passed over.
        return list.First(item => (drawn -= weightOf(item)) < 0);
    }

    public void Update()
    {
        if (!_enabled || _player.LevelGo is not { } level) return;
        // Without a PlacementRpg this is false, and the start emote waits for the pause mode
        // alone.
        bool isElsewhere = _player.PlacementRpg is { CurrentState: not IPlacementStateHandler.State.Battle };      // it runs for a moment before anybody fights
        if (!_hasQueuedBotEmoteGameStart && !isElsewhere && level.CurrentPauseMode == LevelGo.PauseMode.NotPaused)
        {
            _hasQueuedBotEmoteGameStart = true;
            QueueBotEmote(BotEmoteTrigger.GameStart);
        }
        if (!_hasQueuedBotEmoteGameEnd && level.GameMode.IsGameOver)
        {
            _hasQueuedBotEmoteGameEnd = true;
            QueueBotEmote(level.GameMode.WinningTeam == _player.Team ? BotEmoteTrigger.GameEndWon : BotEmoteTrigger.GameEndLost);
            // Has to follow the end trigger, which still needs the real chance; afterwards
            // triggers with a positive chance lose their roll.
            _botEmoteChance = float.NegativeInfinity;
        }
        if (_nextEmoteAt <= 0 || Clock.UnscaledTime <= _nextEmoteAt) return;
        _player.ShowEmote(_nextEmote);
        _nextEmoteAt = 0;
    }

    public void OnCharacterDied(CharacterGo target, CharacterGo? killer, TeamId sourceTeam)
    {
        if (!_enabled) return;
        bool isHero = IsTeamInMask(target.Team, TeamId.AllHeroes), isOwnKill = ExpandToTrueTeam(sourceTeam) == ExpandToTrueTeam(_player.Team);
        QueueBotEmote((isHero, isOwnKill) switch
        {
            (true, true) => BotEmoteTrigger.KilledOpponentHero,
            (true, false) => BotEmoteTrigger.LostOwnHero,
            (false, true) => BotEmoteTrigger.KilledOpponentCommonNpc,
            _ => BotEmoteTrigger.LostOwnCommonNpc,
        });
    }
}
