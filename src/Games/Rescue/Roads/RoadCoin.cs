namespace Vrex.YARROWGATE;

/// <summary>The star over a road. It pays every animal that passes, and jumps each time.</summary>
public class RoadCoin : MonoBehaviourBase, ITriggerListener
{
    /// <summary>The notes that its sound climbs before it begins again.</summary>
    const int Notes = 5;

    public Animator figure = null!;

    int taken;

    public void OnEntered(AnyCollider mine, AnyCollider other)
    {
        if (other.Get<UnitResque>() is not { IsMe: true, IsHit: false }) return;
        figure.Trigger("Taken");
        Sounds?.Play((int)RescueSound.Coin, taken % Notes);
        taken++;
        Effects?.Play((int)RescueEffect.Sparkles, figure.Transform.Position, Quaternion.Identity);
    }
}
