/*
 * Keeps a character's two shapes and its drawn scale. The constructor fixes both shapes from the
 * definition, and afterwards only the dynamic scale changes. ApplyDynamicScaleChange moves a
 * clamped target, Tick eases the current scale towards it in fixed steps, and Update hands the
 * product of base, instance and dynamic scale to the renderer. Only the target is serialized, so a
 * receiver must run Tick itself to see the growth.
 */
using static Game.Battle.CharacterDef;

namespace Game.Battle;

/// How large a character is: what hits touch, what fingers touch, and how it is drawn.
public sealed class SizeComponent : CharacterComponentBase
{
    public enum HitTest { Shape, HitArea }

    public static readonly Dictionary<CharacterSize, float> SizeLookup = new()
    {
        [CharacterSize.Small] = 30, [CharacterSize.Medium] = 45, [CharacterSize.Large] = 60, [CharacterSize.ExtraLarge] = 75, [CharacterSize.Huge] = 90,
    };

    /// <summary>
    /// Must stay below SizeLookup, because static initializers run in the order they are written.
    /// Each size maps to 1.
    /// </summary>
    public static readonly Dictionary<CharacterSize, int> PathfinderSizeLookup = SizeLookup.ToDictionary(size => size.Key, _ => 1);

    private readonly float _baseScale, _instanceScale;
    private readonly bool _overrideHealthBarOffset;
    private readonly float _healthBarOffsetOverrideY;
    private readonly Dictionary<HitTest, CharacterShape> _characterShape = [];

    private readonly bool _usesDynamicScaling;
    private readonly float _dynamicScalingSpeed, _minDynamicScale, _maxDynamicScale, _flatGrowthRate;       // a second
    private float _currentDynamicScale = 1, _targetDynamicScale = 1;

    public SizeComponent(CharacterGo inCharacter, float instanceScale, bool overrideHealthBarOffset, float healthBarOffsetOverrideY) : base(inCharacter)
    {
        var def = inCharacter.Def;
        (_baseScale, _instanceScale) = (def.Scale, instanceScale);
        (_overrideHealthBarOffset, _healthBarOffsetOverrideY) = (overrideHealthBarOffset, healthBarOffsetOverrideY);
        if (def.DynamicScaling is { useDynamicScaling: true } scaling)
        {
            _usesDynamicScaling = true;
            (_dynamicScalingSpeed, _minDynamicScale, _maxDynamicScale, _flatGrowthRate) =
                (scaling.dynamicScalingSpeed, scaling.minDynamicScale, scaling.maxDynamicScale, scaling.flatGrowthRate);
        }

        if (def.Shape is { } authored && (authored.OffsetX != 0 || authored.OffsetY != 0))
            Log.Characters?.Warning($"Character type {inCharacter.TypeId} has a Shape defined with an offset. This offset will be ignored!", inCharacter);
        // The radius from the table serves only where no Shape is authored; a size missing from it
        // would throw here.
        var shape = def.Shape is null ? new ShapeCircle(SizeLookup[def.Size]) : CreateShapeFromShapeDef(def.Shape);
        _characterShape[HitTest.Shape] = new CharacterShape(inCharacter, shape, Vector2.Zero);
        // An authored touch area keeps its offset, unlike Shape. Without one, a player's character
        // gets a fixed ellipse, and others get a clone, so that the two entries don't share one
        // shape object.
        _characterShape[HitTest.HitArea] = def.UiArea is { } area
            ? new CharacterShape(inCharacter, CreateShapeFromShapeDef(area), new Vector2(area.OffsetX, area.OffsetY))
            : inCharacter.IsPlayerControlled ? new CharacterShape(inCharacter, new ShapeEllipse(45, 90), new Vector2(0, 45))
            : new CharacterShape(inCharacter, shape.Clone(), Vector2.Zero);
    }

    public IReadOnlyDictionary<HitTest, CharacterShape> Shape => _characterShape;
    public bool UsesDynamicScaling => _usesDynamicScaling;
    public float InstanceScale => _instanceScale;
    public bool OverrideHealthBarOffset => _overrideHealthBarOffset;
    public float HealthBarOffsetOverrideY => _healthBarOffsetOverrideY;

    public float GetRenderedScale() => _baseScale * _instanceScale * _currentDynamicScale;
    public float GetCharacterAreaRadius() => _characterShape[HitTest.Shape].InscribedCircleRadius();

    /// <summary>
    /// The limit is 1.5 * 90 = 135, and exactly 135 is not yet giant.
    /// </summary>
    public bool IsGiant() => _character.Def.Shape is not null && _characterShape[HitTest.Shape].EnclosingCircleRadius() > 1.5f * SizeLookup[CharacterSize.Huge];

    /// <summary>
    /// An override is used as it stands, with scale 1. The dynamic scale plays no part in either
    /// case.
    /// </summary>
    public void GetHealthBarOffsets(out float offsetY, out float positionScale) => (offsetY, positionScale) = _overrideHealthBarOffset
        ? (_healthBarOffsetOverrideY, 1)
        : (_character.Def.GetHealthBarOffsetY(_character.GetCurVariation()), _instanceScale);

    public void Tick()
    {
        if (!_usesDynamicScaling) return;
        if (_flatGrowthRate != 0) ApplyDynamicScaleChange(_flatGrowthRate * Dt.Fixed);
        // Closes a share of the remaining gap at each step: with a share of 0.1, going from 1 to 2
        // gives 1.1, then 1.19.
        _currentDynamicScale = Maths.Lerp(_currentDynamicScale, _targetDynamicScale, _dynamicScalingSpeed * Dt.Fixed);
    }

    /// Once a frame.
    public void Update()
    {
        if (_usesDynamicScaling && _character.Renderer is { } renderer) renderer.Scale = GetRenderedScale();
    }

    /// <summary>
    /// Moves only the target: 1.8 + 0.5 with a maximum of 2 gives 2. Tick does the visible change.
    /// </summary>
    public void ApplyDynamicScaleChange(float change) =>
        _targetDynamicScale = MathTools.Clamp(_targetDynamicScale + change, _minDynamicScale, _maxDynamicScale);

    public void Serialize(TypedBinaryWriter writer)
    {
        // Writer and reader must agree on the flag, or everything read after this is shifted by
        // one float.
        if (_usesDynamicScaling) writer.WriteFloat(_targetDynamicScale);
    }

    public void Deserialize(TypedBinaryReader reader)
    {
        if (_usesDynamicScaling) _targetDynamicScale = reader.ReadFloat();
    }

    /// <summary>
    /// For an ellipse, Radius is the least half-axis: Radius 40, RadiusX 60 and RadiusY 0 give 60
    /// by 40.
    /// </summary>
    public static ShapeBase CreateShapeFromShapeDef(ShapeDef shape) => shape.Type switch
    {
        ShapeDef.ShapeType.Circle => new ShapeCircle(shape.Radius),
        ShapeDef.ShapeType.Ellipse => new ShapeEllipse(MathF.Max(shape.Radius, shape.RadiusX), MathF.Max(shape.Radius, shape.RadiusY)),
        _ => throw new ArgumentOutOfRangeException(nameof(shape), shape.Type, null),
    };
}
