namespace Vrex.YARROWGATE;

/// <summary>
/// Model and sounds of an animal. Animates what the unit does. After a hit it leaves the unit for the roadside, and at the farm
/// for its place in the yard, since the unit itself always stays on the line of the points.
/// </summary>
public class AnimalModel : MonoBehaviourBase
{
    /// <summary>Longest distance in metres that the animal covers with one hop. It walks further ones.</summary>
    const float LongestHop = 3;

    /// <summary>Duration in seconds of the flight to the roadside after a hit.</summary>
    const float TumbleTime = 0.7f;

    /// <summary>Duration in seconds of the way from the gate to the animal's place in the yard.</summary>
    const float HomeTime = 0.6f;

    /// <summary>Longest time in seconds before a new animal starts to look around.</summary>
    const float LongestDoze = 2.5f;

    /// <summary>Duration in seconds and height in metres of the flight back to the unit.</summary>
    const float BackTime = 0.6f, BackHeight = 2.5f;

    /// <summary>Heading in degrees at which the animal faces the camera, and its greatest random deviation.</summary>
    const float ToCamera = 150, Scatter = 20;

    /// <summary>
    /// Places beside the road for animals that were hit, relative to the last point before the road. They are on the far side,
    /// where no window covers them.
    /// </summary>
    static readonly Vector3[] verge = [new(2.4f, 0, 10), new(-2.6f, 0, 10), new(4.5f, 0, 10)];

    /// <summary>Duration in milliseconds for which the device vibrates after a hit.</summary>
    const long VibrationTime = 80;

    /// <summary>The scarf that marks the player's animals, and the stars shown after a hit.</summary>
    public SceneObject scarf = null!, stars = null!;

    /// <summary>Id of the sound that the animal makes when it crosses a road.</summary>
    public int voice;

    UnitResque unit = null!;
    Animator animator = null!;
    bool wasWalking, hasLeftUnit;

    /// <summary>Lets the model fly back to its unit after a hit. Must be called before the unit moves.</summary>
    public void FlyBack()
    {
        stars.Active = false;
        hasLeftUnit = true;
        Transform.SetParent(null);
        StartRoutine(Return(Transform.Position));
    }

    protected override void OnFirstFrame()
    {
        unit = Object.GetAbove<UnitResque>()!;
        animator = Get<Animator>()!;
        scarf.Active = unit.IsMe;
        wasWalking = unit.CanMove;
        animator.Set("Stray", !unit.IsMe);
        animator.Set("Far", true);
        After(ExtensionMethods.GetRandomF(LongestDoze), () => animator.Set("Curious", true));
    }

    protected override void OnFrame()
    {
        if (hasLeftUnit) return;
        if (unit.IsHit) Tumble();
        else if (unit.OnTarget && unit.Target!.takesAll) GoHome();
        else if (unit.IsMe && !scarf.Active) Join();
        if (unit.CanMove && !wasWalking) SetOff();
        wasWalking = unit.CanMove;
        animator.Set("Heading", unit.Heading);
    }

    void SetOff()
    {
        var isFar = Vector3.Distance(unit.Transform.Position, unit.Target!.Transform.Position) > LongestHop;
        animator.Set("Far", isFar);
        if (isFar) Sounds?.Play(voice);
        if (unit.NextUnit == null) Sounds?.Play((int)RescueSound.Hop);
    }

    void Join()
    {
        scarf.Active = true;
        animator.Set("Stray", false);
        animator.Trigger("Join");
        Sounds?.Play((int)RescueSound.Join);
        Effects?.Play((int)RescueEffect.Hearts, stars.Transform.Position, Quaternion.Identity);
    }

    void Tumble()
    {
        stars.Active = true;
        VibrationSystem?.Vibrate(VibrationTime);
        Sounds?.Play((int)RescueSound.Hit);
        Effects?.Play((int)RescueEffect.Hit, Transform.Position + Vector3.UnitY, Quaternion.Identity);
        StartRoutine(Leave(unit.Level!.GetLastBlock(Math.Max(unit.CurrentStage - 1, 0))!.Position + verge[unit.Index % verge.Length], TumbleTime, size: 1));
    }

    void GoHome()
    {
        var yard = unit.Level!.Yard!;
        var herd = unit.GameController!.Units.Count;
        animator.Set("Home", true);
        StartRoutine(Leave(yard.PlaceOf(unit.Index, herd), HomeTime, yard.SizeIn(herd)));
    }

    /// <summary>Moves the model back to its unit in an arc.</summary>
    IEnumerator<Wait> Return(Vector3 from)
    {
        for (var share = 0f; share < 1; share += Clock.Delta / BackTime)
        {
            Transform.Position = Vector3.Lerp(from, unit.Transform.Position, share) + Vector3.UnitY * BackHeight * MathF.Sin(share * MathF.PI);
            yield return Wait.NextFrame;
        }
        Transform.SetParentEmpty(unit.modelParent);
        hasLeftUnit = false;
    }

    /// <summary>Moves the model away from its unit to a place where it stays, and turns it to the camera.</summary>
    /// <param name="size">Scale of the model at that place, where 1 is its present size.</param>
    IEnumerator<Wait> Leave(Vector3 place, float seconds, float size)
    {
        hasLeftUnit = true;
        var from = Transform.Position;
        var scale = Transform.LocalScale;
        var heading = ToCamera + ExtensionMethods.GetRandomF(Scatter, bothSignes: true);
        // Detached from the unit, which may still turn and would swing the model around.
        Transform.SetParent(null);
        for (var share = 0f; share < 1;)
        {
            share = Math.Min(share + Clock.Delta / seconds, 1);
            Transform.Position = Vector3.Lerp(from, place, Easing.Out(share, 2));
            Transform.WorldAngles = new(0, heading * share, 0);
            Transform.LocalScale = scale * float.Lerp(1, size, share);
            yield return Wait.NextFrame;
        }
    }
}
