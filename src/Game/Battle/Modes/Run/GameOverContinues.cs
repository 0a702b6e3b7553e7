/*
 * Keeps count of the continues used after a lost battle, per offer and in total, against the
 * limits in the game-over rules. GetResurrectionsAvailable lists what may still be used, and
 * TrySpendGameoverContinue applies the same limits before it counts a use. A change raises
 * _syncToClient; the next PackUpdate then sends the whole tally and lowers the flag, while
 * PackSpawn sends the tally regardless.
 */
using Game.Floor;
using Proto.GameData.Config;
using Proto.GameData.GameMode;

namespace Game.Battle;

/// Counts how often a lost battle was bought back, and what may still be bought. Paying is the client's business.
public sealed class GameOverContinues : GameModeComponent
{
    private readonly GameOverRules _gameOverRules;
    private readonly Dictionary<GameoverContinue, int> _gameoverContinuesTriggered = [];
    private int _maxContinues, _totalContinuesUsed;
    private bool _syncToClient;

    public GameOverContinues(GameModeBase gameMode) : base(gameMode)
    {
        _gameOverRules = gameMode.BattleRules.GameOver ?? new GameOverRules();
        _maxContinues = _gameOverRules.NumGameOverContinues;
    }

    public int TotalContinuesUsed => _totalContinuesUsed;
    /// <summary>
    /// A limit of zero or less means no overall limit; with 3, the third use makes this true.
    /// </summary>
    private bool AllUsed => _gameOverRules.NumGameOverContinues > 0 && _totalContinuesUsed >= _gameOverRules.NumGameOverContinues;
    private bool HasUsesLeft(GameoverContinue offer) => offer.MaxNumUses <= 0 || _gameoverContinuesTriggered.GetValueOrDefault(offer) < offer.MaxNumUses;
    public static GameoverContinue? OfferOf(ulong id) =>
        Rozaru.GameData.Get() is { } data && data.GameoverContinueAssets.GetRaw((RawAssetId)id, out var offer) ? offer : null;

    public bool HasAnyResurrectionsAvailable() => GetResurrectionsAvailable().Any();

    /// <summary>
    /// Runs lazily: the limits are checked as the caller enumerates, not when the method is called.
    /// Ids without an asset are passed over.
    /// </summary>
    public IEnumerable<GameoverContinue> GetResurrectionsAvailable()
    {
        if (AllUsed) yield break;
        foreach (ulong id in _gameOverRules.GameoverContinueIds)
            if (OfferOf(id) is { } offer && HasUsesLeft(offer)) yield return offer;
    }

    public bool TrySpendGameoverContinue(GameoverContinue? offer)
    {
        // The checks come before the first change, so a refusal leaves the counts alone. If
        // MaxNumUses is 2 and the overall limit allows it, an offer is accepted twice and refused
        // the third time.
        if (offer is null || AllUsed || !_gameOverRules.GameoverContinueIds.Contains(offer.Header.Id) || !HasUsesLeft(offer)) return false;
        _gameoverContinuesTriggered[offer] = _gameoverContinuesTriggered.GetValueOrDefault(offer) + 1;
        _totalContinuesUsed++;
        return _syncToClient = true;
    }

    public void SpendAllGameoverContinues()
    {
        // Counts per offer stay as they are. With a limit of 3 and one use, the total jumps from 1
        // to 3 and AllUsed becomes true.
        _totalContinuesUsed = _maxContinues;
        _syncToClient = true;
    }

    public override void PackSpawn(TypedBinaryWriter writer)
    {
        writer.WriteInt(_maxContinues);
        PackUses(writer);
    }

    public override void UnpackSpawn(TypedBinaryReader reader)
    {
        _maxContinues = reader.ReadInt();
        UnpackUses(reader);
    }

    public override void PackUpdate(TypedBinaryWriter writer)
    {
        writer.WriteBool(_syncToClient);
        if (_syncToClient) PackUses(writer);
        _syncToClient = false;
    }

    public override void UnpackUpdate(TypedBinaryReader reader)
    {
        if (reader.ReadBool()) UnpackUses(reader);
    }

    private void PackUses(TypedBinaryWriter writer)
    {
        writer.WriteInt(_totalContinuesUsed);
        writer.WriteInt(_gameoverContinuesTriggered.Count);
        foreach (var (offer, uses) in _gameoverContinuesTriggered)
        {
            writer.WriteULong(offer.Header.Id);
            writer.WriteInt(uses);
        }
    }

    private void UnpackUses(TypedBinaryReader reader)
    {
        _totalContinuesUsed = reader.ReadInt();
        _gameoverContinuesTriggered.Clear();
        for (int count = reader.ReadCount(); count > 0; count--)
        {
            // Id and count are both read before the offer is tested, so an unknown id loses its
            // entry but keeps the stream in step.
            var (offer, uses) = (OfferOf(reader.ReadULong()), reader.ReadInt());
            if (offer is not null) _gameoverContinuesTriggered[offer] = uses;
        }
    }
}
