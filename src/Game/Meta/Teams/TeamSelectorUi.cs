/*
 * Runs the screen on which a team is arranged before a run. Setup reads the active slot and fills
 * the drag and drop editor; each drop then reads the arrangement back, counts the power to its new
 * value and lets the slot bounce. The start button compares the arrangement with the stored team,
 * stores it if it differs, and then passes control to the assigned player. Update drives both
 * animations.
 */
using Engine.Ui;
using Game.Backend;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;
using static Proto.SavedLoadout.Types;

namespace Game.Meta;

/// Arranges the team before a run begins, and stores it when it has changed.
public sealed partial class TeamSelectorUi : LevelUiBase
{
    public const float TimeToChangeToPowerValue = 0.5f;      // seconds
    public const int PowerFontSize = 32;
    private const float FadeTime = 0.3f;      // seconds

    [Authored] private TeamSelectorCardDragAndDropComponent? _dragAndDropComponent;
    [Authored] private LocalizedTextLabel _teamPowerText = null!;
    [Authored] private UIGenericButton? _startButton;

    private PlayerGo? _assignedPlayer;
    private Tween? _fade;
    private SavedLoadoutSlot _currentLoadoutSlot;
    private SavedLoadout? _currentLoadout;
    /// <summary>
    /// -1 stands for no power shown yet and for no slot bouncing.
    /// </summary>
    private int _teamPower = -1, _newTeamPower = -1, _dropSlotAnimSlotIndex = -1;
    private TimelineAnim _teamPowerChangeAnim = null!, _dropSlotAnim = null!;

    /// Clears by degrees, as somebody may begin to speak in the dark room.
    public override void PropagateVisibilityFromMaster(bool visible)
    {
        var group = Object.GetOrAdd<CanvasGroup>();
        // A fade left running would switch the object off at its end, even if it has been shown
        // again meanwhile.
        _fade?.Kill();
        (_fade, group.TakesHits) = (null, visible);
        // Fading is kept for hiding an active screen that has a player; in the other cases the
        // change is immediate. Alpha goes back to 1, as an earlier fade may have left it lower.
        if (visible || _assignedPlayer is null || !Object.ActiveSelf)
        {
            (group.Alpha, Object.ActiveSelf) = (1, visible);
            return;
        }
        _fade = Tweens.Sequence().Append(group.FadeTo(0, FadeTime)).AppendCall(() => Object.ActiveSelf = false);
        // Unscaled time lets the fade run on when game time is slowed or halted.
        _fade.SetTime(TweenTime.Unscaled).SetTarget(this);
    }

    public void Setup(PlayerGo? assignedPlayer)
    {
        var player = Rozaru.Player.Get()!;
        _assignedPlayer = assignedPlayer;
        _currentLoadoutSlot = player.Inventory.Teams?.ActiveSlot ?? default;
        _currentLoadout = StoredLoadout;
        if (_dragAndDropComponent is { } editor)
        {
            editor.Setup(_currentLoadoutSlot, TeamHeroCount());
            editor.RegisterCallbacks(null, null, OnDropItemInSlot);
        }
        if (_startButton is { } start)
        {
            start.Interactable = true;
            // Setup may run again on the same button; without this, one press would call
            // OnStartButton several times.
            start.OnClick.RemoveAllListeners();
            start.OnClick.AddListener(OnStartButton);
        }
        BuildAnimations();
        // Makes UpdateHeroPower show the number at once instead of counting from that of an
        // earlier Setup.
        _teamPower = -1;
        UpdateHeroPower();
    }

    /// <summary>
    /// Three places are assumed as long as no player or constants are there.
    /// </summary>
    public static int TeamHeroCount() => Rozaru.Player.Get()?.PlayerConstants?.TeamMaxHeroCount ?? 3;
    public List<CharacterTypeId> GetHeroIds() => _currentLoadout?.Heroes.Select(hero => hero.HeroId).ToList() ?? [];

    /// The team as it stands, with what is not arranged here as it was stored.
    private SavedLoadout? ReadArrangement()
    {
        var team = _dragAndDropComponent?.GetCurrentLoadout();
        if (team is null || StoredLoadout is not { } stored) return team;
        // The editor knows heroes alone. Without these lines, storing its result would wipe the
        // name and the spells.
        team.GivenName = stored.GivenName;
        team.Spells.AddRange(stored.Spells);
        // The leader is kept while still in the team. If 7 led and the team is now 4, 9, 5, the
        // field stays unset.
        if (team.Heroes.Any(hero => hero.HeroId == stored.HeroLeader)) team.HeroLeader = stored.HeroLeader;
        return team;
    }

    private SavedLoadout? StoredLoadout => Rozaru.Player.Get()!.SavedLoadouts.ElementAtOrDefault((int)_currentLoadoutSlot);

    // Power and bounce

