namespace Vrex;

/// <summary>Trigger that destroys some objects after something on a certain layer has entered it. It works only once.</summary>
public class PhysicsLayerDestroyer : MonoBehaviourBase, ITriggerListener
{
    /// <summary>Name of the layer that sets off the trigger.</summary>
    public string layer = "";

    /// <summary>Seconds from the contact until the objects are destroyed.</summary>
    public float time;

    /// <summary>Objects to destroy.</summary>
    public SceneObject[] gameObjects = [];

    /// <summary>Bodies to remove from their objects.</summary>
    public Body[] rigidbodies = [];

    /// <summary>Colliders to remove from their objects.</summary>
    public Collider[] colliders = [];

    bool destroyed;

    public void OnEntered(AnyCollider mine, AnyCollider other)
    {
        if (destroyed || Layers.NameOf(other.Object.Layer) != layer) return;
        destroyed = true;
        DestroyComponents(gameObjects);
        DestroyComponents(rigidbodies);
        DestroyComponents(colliders);
    }

    /// <summary>Destroys objects after the set time.</summary>
    /// <param name="components">Objects or components. They are destroyed in time even if this trigger is destroyed first.</param>
    public void DestroyComponents(object[]? components)
    {
        foreach (var thing in components ?? [])
        {
            (thing as SceneObject).AliveOrNull()?.Destroy(time);
            if ((thing as Component).AliveOrNull() is { } component) component.After(time, component.Destroy);
        }
    }
}
