using static Vrex.Ease;
using static Vrex.ExtensionMethods;
using static Vrex.FARM.SeedsImageAnimation;
using static Vrex.Tween;

namespace Vrex.UI.FARM;

/// <summary>
/// Idle animation of one copy of a plant. It loops until the copy is removed. Random values are chosen once at the start, so each copy
/// moves differently but evenly.
/// </summary>
/// <param name="pair">The copy to animate.</param>
/// <param name="pace">Seconds from one end of a sway to the other.</param>
/// <param name="power">Strength of the motion; 1 is lively.</param>
/// <param name="index">Index of the copy in its layout. In a combined motion, it decides which part the copy plays.</param>
/// <param name="drift">Factor on the duration of each sway.</param>
sealed class IdleMotion(PlantPair pair, float pace, float power, int index, float drift = 1)
{
    /// <summary>Motions of the single copies in a combined motion, by index of the copy.</summary>
    static readonly SeedsImageAnimation[] parts = [Jumping, Bouncing, Swinging, JumpingRndDelayed];

    readonly Transform plant = pair.plant.Transform, shadow = pair.shadow.Transform;

    /// <summary>Position of the copy before it moves.</summary>
    readonly Vector2 rest = pair.plant.Transform.Offset;
    /// <summary>Normal height of the copy, as a scale, and seconds from one end of a sway to the other.</summary>
    readonly float height = pair.plant.Transform.LocalScale.Y, period = pace * drift;

    /// <summary>Height at the top of a bounce, as a scale.</summary>
    float Stretched => height + height * 0.1f * power;
    /// <summary>Height after a landing, as a scale.</summary>
    float Squashed => height - 0.1f * power;
    /// <summary>Degrees by which the copy leans to each side.</summary>
    float Sway => 10 * power;

    public void Start(SeedsImageAnimation kind)
    {
        switch (kind)
        {
            case Jerk: Twitch(period); break;
            case JerkRnd: Twitch(UpToPeriod()); break;
            case Swinging: Swing(Sway, period, period); break;
            case SwingingRnd: Swing(Sway, period + GetRandomF(0.5f), period + GetRandomF(0.5f)); break;
            case SwingingRndSynchro: SwingInStep(Uneven()); break;
            case Bouncing: Bounce(period, period); break;
            case BouncingLR1 or BouncingLR2: BounceAndSwing(fromAbove: kind == BouncingLR2); break;
            case BouncingRnd: BounceLoosely(); break;
            case BouncingRndDelayed: BounceNowAndThen(); break;
            case BouncingRndSynchro: BounceInStep(Uneven()); break;
            case BouncingRndSwing: Wobble(); break;
            case Jumping: Jump(10 * power); break;
            case JumpingRndDelayed: HopNowAndThen(); break;
            case SwingDoubleJump: SwingAndLeap(); break;
            case Dodge or DodgeSwing or DodgeJump: Fidget(kind); break;
            case DodgeJump1 when index == 0: Lead(); break;
            case DodgeJump1: Sidestep(GetRandom(20, true) / 2 + 10); break;
            case Walk2 or Walk2Bounce: Walk(bounces: kind == Walk2Bounce); break;
            case RunRndDelayed: Run(); break;
            case JumpBounceJSwing when index == 1: BounceAndTurnRound(); break;
            case JumpBounceSwing or JumpBounceJSwing when index < parts.Length: Add(parts[index]); break;
            case CrazyChild when index == 0: Bounce(3 * period, 3 * period); break;
            case CrazyChild when index == 1: Romp(); break;
        }
    }

    /// <summary>Adds a second motion. Its duration differs slightly, so that the two don't stay in step.</summary>
    public void Add(SeedsImageAnimation kind) => new IdleMotion(pair, pace, power, index, 0.8f + GetRandomF(0.4f)).Start(kind);

    void Swing(float angle, float there, float back, float pause = 0)
    {
        plant.LocalRotation *= EulerAngles.ToRotation(new(0, 0, -angle));
        Loop(Lean(angle, there).WithDelay(pause), Lean(-angle, back).WithDelay(pause));
    }

    void SwingInStep(float there) => Swing(Sway, there, 2 * period - there);
    void SwingLoosely() => Swing(Sway, UpToPeriod(), UpToPeriod());

    void Bounce(float up, float down) => Loop(Grow(Stretched, up), Grow(height, down));
    void BounceInStep(float up) => Bounce(up, 2 * period - up);
    void BounceLoosely() => Bounce(period + GetRandomF(0.1f), period + GetRandomF(0.1f));

    void BounceAndSwing(bool fromAbove)
    {
        var (start, end) = fromAbove ? (Stretched, height) : (height, Stretched);
        plant.LocalScale = plant.LocalScale with { Y = start };
        Loop(Grow(end, period), Grow(start, period));
        Swing(Sway, 2 * period, 2 * period);
    }

    void Twitch(float time)
    {
        Bounce(time / 3, time / 3);
        Loop(Rise(20 * power, time / 2), Rise(0, time / 2));
        Swing(16 * power, 2 * time, 2 * time, pause: time);
    }