    private void BuildAnimations()
    {
        _teamPowerChangeAnim = new TimelineAnim();
        _teamPowerChangeAnim.AddKey(0, 0, 0);
        _teamPowerChangeAnim.AddKey(0, TimeToChangeToPowerValue, 1);
        _dropSlotAnim = new TimelineAnim();
        _dropSlotAnim.AddKey(0, 0, 1);
        // The card dips to 85 percent after 0.1 seconds and is back at full size after 0.3.
        _dropSlotAnim.AddKey(0, 0.1f, 0.85f, Easing.QuadEaseOut);
        _dropSlotAnim.AddKey(0, 0.3f, 1, Easing.CubicEaseInOut);
        _dropSlotAnimSlotIndex = -1;
    }

    public void OnTeamChanged() => UpdateHeroPower();

    public void UpdateHeroPower()
    {
        int power = MetaGameTools.CalcShownPower(GetHeroIds(), StoredLoadout?.HeroLeader ?? 0);
        if (_teamPower == -1)
        {
            _teamPower = _newTeamPower = power;
            ShowPower(power);
            return;
        }
        // Comparing with the goal, not the number on screen, keeps a running count from starting
        // over for the same power.
        if (power == _newTeamPower) return;
        (_teamPower, _newTeamPower) = (_newTeamPower, power);
        _teamPowerChangeAnim.Restart();
    }

    private void ShowPower(int power) =>
        _teamPowerText.SetLocalizationReference(_teamPowerText.StringReference,
            TextTools.Size(TextTools.Color($"{power}", Color.White), PowerFontSize));

    protected override void Update()
    {
        if (_teamPowerChangeAnim is { Animating: true })
        {
            _teamPowerChangeAnim.Update();
            // Also counts downwards and rounds up: a quarter of the way from 200 to 150 is 187.5,
            // shown as 188.
            ShowPower(Maths.CeilToInt(_teamPower + (_newTeamPower - _teamPower) * Maths.Clamp01(_teamPowerChangeAnim.GetValue(0))));
            if (!_teamPowerChangeAnim.Animating) _teamPower = _newTeamPower;
        }
        if (_dropSlotAnim is not { Animating: true }) return;
        _dropSlotAnim.Update();
        ApplyDropSlotAnim(_dropSlotAnimSlotIndex);
    }

    public void OnDropItemInSlot(DragItem<TeamSelectorCard> dragItem, int slotIndex, DragItem<TeamSelectorCard>? previousDragItem)
    {
        // The team must be read before the power, which is worked out from _currentLoadout.
        _currentLoadout = ReadArrangement();
        OnTeamChanged();
        // Update scales the card at the current index alone. The old bounce is therefore ended and
        // applied before the index moves on, or the former card would keep the size it had
        // reached.
        if (_dropSlotAnim.Animating)
        {
            _dropSlotAnim.Stop(true);
            ApplyDropSlotAnim(_dropSlotAnimSlotIndex);
        }
        _dropSlotAnimSlotIndex = slotIndex;
        _dropSlotAnim.Start();
    }

    public void ApplyDropSlotAnim(int slotIndex)
    {
        if (_dragAndDropComponent?.GetDropSlot(slotIndex)?.GetTarget() is { } card) card.Transform.LocalScale = Vector3.One * _dropSlotAnim.GetValue(0);
    }

    // Start

    public bool ValidateTeam()
    {
        int wanted = TeamHeroCount();
        // The count must match exactly: with three wanted, two heroes bring up the message and
        // false.
        if (GetHeroIds().Count(id => id != 0) == wanted) return true;
        TolvenarkFloatingTextManager.ShowToastText("wrong_team", LocalizationEntries.UI_INVALID_TEAM_HEROES_COUNT, wanted);
        return false;
    }

    public void OnStartButton()
    {
        _currentLoadout = ReadArrangement();
        // Locked until the start goes through or fails, so a second press cannot store or start
        // again.
        SetCanStart(false);
        // Without MetaGame the comparison gives null, not true, and the start goes ahead without
        // storing.
        if (Rozaru.Player.Get()!.MetaGame?.AreSavedLoadoutsDifferent(_currentLoadout, StoredLoadout) == true) TrySaveChanges();
        else OnReadyToStart();
    }

    private void SetCanStart(bool canStart)
    {
        if (_startButton is { } start) start.Interactable = canStart;
    }

    public void TrySaveChanges()
    {
        if (!ValidateTeam())
        {
            SetCanStart(true);
            return;
        }
        var request = new StoreSavedLoadoutRequest { Loadout = _currentLoadout, Slot = _currentLoadoutSlot };
        // The run starts when the backend has answered. A failed request frees the button for
        // another try.
        Ask.Backend(Rozaru.Player.Get()!.APIClient.Queue(Operations.StoreSavedLoadout, request), _ => OnReadyToStart(), failed: () => SetCanStart(true));
    }

    public void OnReadyToStart()
    {
        EngineConsole.Info("OnReadyToStart !!!");
        // With no player to hand over to, the screen stays usable and the button is freed.
        if (_assignedPlayer is { } player) player.HandleTeamSelectorStartButton();
        else SetCanStart(true);
    }
}
