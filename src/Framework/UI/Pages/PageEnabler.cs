namespace Vrex;

/// <summary>Shows its object on some pages only.</summary>
public class PageEnabler : MonoBehaviourBase, ISubscriber
{
    public List<Page> pages = [];
    public bool hideOnStart = true;

    public string Description { get; set; } = "[PageEnabler]";

    /// <summary>Messages reach a hidden object too, so that it can come back.</summary>
    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.SetPage) Object.Active = pages.Contains(parameters.Get<Page>(0));
    }

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        if (hideOnStart) Object.Active = false;
    }
}
