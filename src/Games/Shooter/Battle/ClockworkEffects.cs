namespace Vrex;

/// <summary>The works of a toy vehicle: its key turns and its motor hums as fast as it goes, and both stop when it is beaten.</summary>
public class ClockworkEffects : DescribedBehaviour, IHitHandler
{
    /// <summary>Degrees a second.</summary>
    const float IdleTurn = 60, FullTurn = 600;
    const float IdlePitch = 0.8f, FullPitch = 1.35f, IdleVolume = 0.35f;

    /// <summary>The share of its top speed from which it leaves a wake.</summary>
    const float UnderWay = 0.3f;

    public ObjectRotation? key;

    /// <summary>What it leaves behind while it is under way.</summary>
    public ParticleEmitter? wake;
    public int sound = -1;

    /// <summary>Metres a second.</summary>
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

    /// <summary>Only the player's own is heard: six of them would drown the battle.</summary>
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
