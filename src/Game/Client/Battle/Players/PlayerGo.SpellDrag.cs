/*
 * Casts a spell by dragging its card, and shows the mark, its name and the characters it would
 * meet. Start, move and end each update the local view first, then tell a remote server, with
 * moves held back by a timeout. A successful end hands the mark to a SpellVfxHandler and sends
 * that handler's number with the cast; a failed one removes the mark. The partial methods at the
 * bottom feed synced values into the same drawing code, so a change to the drawing affects both
 * kinds of drag.
 */
using Engine.Ui;
using Game.Client;
using Game.Floor;

namespace Game.Battle;

/// Casts a spell by dragging its card into the room. Others see the drag.
public sealed partial class PlayerGo
{
    private const float DefaultSpellSize = 80, LeastTextHeight = 200, MostTextAlpha = 0.8f;

    private RootVfx? _dragSpellUi;
    private Label? _dragSpellUiText;
    private SpriteRenderer? _dragSpellUiRenderer;
    /// <summary>
    /// One list shared by the preview, WouldHitAnybody and FindPlaceForSpell. Each search passes it
    /// by ref, so its contents hold only until the next search.
    /// </summary>
    private List<CharacterGo> _spellTargets = [];

    public void HandleSpellCardDragStart(NewSpellAsset spell, Vector2 worldPos, bool costMet)
    {
        AssertIsClient();
        CreateSpellDraggingEffect(spell, worldPos, false, costMet, false);
        if (!IsOnRemoteServer) return;
        _syncDragSpellSendCmdTimeout = DragCommandInterval;
        GetSpellDragStartCmd(spell, costMet, MirrorAbsPos(worldPos), MirrorFlipY(false)).Send();
    }

    public void HandleSpellCardDragMove(NewSpellAsset spell, Vector2 worldPos, float spellNameAlpha, bool costMet, bool isVisible)
    {
        AssertIsClient();
        MoveSpellDraggingEffect(spell, worldPos, spellNameAlpha, false, costMet, isVisible);
        if (!IsOnRemoteServer || _syncDragSpellSendCmdTimeout > 0) return;
        _syncDragSpellSendCmdTimeout = DragCommandInterval;
        GetSpellDragMoveCmd(MirrorAbsPos(worldPos), costMet, isVisible).Send();
    }

    /// True when the spell was cast.
    public bool HandleSpellCardDragEnd(NewSpellAsset spell, int slotIndex, Vector2 worldPos, bool success)
    {
        AssertIsClient();
        // A spell that keeps its targets needs at least one selected: with none, the drag ends
        // without a cast even if success is true. The pathfinder rule is checked again at the
        // release point.
        bool isCast = success && (!spell.Def.KeepTargets || _selectionEffectSet.Count > 0) && CheckSpellHeroPathfinderRequirement(spell, worldPos);
        // Must run before SendSpell, because the number it returns travels with the command.
        byte handler = (byte)DestroySpellDraggingEffect(spell, worldPos, isCast);
        if (isCast) SendSpell(spell, slotIndex, worldPos, handler);
        else ClearTargetedCharacters();
        // Sent whether or not the spell was cast, so the announced drag is closed either way.
        if (IsOnRemoteServer) GetSpellDragEndCmd().Send();
        return isCast;
    }

    private void SendSpell(NewSpellAsset spell, int slotIndex, Vector2 worldPos, byte handler)
    {
        // For KeepTargets the highlight is lightened instead of cleared, since the command below
        // still takes its target from the selection.
        if (spell.Def.KeepTargets) LightenEverybody();
        else ClearTargetedCharacters();
        GetSpellUseCmd(spell, slotIndex, MirrorAbsPos(worldPos), _selectionEffectSet.FirstOrDefault(), handler, true).Send();
        // A spell not used before counts as 0, so its first cast stores 1.
        if (ClientLevelScene is { } scene) scene.SpellsUsed[spell.Def.Id] = scene.SpellsUsed.GetValueOrDefault(spell.Def.Id) + 1;
        _userActivityTimer?.OnAction();
    }

