/*
 * Keeps the waiting dialog in step with the search for an opponent. The opener calls
 * SetupPlayer1Heroes for the player's team, sets CancelCallback if waiting may be ended, and hands
 * each new state to SetAssignment. The spinner's active flag doubles as the state "nobody found
 * yet": Update turns the spinner by it, and SetAssignment compares with it to notice an arrival.
 * Both teams go through Add, which fills a row only while its list is empty.
 */
using Game.Backend;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Level.Battle;
using Assignment = Proto.Matchmaker.Assignment;

namespace Game.Meta;

/// Where players wait for an opponent. It shows what it is told, and asks nobody.
[Dialog("Multiplayer/MatchMakingModal", FullScreen = true, UseDefaultFade = false)]
public sealed partial class MatchMakingModal : Modal
{
    private const float SpinnerSpeed = -60;      // degrees a second

    private readonly List<CardBasic> _player1Heroes = [], _player2Heroes = [];
    /// <summary>
    /// Set by the first Cancel and not reset, so one dialog reports at most one cancellation.
    /// </summary>
    private bool _cancelInvoked;
    private Action? _cancelCallback;

    public static MatchMakingModal Open() => UIModalService.Open<MatchMakingModal>();

    public Action? CancelCallback
    {
        get => _cancelCallback;
        set
        {
            _cancelCallback = value;
            // Null takes the choice away again. The button has to exist by now, so this can't be
            // set before Build.
            _cancelButton.Interactable = value is not null;
        }
    }

    public LocalizedKey Msg { set => _messageText.SetLocalizationReference(value); }
    public LocalizedKey Title { set => _titleText.SetLocalizationReference(value); }

    protected override void OnCreated()
    {
        base.OnCreated();
        var player = ClanScreens.Player;
        _serverText.SetNonLocalizedText("");
        _messageText.SetNonLocalizedText("");
        _player1Icon.Setup((PlayerIconEnum)player.Inventory.Player.CurrentIconV2, (PlayerIconFrameEnum)player.Inventory.Player.CurrentIconFrameV2);
        _player1NameText.SetNonLocalizedText(player.DisplayName);
        _player2NameText.SetNonLocalizedText("");
        _cancelButton.OnClick.AddListener(Cancel);
    }

    public void SetupPlayer1Heroes(Loadout loadout)
    {
        // A loadout without heroes leaves the row empty. A hero the inventory doesn't hold is
        // shown at level 1.
        if (loadout.Heroes is { } heroes)
            Add(_player1Heroes, _own, _player1HeroesParent, heroes.Select(hero => hero.HeroId),
                hero => ClanScreens.Player.Inventory.FindHero(hero)?.Level ?? 1);
    }

    /// None: the search goes on.
    public void SetAssignment(Assignment? assignment)
    {
        // May be called again and again with newer states. The opponent is the first player whose
        // id isn't the own one; an assignment that lists only the player counts as none.
        string own = ClanScreens.OwnKey;
        var opponent = assignment?.Players.FirstOrDefault(player => player.PlayerId != own);
        // Has to be read before the next line switches the spinner. It is true only on the step
        // from searching to found, so later updates of the same match don't clash again.
        bool isNews = opponent is not null && _player2Spinner.Object.ActiveSelf;
        _player2Spinner.Object.ActiveSelf = opponent is null;
        _player2Icon.Object.ActiveSelf = opponent is not null;
        _player2NameText.SetNonLocalizedText(opponent?.DisplayName ?? "");
        // Three stages: nobody found, opponent found but no address yet, address known and
        // connecting.
        Title = opponent is null
            ? LocalizationEntries.UI_MATCHMAKING
            : assignment!.Addr is not null ? LocalizationEntries.UI_CONNECTING_TO_MATCH : LocalizationEntries.UI_WAITING_TO_START;
        if (opponent is null) return;
        // The fraction is rounded: 1.6 gives 1 + 2 = level 3. If any link of the configuration is
        // missing, 0 is added and it stays level 1. All the opponent's cards show this one level.
        int level = 1 + (int)MathF.Round(assignment!.Extensions?.MatchConfig?.ParamsPlacementRpg?.Difficulty?.EnemyFractionalLevelAdd ?? 0);
        Add(_player2Heroes, _foe, _player2HeroesParent, opponent.UsedHeroes, _ => level);
        _player2Icon.Setup((PlayerIconEnum)opponent.PlayerIconV2, (PlayerIconFrameEnum)opponent.PlayerIconFrameV2);
        if (isNews) Clash();
    }

    /// Once: a team doesn't change while its player waits.
    private void Add(List<CardBasic> cards, UiRect half, UiRect row, IEnumerable<CharacterTypeId> heroes, Func<CharacterTypeId, int> levelOf)
    {
        // The list itself is the mark that the row is done. Without this, each further
        // SetAssignment would add the same cards again.
        if (cards.Count > 0) return;
        // Zero stands for no hero and gets no card.
        foreach (var hero in heroes.Where(hero => hero != 0))
        {
            var card = Engine.Assets.LoadNow<Template>("Cards/HeroCard").Result!.Instantiate<CardBasic>(row);
            card.Setup(CardSetup.CreateHeroCard(hero, levelOf(hero), 0, 0, false, CardSetup.NotSet, CardSetup.FormatType.Cross,
                GlobalAssets.Instance.CardSpriteSettings),
                CardLayoutOption.CardNotificationIconMode(CardLayoutOption.NotificationIconMode.HideAlways));
            cards.Add(card);
            // The first card that is really made decides the leader, so skipped zeros before it
            // don't matter.
            if (cards.Count == 1) ShowLeader(half, hero);
        }
    }

    public void Hide()
    {
        // Only the contents go; the modal itself stays open and active.
        foreach (var part in Transform.Children) part.Object.ActiveSelf = false;
    }

    protected override void Update()
    {
        base.Update();
        // Multiplied by the frame's time, the turn doesn't depend on the frame rate: half a second
        // makes -30 degrees.
        if (_player2Spinner.Object.ActiveSelf) _player2Spinner.Transform.LocalRotation *= Quaternion.Euler(0, 0, SpinnerSpeed * Clock.Delta);
    }

    private void Cancel()
    {
        // The button, the close command and the back command all end here, so a second press of
        // any of them is dropped.
        if (_cancelInvoked) return;
        _cancelInvoked = true;
        _cancelButton.Interactable = false;
        _cancelCallback?.Invoke();
    }

    public override void OnClosePressed() => Cancel();
    public override void OnBackPressed() => Cancel();
}
