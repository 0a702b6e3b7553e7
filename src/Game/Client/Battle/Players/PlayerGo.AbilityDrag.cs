/*
 * Lets a player use a hero's special ability from its portrait, and draws the mark and target
 * preview while the ability is aimed. A click sends a ready command at once; a drag goes through
 * start, moves and end, where the end removes the mark and, on success, sends the use. Against a
 * remote server the drag itself is sent too, with moves held back by a shared timeout. Creating
 * the mark stores it in a field that moving, colouring and cancelling all rely on, so nothing is
 * drawn before creation or after cancelling.
 */
using Engine.Ui;
using Game.Client;
using Game.Floor;
using static Game.Battle.CharacterDef;

namespace Game.Battle;

/// Uses a hero's special ability from its portrait: by a press, or by a drag that aims it.
public sealed partial class PlayerGo
{
    /// <summary>
    /// Start and move both set the timeout to this, and a move is sent only once it has run down to
    /// zero, so at most about five moves go out per second.
    /// </summary>
    private const float DragCommandInterval = 0.2f;                   // seconds
    private const float DefaultMarkSize = 100, DirectionWidth = 250;  // world units

    /// <summary>
    /// Must stay above DragColors: static fields are initialised in the order they are written, and
    /// the dictionary copies this colour.
    /// </summary>
    private static readonly Color Unaffordable = new(0.5f, 0.5f, 0.5f);
    private static readonly Dictionary<DragState, Color> DragColors = new()
    {
        [DragState.Normal] = new(0.78f, 0.99f, 0.28f), [DragState.InvalidTargetingOrCost] = Unaffordable, [DragState.InvalidPos] = new(0.99f, 0.28f, 0.28f),
    };

    /// <summary>
    /// The mark on loan for the current drag, or null when none is shown.
    /// </summary>
    private RootVfx? _specialAbilityTargetPrefab;
    private Label? _specialAbilityTargetText;
    private readonly List<CharacterGo> _previewTargets = [];

    /// <summary>
    /// Also false while there is no client scene, so nothing about a drag is sent then.
    /// </summary>
    private bool IsOnRemoteServer => ClientLevelScene is { IsRemoteServer: true };

    public void HandlePortraitClick(CharacterGo hero, AimResult aimResultOverride)
    {
        AssertIsClient();
        // The command is built only if the special may be used, and is taken as present once
        // GetPortraitClickCmd returns true.
        if (!CanUseSpecial(hero) || !GetPortraitClickCmd(hero, aimResultOverride, out var command)) return;
        command!.Send();
        // The charge is spent here at once, without waiting for an answer to the command.
        hero.GetSpecialCharger().ExpendCharge();
        _userActivityTimer?.OnAction();
        hero.Analytics.SpecialsAutoAimed++;
    }

    public void HandlePortraitDragStart(CharacterGo hero, float capDist, Vector2 worldPos, bool costMet)
    {
        AssertIsClient();
        CreatePortraitDragEffect(hero, capDist, worldPos, costMet);
        if (!IsOnRemoteServer) return;
        _syncDragAbilitySendCmdTimeout = DragCommandInterval;
        GetPortraitDragStartCmd(hero, MirrorAbsPos(worldPos), costMet).Send();
    }

    public void HandlePortraitDragMove(CharacterGo hero, Vector2 worldPos, bool validAim, bool costMet, bool isVisible)
    {
        AssertIsClient();
        MovePortraitDragEffect(hero, worldPos, validAim, costMet, isVisible);
        // Only the sending is held back; the mark above has already moved, so the player's own
        // view stays smooth.
        if (!IsOnRemoteServer || _syncDragAbilitySendCmdTimeout > 0) return;
        _syncDragAbilitySendCmdTimeout = DragCommandInterval;
        GetPortraitDragMoveCmd(MirrorAbsPos(worldPos), validAim, costMet, isVisible).Send();
    }

    public void HandlePortraitDragEnd(CharacterGo hero, Vector2 worldPos, bool success)
    {
        AssertIsClient();
        // The mark and highlights go first, whether or not the ability is used.
        CancelSpecialAbilityInteraction();
        if (success && GetSpecialAbilityUseCmd(hero, worldPos, out var command))
        {
            hero.GetSpecialCharger().ExpendCharge();
            command!.Send();
            _userActivityTimer?.OnAction();
            hero.Analytics.SpecialsUsed++;
        }
        // Sent after a failed or abandoned drag as well, since the start was announced too.
        if (IsOnRemoteServer) GetPortraitDragEndCmd().Send();
    }

