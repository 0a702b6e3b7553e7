/*
 * Turns the steps of a run into input: start, move, and then use or cancel. On a client these call
 * the player's drag and click handlers, and on the server they build commands that Execute reads
 * back and runs on the same player. Starting a drag also lays out the path that Update follows.
 * The stored action and hero serve the drag, while the final use gets its action as an argument,
 * because an instantaneous run stores none.
 */
using Engine.Ui;
using Game.Client;
using static Game.Battle.BotAction;

namespace Game.Battle;

/// A client's bot uses the player's own controls. The server's bot gives its player the commands that a client would send.
public sealed partial class BotActionRunner
{
    private const float StartFromEdge = 0.2f;     // share of the height that the camera sees

    private NewSpellAsset? Spell => CardIn(_action);
    /// <summary>
    /// An index from SPELL_SLOTS upwards has no card. Such a spell shows no drag and is left to
    /// TryCastBroughtSpell when the run ends.
    /// </summary>
    private NewSpellAsset? CardIn(in BotAction action) => action.SpellIndex < PlayerGo.SPELL_SLOTS ? _player.GetAssignedSpell(action.SpellIndex) : null;

    private void StartDrag()
    {
        if (_player.IsClient) StartDragOnClient();
        else StartDragOnServer();
    }

    private void StartDragOnClient()
    {
        if (_action.Action == ActionType.CastSpell && Spell is { } spell)
        {
            var start = Card is { } card ? InRoom(card.SelectableArea, card.BotStartDragPos) : FindStartAtEdge();
            _player.HandleSpellCardDragStart(spell, start, _player.CanCastSpell(spell.Def));
            Card?.StartPlacing();
            StartPathAt(start);
        }
        else if (_hero is { } hero)
        {
            // Without a layout or a matching portrait, the drag starts at the hero's own position.
            var portrait = Bar is { } bar ? Array.Find(bar.LevelHeroPortraits, shown => shown.Hero == hero) : null;
            var start = portrait is null ? hero.Position : InRoom(portrait.Rect, portrait.Rect.Area.Center);
            _player.HandlePortraitDragStart(hero, 0, start, hero.CanTriggerSpecialAbilityNow());
            StartPathAt(start);
        }
    }

    /// Only battles in real time show one.
    private BottomLayoutDef? Bar => _player.ClientLevelScene?.GetBottomLayoutDef is { Object.IsActive: true } bar ? bar : null;
    /// <summary>
    /// Indexes the slots directly, so ask for it only when Spell is not null, which proves that the
    /// index is below SPELL_SLOTS.
    /// </summary>
    private SpellCardSlot? Card => Bar?.SpellCardSlots[_action.SpellIndex];
    /// <summary>
    /// Needs the client scene. Callers have their UiRect from Bar, which is null without that
    /// scene.
    /// </summary>
    private Vector2 InRoom(UiRect place, Vector2 point) => _player.ClientLevelScene!.ScreenToRootPoint((Vector2)place.PointToWorld(point));

    /// Where a hand would come from: the player's own edge of the view.
    private Vector2 FindStartAtEdge()
    {
        var view = _player.CameraRectForAutoPlay;
        float fromEdge = view.Height * StartFromEdge;
        // For a view from y 0 with height 10, the start lies at y 2, or at y 8 when mirrored. The
        // x is random across the width.
        return new Vector2(Dice.Range(view.X, view.X + view.Width), _spoofMirror ? view.Y + view.Height - fromEdge : view.Y + fromEdge);
    }

    /// <summary>
    /// There is no layout to start from here, so both kinds of drag begin at the edge.
    /// </summary>
    private void StartDragOnServer()
    {
        var start = FindStartAtEdge();
        if (_action.Action == ActionType.CastSpell && Spell is { } spell)
            Execute(_player.GetSpellDragStartCmd(spell, _player.CanCastSpell(spell.Def), start, _spoofMirror));
        else if (_hero is { } hero) Execute(_player.GetPortraitDragStartCmd(hero, start, hero.CanTriggerSpecialAbilityNow()));
        StartPathAt(start);
    }

    /// <summary>
    /// Whether the action can be used is asked again at each move, since it may change during the
    /// drag.
    /// </summary>
    private void MoveDrag(Vector2 point)
    {
        if (_action.Action == ActionType.CastSpell && Spell is { } spell)
        {
            if (_player.IsClient) _player.HandleSpellCardDragMove(spell, point, 1, _player.CanCastSpell(spell.Def), true);
            else Execute(_player.GetSpellDragMoveCmd(point, _player.CanCastSpell(spell.Def), true));
        }
        else if (_hero is { } hero)
        {
            if (_player.IsClient) _player.HandlePortraitDragMove(hero, point, true, hero.CanTriggerSpecialAbilityNow(), true);
            else Execute(_player.GetPortraitDragMoveCmd(point, true, hero.CanTriggerSpecialAbilityNow(), true));
        }
    }

