namespace Vrex.YARROWGATE;

/// <summary>Star over a road. Plays its animation and sound each time that one of the player's animals passes and collects a star.</summary>
public class RoadCoin : MonoBehaviourBase, ITriggerListener
{
    /// <summary>Number of pitches through which the sound rises before it starts again.</summary>
    const int Notes = 5;

    /// <summary>Animator of the star.</summary>
    public Animator animator = null!;

    int taken;

    public void OnEntered(AnyCollider mine, AnyCollider other)
    {
        if (other.Get<UnitResque>() is not { IsMe: true, IsHit: false }) return;
        animator.Trigger("Taken");
        Sounds?.Play((int)RescueSound.Coin, taken % Notes);
        taken++;
        Effects?.Play((int)RescueEffect.Sparkles, animator.Transform.Position, Quaternion.Identity);
    }
}