    public void CancelSpecialAbilityInteraction()
    {
        if (_specialAbilityTargetPrefab.Exists()) _specialAbilityTargetPrefab.Stop();
        _specialAbilityTargetPrefab = null;
        ClearTargetedCharacters();
    }

    partial void EndMirroredAbilityDrag() => CancelSpecialAbilityInteraction();

    /// <summary>
    /// A state without a colour of its own is shown as Normal.
    /// </summary>
    public void EnableSpecialAbilityTarget(DragState dragState) => PaintAbilityMark(DragColors.GetValueOrDefault(dragState, DragColors[DragState.Normal]));

    private void PaintAbilityMark(Color color)
    {
        // With no mark the loop runs over an empty list, so painting is allowed at any time.
        foreach (var sprite in _specialAbilityTargetPrefab?.CachedComponentsInChildren<SpriteRenderer>() ?? []) sprite.Color = color;
    }

    /// <summary>
    /// A type that names its own form decides alone, and the area is not looked at. Only the
    /// remaining types go by the area's shape, where a shape without a mark throws, so a new shape
    /// needs an entry here and in PlaceMark.
    /// </summary>
    private static GlobalEffectId AbilityMarkFor(TargetableType type, in CatchArea area) => type switch
    {
        TargetableType.Position or TargetableType.Character => GlobalEffectId.UiSpecialAbilityTarget,
        TargetableType.Cone => GlobalEffectId.UiSpecialAbilityTargetCone,
        TargetableType.Direction => GlobalEffectId.UiSpecialAbilityTargetDirection,
        TargetableType.Path => GlobalEffectId.UiSpecialAbilityPath,
        _ => area.AreaShape switch
        {
            CatchArea.Shape.AimTarget or CatchArea.Shape.Circle => GlobalEffectId.UiSpecialAbilityTarget,
            CatchArea.Shape.Cone => GlobalEffectId.UiSpecialAbilityTargetCone,
            CatchArea.Shape.Line => GlobalEffectId.UiSpecialAbilityTargetRect,
            _ => throw new ArgumentOutOfRangeException(nameof(area), area.AreaShape, "No mark shows such an area."),
        },
    };

    private static CatchArea AimedAreaOf(CharacterGo hero) =>
        hero.SpecialAbility is { } ability ? hero.GetModifiedAbilityCatchAreaForAiming(ability, true) : CatchArea.None;

    public void CreatePortraitDragEffect(CharacterGo hero, float capDist, Vector2 worldPos, bool costMet)
    {
        var type = hero.Def.GetTargetableSpecialAbilityType(hero.GetCurVariation());
        var area = AimedAreaOf(hero);
        // Type None borrows nothing and ends in the same warning as a failed loan.
        var mark = type == TargetableType.None ? null : ClientLevelScene?.Effects?.BorrowEffect(AbilityMarkFor(type, area));
        _specialAbilityTargetPrefab = mark;
        if (mark is null)
        {
            Log.Player?.Warning($"Failed to create portrait drag effect for SID {(uint)hero.SyncedObjectId} '{hero.TypeId}'");
            return;
        }
        mark.Transform.SetParent(Transform, keepWorld: false);
        if (type == TargetableType.UseCatchArea) SizeMark(mark, area);
        else
        {
            float diameter = hero.GetSpecialAbilityAreaDiameterForPreviewUi();
            // A known diameter is used as it is. Without one, a Character mark gets 100, while
            // other types keep the size the effect came with.
            if (diameter > 0 || type == TargetableType.Character) mark.SetParameter(diameter > 0 ? diameter : DefaultMarkSize);
        }
        mark.Play(Vector3.Zero);
        // Hidden at first if the drag begins off the map, as when the finger is still on the
        // portrait.
        mark.SetEnabled(ClientLevelScene!.IsWorldPointInMapArea(worldPos));
        // The and binds tighter than the or: Cone and Direction always start at the hero, whereas
        // UseCatchArea does so here only with a Line shape.
        if (type is TargetableType.Cone or TargetableType.Direction || type == TargetableType.UseCatchArea && area.AreaShape == CatchArea.Shape.Line)
            mark.SetPos(hero.Position);
        else if (type is TargetableType.Position or TargetableType.Character)
            DrawLine(mark, hero.Position, MathTools.CapAtDistFromSource(hero.Position, worldPos, capDist));

        _specialAbilityTargetText = mark.GetFirstComponentInChildrenCached<Label>();
        if (_specialAbilityTargetText is not { } text) return;
        text.Text = NewCharacterAssets.Instance?.GetCharacterAsset(hero.TypeId, false)?.LocalizedUltimatePowerName.GetLocalizedString() ?? "";
        text.Color = costMet ? Color.White : Unaffordable;
    }