    public void CancelSpellInteraction()
    {
        ClearTargetedCharacters();
        if (_dragSpellUi.Exists()) _dragSpellUi.Stop();
        _dragSpellUi = null;
    }

    public SpellVfxHandlerInstanceId DestroySpellDraggingEffect(NewSpellAsset spell, Vector2 worldPos, bool success)
    {
        if (!success)
        {
            CancelSpellInteraction();
            return SpellVfxHandlerInstanceId.NONE;
        }
        var handler = new SpellVfxHandler(this, spell, worldPos, ClientLevelScene!.CreateVfxPlayArgs(ClientId));
        // If the handler takes over the mark it must go on playing; if not, it is stopped here.
        if (!handler.StealDragVfx(_dragSpellUi) && _dragSpellUi.Exists()) _dragSpellUi.Stop();
        // Let go in both cases, so that a later cancel cannot stop a mark that now belongs to the
        // cast.
        _dragSpellUi = null;
        AddRunningSpell(handler);
        handler.ShowStartVfx();
        return handler.SpellVfxHandlerInstanceId;
    }

    public bool CheckSpellHeroPathfinderRequirement(NewSpellAsset spell, Vector2 worldPos) =>
        !spell.Def.OnlyOnHeroPathfinder || PathfinderIslandHasPlayer(LevelScene, worldPos);

    /// <summary>
    /// True if the tile under the position lies on an island where some player is. The coordinate
    /// is checked first, so a place off the map gives false without an island lookup.
    /// </summary>
    public static bool PathfinderIslandHasPlayer(ILevelScene scene, Vector2 worldPos)
    {
        var (map, tile) = (scene.LevelGo.PathFinder, LevelGo.ToPathFinderTile(worldPos));
        return map.IsValidCoordinate(tile) && scene.Registry.GetPlayersOnPathfinderIsland(map.IslandId(tile)).Any();
    }

    public void CreateSpellDraggingEffect(NewSpellAsset spell, Vector2 worldPos, bool flipSpriteY, bool costMet, bool isVisible)
    {
        var area = Targeting.GetCatchAreaForSpell(spell.Def, null);
        bool isLine = area.AreaShape == CatchArea.Shape.Line;
        // Zero or less counts as unknown and gives 80.
        float size = area.GetEffectParameter() is > 0 and var known ? known : DefaultSpellSize;      // a circle's radius
        _dragSpellUi = ClientLevelScene?.Effects?.BorrowEffect(isLine ? GlobalEffectId.UiDragSpellRect : GlobalEffectId.UiDragSpell);
        if (_dragSpellUi is not { } mark)
        {
            Log.Player?.Log($"Unable to create spell drag effect for {spell.Def.Id}");
            return;
        }
        // A line is drawn a tenth as long as it is wide: a size of 400 gives 400 by 40.
        if (isLine) SetBox(mark, size, size * 0.1f);
        else mark.SetParameter(size);
        mark.SetArgs(ClientLevelScene!.CreateVfxPlayArgs(ClientId));
        mark.Transform.SetParent(Transform, keepWorld: false);
        (_dragSpellUiRenderer, _dragSpellUiText) = (mark.GetFirstComponentInChildrenCached<SpriteRenderer>(), mark.GetFirstComponentInChildrenCached<Label>());
        if (_dragSpellUiRenderer is { } sprite)
        {
            // Cost is judged first, so an unaffordable spell is grey in either case. The
            // InvalidPos colour is only for a drag that is hidden and not the local player's.
            sprite.Color = !costMet
                ? DragColors[DragState.InvalidTargetingOrCost] : !IsLocalPlayer && !isVisible ? DragColors[DragState.InvalidPos] : spell.spellCircleColor;
            sprite.FlipY = flipSpriteY;
        }
        mark.Play(worldPos);
        if (_dragSpellUiText is not { } text) return;
        text.Text = spell.LocalizedName.GetLocalizedString();
        text.Color = costMet ? Color.White : Unaffordable;
        // The name stays at least 200 up, so a small mark does not pull it down: size 80 gives
        // 200, size 350 gives 350.
        text.Transform.SetLocalY(MathF.Max(LeastTextHeight, size));
    }

