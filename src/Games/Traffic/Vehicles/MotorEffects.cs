namespace Vrex.TRAFFIC;

/// <summary>
/// Effects of the player's motor: the vehicle leans back and emits smoke when it accelerates, dips when it brakes,
/// shakes when it stands, and hums with its speed.
/// </summary>
public class MotorEffects : MonoBehaviourBase
{
    /// <summary>Pitch of the body in degrees while the vehicle accelerates. The front is raised.</summary>
    const float AcceleratingPitch = -4;

    /// <summary>Pitch of the body in degrees while the vehicle brakes. The front is lowered.</summary>
    const float BrakingPitch = 6;

    /// <summary>How fast the pitch of the body and the volume of the sound change, as a rate per second.</summary>
    const float ChangeRate = 12;

    /// <summary>Height in metres by which the body shakes while the vehicle stands.</summary>
    const float ShakeHeight = 0.02f;
    const float ShakesPerSecond = 9;
    const float LowestPitch = 0.8f, HighestPitch = 1.7f, CrawlingVolume = 0.55f;

    public VehicleTraffic vehicle = null!;
    public ParticleEmitter exhaust = null!;

    /// <summary>Id of the motor's sound; -1 for none.</summary>
    public int sound = -1;

    SoundSource? hum;
    float pitch;
    bool isEmitting;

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
        var share = Clock.SmoothingFactor(ChangeRate);
        pitch = float.Lerp(pitch, pulls && !speed.Peaked ? AcceleratingPitch : brakes ? BrakingPitch : 0, share);
        vehicle.Model?.Lean(pitch, vehicle.IsCrashed || isDriven ? 0 : ShakeHeight * (float)Math.Sin(Clock.Time * ShakesPerSecond * Math.Tau));
        EmitSmoke(pulls);
        hum?.Pitch = float.Lerp(LowestPitch, HighestPitch, speed.Percent);
        hum?.Volume = float.Lerp(hum.Volume, isDriven ? float.Lerp(CrawlingVolume, 1, speed.Percent) : 0, share);
    }

    protected override void OnDestroyed() => hum.AliveOrNull()?.Object.Destroy();

    void EmitSmoke(bool emits)
    {
        if (emits == isEmitting) return;
        isEmitting = emits;
        if (emits) exhaust.Play();
        else exhaust.Stop();
    }
}
