namespace Vrex;

/// <summary>A trigger that removes some things, once, a while after something of one layer has entered it.</summary>
public class PhysicsLayerDestroyer : MonoBehaviourBase, ITriggerListener
{
    public string layer = "";

    /// <summary>Seconds from the touch to the removal.</summary>
    public float time;
    public SceneObject[] gameObjects = [];
    public Body[] rigidbodies = [];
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

    /// <param name="components">Objects or components. Each goes on its own clock, even if this trigger goes first.</param>
    public void DestroyComponents(object[]? components)
    {
        foreach (var thing in components ?? [])
        {
            (thing as SceneObject).AliveOrNull()?.Destroy(time);
            if ((thing as Component).AliveOrNull() is { } component) component.After(time, component.Destroy);
        }
    }
}
