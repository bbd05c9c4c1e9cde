using System.Numerics;

namespace Engine;

/// <summary>One thing that flies, seen from the object that sent it out.</summary>
struct Particle
{
    public Picture Picture;
    public Vector2 Place, Velocity;
    public float Age, Life, Size, Angle, Spin;

    public readonly float Progress => Age / Life;

    public void Advance(float seconds, float gravity, float drag)
    {
        Age += seconds;
        Velocity *= MathF.Exp(-drag * seconds);
        Velocity.Y -= gravity * seconds;
        Place += Velocity * seconds;
        Angle += Spin * seconds;
    }
}
