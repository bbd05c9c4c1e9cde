namespace Vrex;

/// <summary>Developer panel for the shooting range. Shows which part of a target was hit, and the item under the pointer.</summary>
public class RangeDebugPanel : DescribedBehaviour, ISubscriber
{
    /// <summary>Label for the last hit or item.</summary>
    public Label? lastEvent;

    WeaponBehavior? inHand;

    public void Reaction(Message message, object?[] parameters)
    {
        switch (message, parameters)
        {
            case (Message.WeaponChase, [WeaponBehavior drawn]): inHand = drawn; break;
            case (Message.Shot, _): Lines.Instance?.Reaction(Message.WeaponUsed, [inHand?.Weapon.Point]); break;
            case (Message.Hit, [float damage, _, Transform victim, ColliderType part]): lastEvent?.Text = $"{victim.Object.Name}  {part}  -{damage}"; break;
            case (Message.ShowDropedItem, [Transform item]): lastEvent?.Text = item.Object.Name; break;
            case (Message.Button, _) when parameters.IsButton(ButtonKey.LightItems): ShowItems(true); break;
            case (Message.Button, _) when parameters.IsEndOf(ButtonKey.LightItems): ShowItems(false); break;
        }
    }

    protected override void OnCreated()
    {
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        ExtensionsBase.AddSubscriber(StaticType.Input, this);
    }

    static void ShowItems(bool shown) => SendToUI(Message.ViewInteractiveUse, shown);
}
