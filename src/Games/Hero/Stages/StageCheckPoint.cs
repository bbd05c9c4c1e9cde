namespace Vrex.HERO;

/// <summary>Flag at which the hero respawns. Place it slightly above the ground, because he appears exactly there.</summary>
public class StageCheckPoint : MonoBehaviourBase, ITriggerListener, IContactListener
{
    /// <summary>Order of the first stage in which the hero respawns at the flag after the one he passed.</summary>
    const long FirstGenerousStage = 2;

    /// <summary>Number of the flag: -1 for the start, then from 0 without gaps.</summary>
    public long order;

    /// <summary>Object that is activated when the hero passes the flag.</summary>
    public SceneObject? effectorGO;

    /// <summary>Whether enemies die when they touch the flag.</summary>
    public bool killEnemy;

    public StageController? StageController { get; set; }
    public bool Activated { get; private set; }

    public bool IsStart => order == -1;
    public Vector3 Position => Transform.Position;
    public StageCheckPoint? NextCheckPoint => StageController?.GetPoint((int)order + 1);

    public void OnEntered(AnyCollider mine, AnyCollider other) => ProcessCollider(other.Object);

    public void OnContact(in Contact contact) => ProcessCollider(contact.Other.Object);

    public void ProcessCollider(SceneObject other)
    {
        if (other.Tag == Tags.Player) Pass();
        else if (other.Tag == Tags.Enemy && killEnemy) other.GetAbove<IEnemyHero>()?.Kill();
    }

    void Pass()
    {
        effectorGO?.Active = true;
        StageController?.ActivatePoint(Stages.Current?.Reference.Order < FirstGenerousStage ? this : NextCheckPoint!);
        Activated = true;
    }
}