    void BounceNowAndThen()
    {
        Loop(ScaleY(plant, Stretched, 0.1f, OutCubic).WithDelay(AWhile()), ScaleY(plant, height, 0.2f, OutBounce));
        Swing(3, period, period);
    }

    void Wobble()
    {
        var time = (period / 3 + 2 * GetRandomF(period) / 3) / 5;
        BounceLoosely();
        Loop(Lean(Sway, time).WithDelay(5 + GetRandomF(15)), Lean(-8 * power, time), Lean(6 * power, time), Lean(-4, time), Lean(2, time), Lean(0, time));
    }

    void Jump(float high) =>
        Loop(Rise(high, period), Fall(period), ScaleY(plant, Squashed, period / 4, OutQuad), ScaleY(plant, height, period / 4, OutQuad));

    void HopNowAndThen()
    {
        Loop(MoveY(plant, rest.Y + 10 * power, 0.3f, OutCubic).WithDelay(AWhile()), MoveY(plant, rest.Y, 0.3f, OutBounce));
        Swing(6 * period, period, period);
    }

    void SwingAndLeap()
    {
        SwingLoosely();
        Loop(Rise(100 * power, 0.3f).WithDelay(AWhile()), Fall(0.3f), Rise(50 * power, 0.2f).WithDelay(0.1f + GetRandomF(0.1f)), Fall(0.2f));
    }

    void Fidget(SeedsImageAnimation kind)
    {
        Sidestep(GetRandom(10, true) + 3);
        if (kind == DodgeSwing) SwingLoosely();
        if (kind == DodgeJump) Loop(Rise(3 + power * GetRandom(10, true), period / 2), Rise(0, period / 2));
    }

    void Sidestep(int way)
    {
        var (there, back) = (period / 3 + GetRandomF(period), period / 3 + GetRandomF(period));
        foreach (var part in new[] { plant, shadow }) Loop(MoveX(part, rest.X + power * way, there, Linear), MoveX(part, rest.X, back, Linear));
    }

    void Lead()
    {
        Loop(Grow(1.05f * height, period / 10), Grow(height, period / 10));
        Loop(Rise(60, 0.3f), Fall(0.3f), Rise(0, 4 + GetRandomF(1)).OnComplete(pair.Flip));
    }

    void Walk(bool bounces)
    {
        var side = FaceTheMiddle();
        var goal = rest - side * power * new Vector2(100 + GetRandom(200, true) / 2, 50 + GetRandom(100, true) / 2);
        var time = 10 * period + 20 * GetRandomF(period);
        Loop(Move(plant, goal, time, Linear).OnComplete(() => pair.Face(-side)), Move(plant, rest, time, Linear).OnComplete(() => pair.Face(side)));
        Loop(Move(shadow, goal, time, Linear), Move(shadow, rest, time, Linear));
        if (bounces) Add(Bouncing);
    }

    void Run()
    {
        var side = FaceTheMiddle();
        var goal = rest.X - side * power * (200 + GetRandom(400, true) / 2);
        var time = 3 * period + 20 * GetRandomF(period);
        var pause = AWhile();
        Loop(
            MoveX(plant, goal, time, Linear).OnComplete(() => pair.Face(-side)), MoveX(plant, rest.X, time, Linear),
            MoveX(plant, rest.X, pause, Linear).OnComplete(() => pair.Face(side)));
        Loop(MoveX(shadow, goal, time, Linear), MoveX(shadow, rest.X, time, Linear), MoveX(shadow, rest.X, pause, Linear));
        Add(Bouncing);
    }

    void BounceAndTurnRound()
    {
        Add(Bouncing);
        var time = period / 3;
        Loop(Rise(50 * power, time).WithDelay(4 + GetRandom(6)), Fall(time).OnComplete(pair.Flip), Rise(25 * power, time), Fall(time));
    }

    void Romp()
    {
        Jump(20 * power);
        Add(RunRndDelayed);
    }

    /// <summary>Turns the copy towards the middle of its plot.</summary>
    /// <returns>-1 for a copy on the left half of the plot, else 1.</returns>
    int FaceTheMiddle()
    {
        var side = pair.Rect.Offset.X < 0 ? -1 : 1;
        pair.Face(side);
        return side;
    }

    Tween Lean(float angle, float time) => Turn(plant, angle, time, InOutQuad);
    Tween Grow(float to, float time) => ScaleY(plant, to, time, InOutQuad);
    Tween Rise(float high, float time) => MoveY(plant, rest.Y + high, time, OutQuad);
    Tween Fall(float time) => MoveY(plant, rest.Y, time, InQuad);

    /// <summary>Returns a random time between half a period and a whole one.</summary>
    float UpToPeriod() => (period + GetRandomF(period)) / 2;
    /// <summary>Returns a random time that differs from the period by up to 30 per cent.</summary>
    float Uneven() => period * (0.7f + GetRandomF(0.6f));
    /// <summary>Returns a random pause between 3 and 6 seconds.</summary>
    static float AWhile() => 3 + GetRandomF(3);
}