    private static void SizeMark(RootVfx mark, in CatchArea area)
    {
        // A cone needs a width and a length, so it is set as a box; the other shapes are sized by
        // one number. A circle without a radius gets 50.
        if (area.AreaShape == CatchArea.Shape.Cone) SetBox(mark, ConeWidth(area), area.ConeLength);
        else mark.SetParameter(area.AreaShape switch
        {
            CatchArea.Shape.Circle => area.CircleRadius > 0 ? area.CircleRadius : 50,
            CatchArea.Shape.Line => area.GetEffectParameter(),
            _ => DefaultMarkSize,
        });
    }

    /// <summary>
    /// Width of the cone at its far end: half the angle gives half the width. A length of 300 and
    /// an angle of 90 degrees give 300 * tan 45 * 2 = 600. The angle must stay below 180, where the
    /// tangent has no bound.
    /// </summary>
    private static float ConeWidth(in CatchArea area) => area.ConeLength * MathF.Tan(area.ConeAngle / 2 * Maths.Deg2Rad) * 2;

    private static void SetBox(RootVfx mark, float width, float length)
    {
        mark.SetParameter(RootVfx.Parameter.Width, width);
        mark.SetParameter(RootVfx.Parameter.Length, length);
    }

    private static void DrawLine(RootVfx mark, Vector2 from, Vector2 to) => mark.GetFirstComponentInChildrenCached<LineVfx>()?.SetEnds(from, to);

    public void MovePortraitDragEffect(CharacterGo hero, Vector2 worldPos, bool validAim, bool costMet, bool isVisible)
    {
        if (_specialAbilityTargetPrefab is not { } mark || hero.SpecialAbility is not { } ability) return;
        mark.Object.ActiveSelf = isVisible;
        if (!isVisible) return;
        if (_specialAbilityTargetText is { } text) text.Color = costMet ? Color.White : Unaffordable;

        var area = AimedAreaOf(hero);
        // PreviewAim only adds to the list, so it has to be emptied first. If PreviewAim is then
        // skipped, the empty list takes away earlier highlights.
        _previewTargets.Clear();
        // Without aim assist the caller's verdict stands. With it, PreviewAim replaces the
        // verdict, and may also change the area and the position through ref.
        if (ability.AimAssist is { Length: > 0 } && (validAim || ability.AllowManualAimPositionInInvalidAreas))
            validAim = PreviewAim(hero, ability, ref worldPos, ref area);
        if (ability.ShowTargetPreview) SetTargetedCharacters(_previewTargets);
        // Too little to pay and a bad aim look the same: either one greys the mark.
        EnableSpecialAbilityTarget(costMet && validAim ? DragState.Normal : DragState.InvalidTargetingOrCost);
        // Capped only after the preview, which therefore judges the finger's real position while
        // the mark stays within range.
        if (ability.AimFilters is { } filters) worldPos = Targeting.ApplyManualAimRangeCap(hero, filters, worldPos);
        PlaceMark(mark, hero, ability, worldPos, area);
    }