    private void ExecuteBotAction(in BotAction action, bool instantaneous)
    {
        if (action.Action == ActionType.CastSpell) CastSpell(action, instantaneous);
        else if (FindHero(action) is { } hero && hero.Exists()) UseSpecial(hero, action, instantaneous);
    }

    private void CastSpell(in BotAction action, bool instantaneous)
    {
        // Spells without a card are tried first. If that succeeds, or there is no card either,
        // nothing is left to do.
        if (_player.TryCastBroughtSpell(action.SpellIndex, action.GetTargetPosition()) || CardIn(action) is not { } spell) return;
        if (_player.IsClient)
        {
            bool isCast = _player.HandleSpellCardDragEnd(spell, action.SpellIndex, action.GetTargetPosition(), _player.CanCastSpell(spell.Def));
            // Card reads the stored action, which an instantaneous run leaves at None with index
            // 0, so it would touch the wrong slot.
            if (!instantaneous) Card?.EndPlacing(isCast);
            return;
        }
        // Ends the drag that StartDragOnServer began, before the spell is used. An instantaneous
        // run began none.
        if (!instantaneous) Execute(_player.GetSpellDragEndCmd());
        // The target is passed along only while it exists. The position has its own fallback to
        // the stored point.
        Execute(_player.GetSpellUseCmd(spell, action.SpellIndex, action.GetTargetPosition(),
            action.TargetCharacter.Exists() ? action.TargetCharacter : null, 0, false));
    }

    private void UseSpecial(CharacterGo hero, in BotAction action, bool instantaneous)
    {
        if (_player.IsClient)
        {
            // A click hands over the aim result as it was chosen, a drag only a position, which
            // follows the target while it lives.
            if (instantaneous) _player.HandlePortraitClick(hero, action.AimResult);
            else _player.HandlePortraitDragEnd(hero, action.GetTargetPosition(), true);
            return;
        }
        if (!_player.CanUseSpecial(hero)) return;
        if (!instantaneous) Execute(_player.GetPortraitDragEndCmd());
        // The command is filled in for certain only if the call returns true, hence the test
        // before Execute.
        bool canUse = instantaneous
            ? _player.GetPortraitClickCmd(hero, action.AimResult, out var command)
            : _player.GetSpecialAbilityUseCmd(hero, action.GetTargetPosition(), out command);
        if (canUse) Execute(command!);
    }

    private void CancelBotAction()
    {
        if (_player.IsServer) Execute(_action.Action == ActionType.CastSpell ? _player.GetSpellDragEndCmd() : _player.GetPortraitDragEndCmd());
        else if (!_dragStarted) return;
        else if (_action.Action == ActionType.CastSpell && Spell is { } spell)
        {
            // The final false ends the drag without using the card, whatever the player could
            // afford.
            _player.HandleSpellCardDragEnd(spell, _action.SpellIndex, _action.GetTargetPosition(), false);
            Card?.EndPlacing(false);
        }
        else if (_hero is { } hero) _player.HandlePortraitDragEnd(hero, _action.GetTargetPosition(), false);
    }

    /// Reads the command back and carries it out, as if a client had sent it.
    private void Execute(CommandBuilder builder)
    {
        var reader = new TypedBinaryReader(builder.ArraySegment, _player.MirrorHeight);
        // The order matters: the kind decides how the header is unpacked, and the reader then
        // stands at the arguments that OnCommand reads.
        uint kind = reader.ReadUInt();
        int command = kind switch
        {
            ProjConnectionConfig.ObjCmdRPC => reader.UnpackCmd<ObjCmdCall>().CmdId,
            ProjConnectionConfig.ObjCmdRPCWithTimestamp => reader.UnpackCmd<ObjCmdCallWithNetworkTime>().CmdId,
            _ => -1,
        };
        try
        {
            // Thrown inside the try, so that the builder is cancelled for an unknown kind as well.
            if (command < 0) throw new NetworkStreamException($"unexpected cmd {kind}");
            _player.OnCommand(command, reader, 0);
        }
        finally
        {
            // The command is carried out here and not sent, so the builder is given up on success
            // and on failure. An exception still reaches the caller.
            builder.Cancel();
        }
    }
}