    public bool WouldHitAnybody(SpellDef spell, Vector2 worldPos)
    {
        FindSpellTargets(spell, worldPos);
        return _spellTargets.Count > 0;
    }

    /// Where it meets the most; none where it would meet nobody.
    public Vector2? FindPlaceForSpell(SpellDef spell)
    {
        // Only places where characters stand are tried. The comparison is strict, so the first of
        // equals wins: counts of 2, 3 and 3 choose the second character. A count of 0 never beats
        // the start value, which leaves null.
        var (most, place) = (0, (Vector2?)null);
        foreach (var character in LevelScene.Registry.AllCharacters)
        {
            FindSpellTargets(spell, character.Position);
            if (_spellTargets.Count > most) (most, place) = (_spellTargets.Count, character.Position);
        }
        return place;
    }

    private void FindSpellTargets(SpellDef spell, Vector2 worldPos) =>
        Targeting.FindTargetsForSpell(ref _spellTargets, null, spell, worldPos, LevelScene.GameMode.GetMirrorWorldTeamDirectionVector(Team), 0, LevelScene,
            GetSpellTeam(), SizeComponent.HitTest.HitArea);

    public void MoveSpellDraggingEffect(NewSpellAsset? spell, Vector2 worldPos, float spellNameAlpha, bool flipSpriteY, bool costMet, bool isVisible)
    {
        if (spell is null || _dragSpellUi is not { } mark) return;
        // Hides the sprite and the text, not the mark itself, so the next visible move can simply
        // switch them on again.
        if (_dragSpellUiRenderer is { } shown) shown.Object.ActiveSelf = isVisible;
        if (_dragSpellUiText is { } text)
        {
            text.Object.ActiveSelf = isVisible;
            // The caller's alpha is capped: 1 becomes 0.8, while 0.3 stays as it is.
            text.Color = (costMet ? Color.White : Unaffordable).WithAlpha(MathF.Min(spellNameAlpha, MostTextAlpha));
        }
        if (!isVisible)
        {
            ClearTargetedCharacters();      // nobody would be met now
            return;
        }
        mark.SetPos(worldPos);
        if (_dragSpellUiRenderer is { } sprite)
        {
            // The mark greys for a missing cost or a wrong island, though the text above goes by
            // cost alone.
            sprite.Color = costMet && CheckSpellHeroPathfinderRequirement(spell, worldPos)
                ? spell.spellCircleColor : DragColors[DragState.InvalidTargetingOrCost];
            sprite.FlipY = flipSpriteY;
        }
        if (!spell.Def.ShowTargetPreview) return;
        FindSpellTargets(spell.Def, worldPos);
        SetTargetedCharacters(_spellTargets);
        // Comes after the search, as it needs the result, and overrides the position set above. It
        // applies only with the developer setting on and a spell capped at one target.
        if (spell.Def.TargetCap == 1 && _spellTargets.Count == 1 && Rozaru.SaveGame.Get()?.Load().Dev?.SnapToTarget == true)
            mark.SetPos(_spellTargets[0].Position);
    }

    // Drags of other players

    partial void BeginMirroredSpellDrag(NewSpellAsset spell) =>
        CreateSpellDraggingEffect(spell, _syncDraggingSpellRenderPos, _syncDraggingSpellFlipY, _syncDraggingSpellCostMet, false);

    /// <summary>
    /// The synced drag carries no alpha, so 1 is passed and the cap brings the name to 0.8.
    /// </summary>
    partial void ShowMirroredSpellDrag(NewSpellAsset spell) =>
        MoveSpellDraggingEffect(spell, _syncDraggingSpellRenderPos, 1, _syncDraggingSpellFlipY, _syncDraggingSpellCostMet, _syncDraggingSpellIsVisible);

    partial void EndMirroredSpellDrag() => CancelSpellInteraction();
}