    /// Whether the ability can be used there, and on whom.
    private bool PreviewAim(CharacterGo hero, AbilityDef ability, ref Vector2 worldPos, ref CatchArea area)
    {
        var aim = GetSpecialAbilityAimResult(hero, worldPos);
        // An area supplied by the aim replaces the hero's usual one, for the target search and for
        // the mark drawn later.
        if (!aim.CustomCatchArea.IsNone()) area = aim.CustomCatchArea;
        if (DebugGlobals.ShowManualAiming)
        {
            DebugTools.DrawArrow(hero.Position, aim.Position, 30, Color.White);
            if (aim.Character is { } target) DebugTools.DrawCircle(target.Position, target.SizeComponent.Shape[SizeComponent.HitTest.Shape].EnclosingCircleRadius(), Color.White);
            area.DebugDraw(aim.Position, aim.Direction);
        }
        // Validity is still reported when no targets are to be shown; only the search is saved.
        if (!ability.ShowTargetPreview) return aim.IsValid();
        // A snapping ability previews its one aimed character. Otherwise everybody caught in the
        // area is listed.
        if (aim.Character is { } aimed && ability.SnapToTarget)
        {
            _previewTargets.Add(aimed);
            if (Rozaru.SaveGame.Get()?.Load().Dev?.SnapToTarget == true) worldPos = aimed.Position;
        }
        else Targeting.GetCharactersInCatchArea(hero, ability.AimFilters ?? AimFilterDef.Default, aim, area, true, _previewTargets);
        return aim.IsValid();
    }

    private void PlaceMark(RootVfx mark, CharacterGo hero, AbilityDef ability, Vector2 worldPos, in CatchArea area)
    {
        var type = hero.Def.GetTargetableSpecialAbilityType(hero.GetCurVariation());
        float size = area.GetMaxSize();
        // The type is matched before the shape, so a Cone type is drawn as a cone whatever its
        // area says. UseCatchArea depends on the shape and throws for an unlisted one; the default
        // serves the remaining types, such as Position and Character.
        switch (type, area.AreaShape)
        {
            case (TargetableType.Cone, _) or (TargetableType.UseCatchArea, CatchArea.Shape.Cone):
                Face(size);
                SetBox(mark, ConeWidth(area), size);
                break;
            case (TargetableType.Direction, _):
                Face(size);
                SetBox(mark, DirectionWidth, size);
                break;
            case (TargetableType.Path, _):
                // The path is drawn as long as the distance from the hero to the finger, after
                // capping with the area's size and the minimum range, which is 0 without filters.
                float length = (MathTools.CapAtDistFromSource(hero.Position, worldPos, size, ability.AimFilters?.MinTargetRange ?? 0) - hero.Position).Length;
                mark.GetFirstComponentInChildrenCached<PathVfx>()?.Setup(PathsOf(area), length, ability.LocalizedName.GetLocalizedString());
                Face(size);
                break;
            case (TargetableType.UseCatchArea, CatchArea.Shape.Line):
                Face(area.LineLength);
                SetBox(mark, area.LineWidth, area.LineLength);
                break;
            case (TargetableType.UseCatchArea, CatchArea.Shape.AimTarget): Point(65); break;
            // The name sits at 0.68 of the radius above the centre: 136 for a radius of 200, and
            // 68 when the radius is unknown and 100 is used.
            case (TargetableType.UseCatchArea, CatchArea.Shape.Circle): Point(0.68f * (area.CircleRadius > 0 ? area.CircleRadius : 100)); break;
            case (TargetableType.UseCatchArea, _): throw new ArgumentOutOfRangeException(nameof(area), area.AreaShape, "No mark shows such an area.");
            default: Point(hero.GetSpecialAbilityAreaDiameterForPreviewUi() / 2); break;
        }

        // For marks that start at the hero and turn towards the finger. The text is moved in local
        // space, so it turns with the mark.
        void Face(float textHeight)
        {
            mark.SetPos(hero.Position);
            mark.SetDirection(worldPos - hero.Position);
            _specialAbilityTargetText?.Transform.SetLocalY(textHeight);
        }

        // For marks that lie under the finger, joined to the hero by a line. The text is placed in
        // world space, straight above the point.
        void Point(float textHeight)
        {
            DrawLine(mark, hero.Position, worldPos);
            if (_specialAbilityTargetText is { } text) text.Transform.Position = new Vector2(worldPos.X, worldPos.Y + textHeight);
        }
    }

    /// <summary>
    /// A list of paths wins over a single one; with neither, the result is empty rather than null.
    /// </summary>
    private static IReadOnlyList<PathDef> PathsOf(in CatchArea area) => area.SourcePathList ?? (area.SourcePath is { } path ? [path] : []);

    public void HandlePortraitClickRevive(CharacterGo hero) => AssertIsClient();
}
