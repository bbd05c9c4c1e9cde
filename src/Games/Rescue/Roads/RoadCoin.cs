namespace Vrex.YARROWGATE;

/// <summary>Star over a road. Gives the player a coin for each of his animals that passes.</summary>
public class RoadCoin : MonoBehaviourBase, ITriggerListener
{
    /// <summary>Number of pitches through which the sound rises before it starts again.</summary>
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
