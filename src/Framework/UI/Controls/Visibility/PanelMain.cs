namespace Vrex;

/// <summary>A panel that is visible on one page only.</summary>
public class PanelMain : UIBase, ISubscriber
{
    /// <summary>Page on which the panel is visible. If None, the panel is never shown or hidden.</summary>
    public Page page;

    public override string Description
    {
        get => "Panel Main";
        set { }
    }

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.SetPage && page != Page.None) Object.Active = parameters.Get<Page>(0) == page;
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.UI, this);
}
