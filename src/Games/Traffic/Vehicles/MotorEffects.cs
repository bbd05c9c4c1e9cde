namespace Vrex.TRAFFIC;

/// <summary>
/// Effects of the player's motor: the vehicle leans back and emits smoke when it accelerates, dips when it brakes,
/// shakes when it stands, and hums with its speed.
/// </summary>
public class MotorEffects : MonoBehaviourBase
{
    /// <summary>Angles in degrees for accelerating and braking, and the rate per second at which the body and the sound follow.</summary>
    const float Rearing = -4, Dipping = 6, Springs = 12;
    const float Trembling = 0.02f, TremblesASecond = 9;
    const float LowestPitch = 0.8f, HighestPitch = 1.7f, CrawlingVolume = 0.55f;

    public VehicleTraffic vehicle = null!;
    public ParticleEmitter exhaust = null!;

    /// <summary>Id of the motor's sound; -1 for none.</summary>
    public int sound = -1;

    SoundSource? hum;
    float pitch;
    bool isPuffing;

    protected override void OnFirstFrame()
    {
        hum = Sounds?.Play(sound, true);
        hum?.Loop = true;
        hum?.Volume = 0;
    }

    protected override void OnFrame()
    {
        var speed = vehicle.Speed;
        var isDriven = vehicle.CanMove;
        var pulls = isDriven && Pedal.IsHeld;
        var brakes = isDriven ? !pulls && !speed.Minimum : !vehicle.IsCrashed && vehicle.rigidbody.Velocity.Length() > 1;
        var share = Math.Min(Springs * Clock.Delta, 1);
        pitch = float.Lerp(pitch, pulls && !speed.Peaked ? Rearing : brakes ? Dipping : 0, share);
        vehicle.Model?.Lean(pitch, vehicle.IsCrashed || isDriven ? 0 : Trembling * (float)Math.Sin(Clock.Time * TremblesASecond * Math.Tau));
        Puff(pulls);
        hum?.Pitch = float.Lerp(LowestPitch, HighestPitch, speed.Percent);
        hum?.Volume = float.Lerp(hum.Volume, isDriven ? float.Lerp(CrawlingVolume, 1, speed.Percent) : 0, share);
    }

    protected override void OnDestroyed() => hum.AliveOrNull()?.Object.Destroy();

    void Puff(bool puffs)
    {
        if (puffs == isPuffing) return;
        isPuffing = puffs;
        if (puffs) exhaust.Play();
        else exhaust.Stop();
    }
}
