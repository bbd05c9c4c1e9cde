namespace Vrex;

/// <summary>Switches its object on for certain pages and off for all others.</summary>
public class PageEnabler : MonoBehaviourBase, ISubscriber
{
    public List<Page> pages = [];
    public bool hideOnStart = true;

    public string Description { get; set; } = "[PageEnabler]";

    /// <summary>Switches the object on or off when a page is set. Messages reach inactive objects too, so it can come back.</summary>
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
