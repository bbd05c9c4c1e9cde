namespace Vrex.HERO;

/// <summary>A flag: the hero comes back at its place, so that lies a little above the ground.</summary>
public class StageCheckPoint : MonoBehaviourBase, ITriggerListener, IContactListener
{
    /// <summary>From the stage of this order on, a second chance begins at the flag that lies ahead.</summary>
    const long FirstGenerousStage = 2;

    /// <summary>-1 for the start; the others count from 0, without gaps.</summary>
    public long order;

    /// <summary>Is switched on when the hero passes.</summary>
    public SceneObject? effectorGO;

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
