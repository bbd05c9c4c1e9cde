namespace Vrex.HERO;

/// <summary>Removes what enters it. It has no place inside a stage: with a bomber it takes the topmost object.</summary>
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

/// <summary>Brings the boss on when the hero enters it.</summary>
public class StageFinishController : Component, ITriggerListener
{
    public SceneObject? boss;

    public void OnEntered(AnyCollider mine, AnyCollider other)
    {
        if (other.Object.Tag == Tags.Player) ActivateBoos();
    }

    public void ActivateBoos() => boss?.Active = true;
}

/// <summary>Marks where endless islands would be made, and tells the developer what has come that far.</summary>
public class LevelGenerator : Component, ITriggerListener
{
    public void OnEntered(AnyCollider mine, AnyCollider other) => Log.Info($"{other.Object.Name} has reached the generator", this);
}
