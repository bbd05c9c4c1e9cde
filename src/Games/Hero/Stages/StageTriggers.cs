namespace Vrex.HERO;

/// <summary>Trigger that destroys whatever enters it. Must not be placed inside a stage, because for some enemies it destroys the topmost parent.</summary>
public class LevelDestroyer : Component, ITriggerListener
{
    const string FirstIsland = "IslandStart";

    public void OnEntered(AnyCollider mine, AnyCollider other)
    {
        if (other.Object is { Name: FirstIsland } or { Tag: Tags.Tower }) return;
        var going = other.Transform;
        switch (other.Object.GetAbove<IEnemyHero>())
        {
            case { Type: EnemyTypeHero.Bomber }:
                while (going.Parent != null) going = going.Parent;
                break;
            case not null:
                going = going.Parent ?? going;
                break;
        }
        going.Object.Destroy();
    }
}

/// <summary>Trigger that activates the boss when the hero enters.</summary>
public class StageFinishController : Component, ITriggerListener
{
    public SceneObject? boss;

    public void OnEntered(AnyCollider mine, AnyCollider other)
    {
        if (other.Object.Tag == Tags.Player) ActivateBoos();
    }

    public void ActivateBoos() => boss?.Active = true;
}

/// <summary>Trigger for generated stages, which don't exist. Only logs what enters it.</summary>
public class LevelGenerator : Component, ITriggerListener
{
    public void OnEntered(AnyCollider mine, AnyCollider other) => Log.Info($"{other.Object.Name} has reached the generator", this);
}
