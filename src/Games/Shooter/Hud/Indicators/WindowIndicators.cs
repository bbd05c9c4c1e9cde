namespace Vrex.UI;

/// <summary>Contains the labels that float over the units: name plates, and the damage of the player's hits.</summary>
public class WindowIndicators : Window
{
    /// <summary>Parent of the damage numbers.</summary>
    public Transform? root;

    /// <summary>Camera for which the damage numbers are placed. If null, the main camera.</summary>
    public Camera? camera;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.Hit)
            UIItemType.ItemDamageContext.Create(root, camera.AliveOrNull() ?? MainCamera?.Camera, parameters.Get<Vector3>(0), parameters.Get<float>(0), parameters.Get<Transform>(0));
        else if (message == Message.HighlighlerCreated)
            UIItemType.ItemLoginContext.Create(Transform, parameters.Get<IHighlightable>(0), parameters.Get<bool>(0), parameters.Get<IDamageHandler>(0));
    }
}
