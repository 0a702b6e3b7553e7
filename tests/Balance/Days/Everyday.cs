using Battles;
using Economy;
using Google.Protobuf;
using Proto;
using Proto.Api.Game;
using Proto.GameCurrency;
using Proto.Player;

namespace Balance;

/// Somebody who plays for so many minutes every day, as a sensible person would: fetches what waits, trains the best three heroes, fights the
/// giant once a visit, tries the next dungeon as soon as the team has grown, and earns in the last one and in the arena until then.
internal sealed partial class Everyday
{
    private const int MinutesAVisit = 20, LeastVisits = 2, HoursBetweenVisits = 5;

    private readonly BackendPlayer _player;
    private readonly Town _town;
    private readonly Random _luck;
    private readonly int _minutesADay;
    private double _minutesLeft;

    public Everyday(int minutesADay, int seed)
    {
        (_player, _luck, _minutesADay) = (new BackendPlayer((ulong)seed, records: BackendPlayer.Dated), new Random(seed), minutesADay);
        _town = new Town(_player);
    }

    private Inventory Inventory => _player.Inventory;
    private static LocalBackend.GameRecords Records => BackendPlayer.Records;

    /// For the game's --data, on the day after. Lessons and stories were seen.
    public void Save(string folder)
    {
        Inventory.TutorialsSeen = ulong.MaxValue;
        Ask<CompletedStoryResponse>("completed_story", new CompletedStoryRequest { StoryIds = { Enum.GetValues<StoryId>() } });
        foreach (var talk in Records.World.Dialogues) Ask<DialogueDismissResponse>("dismiss_dialogue", new DialogueDismissRequest { DialogueId = talk.Id });
        using var store = new LocalBackend.PlayerStore(Path.Combine(folder, "backend"));
        store.Save("", _player.Documents);
    }

    /// Counts from 1.
    public int Day { get; private set; }

    public DateTimeOffset Date => _player.GetUtcNow();
    public int Level => Inventory.Player.Level;
    public int Heroes => Inventory.Heroes.Count;
    public int Trophies => Inventory.Player.Trophies;
    public int Essences => Inventory.ElementalTokens.Sum(held => held.NumberOwned);
    public int SpareCards => Inventory.HeroCards.Sum(cards => cards.CardsOwned);

    /// How far each had come on its last morning.
    public List<string> Seasons { get; } = [];

    /// What happened on which day, in a few words.
    public List<(int Day, string What)> News { get; } = [];

    public List<int> DungeonDays { get; } = [];
    public List<int> Tries { get; } = [];      // that each dungeon took
    public List<int> PowerDays { get; } = [];
    public List<int> TeamDays { get; } = [];      // on which the team got a level, a star or a step of a power

    private readonly Dictionary<Enum, string> _names = [];

    /// Of a hero or a spell, as players know them. Only battles have texts: one has to come first.
    public string NameOf(Enum id) => _names.GetValueOrDefault(id) ?? id.ToString();

    /// The team's levels and stars, and steps of powers.
    public string Describe() => string.Join(", ", Team.Select(hero =>
        $"{NameOf(hero.Id)} {hero.Level}/{hero.StarRank}{(hero.SpecialAbilityLevel > 0 ? $"+{hero.SpecialAbilityLevel}" : "")}"));

    public void PlayDay()
    {
        Day++;
        var (strength, powers) = (Strength, PowerDays.Count);
        int visits = Math.Max(LeastVisits, _minutesADay / MinutesAVisit);
        var morning = Date;
        if (morning.AddDays(1).Month != morning.Month) Seasons.Add(DescribeSeason());
        for (int visit = 0; visit < visits; visit++)
        {
            _minutesLeft += (double)_minutesADay / visits;
            _town.Visit();
            Fetch();
            Train();
            FightGiant();
            while (_minutesLeft > 0 && PlayBattle())
            {
                Fetch();
                Train();
            }
            TendTown();
            if (_minutesLeft > 0) _minutesLeft = 0;      // nothing left to do
            _player.Wait(HoursBetweenVisits);
        }
        if (Strength > strength || PowerDays.Count > powers) TeamDays.Add(Day);
        _player.Wait(24 - (Date - morning).TotalHours);
    }

    public int Held(ulong currency) => Inventory.GameCurrencies.FirstOrDefault(held => held.CurrencyEnumId == currency)?.Count ?? 0;

    /// False when it was refused.
    private bool Ask<TReply>(string path, IMessage request) where TReply : class, IMessage, new()
    {
        var reply = _player.Ask<TReply>(path, request);
        return reply.Descriptor.FindFieldByName("error")?.Accessor.GetValue(reply) is null or Error.Ok;
    }

    private bool CanPay(GameCurrencyPrice? price) => price is null || price.Items.All(item => Spare(item.CurrencyEnumId) >= item.Amount);

    /// Who stands before a trader saves up for that.
    private int Spare(ulong currency) =>
        Held(currency) - (Trader?.Cost.Items.Where(item => item.CurrencyEnumId == currency).Sum(item => item.Amount) ?? 0);

    // The town comes after the heroes: it gets one coin in five.

    private const double TownsShare = 0.2;

    private long _spentOnHeroes, _spentOnOthers, _spentOnTown;

    private void TendTown()
    {
        _town.Visit();
        _town.FillOrders(TownKeeper.KeptOf);
        if (_spentOnTown > _spentOnHeroes * TownsShare || LacksGoldForStar) return;
        int before = Held(Currencies.Gold);
        TownKeeper.Begin(_town);
        _spentOnTown += before - Held(Currencies.Gold);
    }
}
