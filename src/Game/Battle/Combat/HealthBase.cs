/*
 * Defines hitpoints with a capacity, leaving storage and arithmetic to the subclasses, while Add,
 * Sub and the saved form are built here on their members.
 */
namespace Game.Battle;

/// An amount of hitpoints or armour, and the most that fits.
public abstract class HealthBase
{
    public abstract float Hitpoints { get; }
    public abstract float Capacity { get; }
    public abstract float HitpointsNormalised { get; }

    public virtual void Add(float delta) => Modify(delta);
    public virtual void Sub(float delta) => Modify(-delta);

    /// Also beyond the capacity, until the next change.
    public abstract void Set(float value);
    public abstract void SetNewCapacity(float value);
    public abstract void SetNewCapacityButKeepHealthFraction(float value);
    public abstract void SetFraction(float fraction);
    public abstract void SetToCapacity();
    public abstract void Modify(float delta);

    public void Serialize(TypedBinaryWriter writer)
    {
        writer.WriteFloat(Hitpoints);
        writer.WriteFloat(Capacity);
    }

    /// <summary>
    /// Capacity goes in first because SetNewCapacity cuts hitpoints down to it; Set then restores
    /// the saved value uncut, so 120 of 100 survives a round trip.
    /// </summary>
    public void Deserialize(TypedBinaryReader reader)
    {
        float hitpoints = reader.ReadFloat();
        SetNewCapacity(reader.ReadFloat());
        Set(hitpoints);
    }
}
