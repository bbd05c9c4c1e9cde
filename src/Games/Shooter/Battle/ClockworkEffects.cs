namespace Vrex;

/// <summary>Effects of a toy vehicle. Its wind-up key turns and its motor hums in proportion to its speed. Both stop when the vehicle is destroyed.</summary>
public class ClockworkEffects : DescribedBehaviour, IHitHandler
{
    /// <summary>Speed of the key in degrees per second, at a standstill and at top speed.</summary>
    const float IdleTurn = 60, FullTurn = 600;

    const float IdlePitch = 0.8f, FullPitch = 1.35f, IdleVolume = 0.35f;

    /// <summary>Share of the top speed above which the vehicle leaves a wake.</summary>
    const float UnderWay = 0.3f;

    /// <summary>The wind-up key on the vehicle's back.</summary>
    public ObjectRotation? key;

    /// <summary>Particles behind the moving vehicle.</summary>
    public ParticleEmitter? wake;

    /// <summary>Id of the motor's sound.</summary>
    public int sound = -1;

    /// <summary>Speed in metres per second at which the effects are strongest.</summary>
    public float topSpeed = 6;

    Body? body;
    SoundSource? hum;
    bool isUnderWay;

    public void Reaction(Message message, object?[] parameters)
    {
        if (message is not (Message.Destroy or Message.Respawn)) return;
        Enabled = message == Message.Respawn;
        if (Enabled) return;
        Show(pace: 0, runs: false);
        Get<IEffectSettings>()?.Play(EffectTarget.Destroy, Transform.Position, Transform.Rotation);
        Get<ISoundSettings>()?.Play(EffectTarget.Destroy);
    }

    /// <summary>Starts the motor sound for the player's vehicle only. Six of them would drown the battle.</summary>
    protected override void OnFirstFrame()
    {
        body = Get<Body>();
        if (Get<IUnitController>() is { IsMine: true }) hum = Sounds?.Play(sound, true);
        hum?.Loop = true;
    }

    protected override void OnFrame() => Show(Math.Min((body?.Velocity.Length() ?? 0) / topSpeed, 1), runs: true);
    protected override void OnDestroyed() => hum.AliveOrNull()?.Object.Destroy();

    void Show(float pace, bool runs)
    {
        key?.SetAxis(new(0, 0, runs ? float.Lerp(IdleTurn, FullTurn, pace) : 0));
        hum?.Pitch = float.Lerp(IdlePitch, FullPitch, pace);
        hum?.Volume = runs ? float.Lerp(IdleVolume, 1, pace) : 0;
        if (isUnderWay == pace > UnderWay) return;
        isUnderWay = !isUnderWay;
        if (isUnderWay) wake?.Play();
        else wake?.Stop();
    }
}
