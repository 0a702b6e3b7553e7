/*
 * Carries one event of play as a plain value to the quest kinds, whose worth functions in
 * QuestKind.All match on the record type and turn its fields into progress.
 */
using Proto;
using Proto.InventoryTransaction;
using Proto.Player;
using Proto.Player.PlayerHomeBase;

namespace LocalBackend;

/// What the player does, told to the quests that count it.
internal abstract record Deed
{
    public sealed record BattleBegun(LastStartedGameMode Run) : Deed;
    /// <summary>
    /// IsMatch shuts a battle out of dungeons completed, rooms and embedded dungeons; dungeons
    /// ended and kills count it too.
    /// </summary>
    public sealed record BattleEnded(LastStartedGameMode Run, BattleResult Result, bool IsMatch = false) : Deed;
    public sealed record Paid(ulong Currency, int Amount, InventoryTransactionType For) : Deed;
    public sealed record Earned(ulong Currency, int Amount, InventoryTransactionType By) : Deed;
    public sealed record Traded(CityElement Board, Prize Goods) : Deed;
    public sealed record Built(CityElement Building) : Deed;
    public sealed record Cleared(CityElement Obstacle) : Deed;
    public sealed record Fetched(CityElement Building) : Deed;
    public sealed record HeroTrained : Deed;
    public sealed record HeroEvolved : Deed;
    public sealed record WheelSpun(int Times) : Deed;
}
