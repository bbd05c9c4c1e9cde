namespace Vrex;

/// <summary>Bar with the player's resources. Shops show more of them and move the bar above their window.</summary>
public class PanelPlayer : UIBase, ISubscriber
{
    /// <summary>First tutorial step in which pearls, the premium currency, are shown.</summary>
    const TutorialStep PremiumStep = TutorialStep.Merge4;
    const string Premium = "resources.premium";

    static PanelPlayer? instance;

    public Transform resourcesRoot = null!;

    readonly Dictionary<string, IUIItem> resourceItems = [];
    DataResources? dataResources;

    /// <summary>Keeps the place of the pearls while they are hidden.</summary>
    SceneObject? empty;

    /// <summary>The bar that was created last, or null.</summary>
    public static PanelPlayer? Instance => instance.AliveOrNull();

    /// <summary>Shows resources above all windows.</summary>
    /// <param name="filter">Ids of the resources, in this order. Null shows all visible resources.</param>
    public void Set(IReadOnlyList<string>? filter)
    {
        Lift(true);
        Init(filter);
    }

    /// <summary>Shows the resources that matter in a shop, above all windows.</summary>
    public void SetForShops() => Set((dataResources?.Reference as ReferenceResources)?.filterShops);

    /// <summary>Disables or enables clicks on the bar, which lead to shops. The bar is locked while the open window can't be left.</summary>
    public void Lock(bool isLocked) => Get<WidgetGroup>()?.TakesPointer = !isLocked;

    public void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.TutorialStepComplete when parameters.Get<long>(0) == (long)PremiumStep - 1: ShowPremium(true); break;
            case Message.SetPage when parameters.Get<Page>(0) is Page.Main or Page.Base: ShowUsual(); break;
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        instance = this;
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
    }

    protected override void OnFirstFrame()
    {
        empty = new("Empty", resourcesRoot) { Active = false };
        dataResources = GetDatas<DataResources>(ReferenceType.Resources);
        ShowUsual();
        Transform.SiblingIndex = int.MaxValue;
    }

    void ShowUsual()
    {
        Lift(false);
        Init((dataResources?.Reference as ReferenceResources)?.defaultFilter);
    }

    void Lift(bool aboveWindows)
    {
        if (Get<DrawingLayer>() is { } layer) layer.Enabled = aboveWindows;
    }

    void Init(IReadOnlyList<string>? filter)
    {
        if (dataResources == null) return;
        filter ??= [.. dataResources.Items.Where(item => item.Reference is ReferenceResource { isVisible: true }).Select(item => item.ReferenceId)];
        foreach (var item in resourceItems.Values) ObjectOf(item).Active = false;
        empty!.Active = false;
        for (var i = 0; i < filter.Count; i++)
            if (dataResources.Dictionary.GetValueOrDefault(filter[i]) is { Reference: ReferenceResource record } resource) Show(resource, record, i);
    }

    void Show(Data resource, ReferenceResource record, int place)
    {
        if (resourceItems.TryGetValue(record.id, out var item)) item.Initialize(resource, place);
        else if (record.itemType.Create(resourcesRoot, resource, place) is { } made) item = resourceItems[record.id] = made;
        else return;
        if (record.id == Premium) ShowPremium(DataTutorial is not { At: < PremiumStep });
        else ObjectOf(item).Active = true;
    }

    void ShowPremium(bool show)
    {
        if (!resourceItems.TryGetValue(Premium, out var item)) return;
        var premium = ObjectOf(item);
        premium.Active = show;
        empty!.Active = !show;
        empty.Transform.Size = premium.Transform.Size;
        empty.Transform.SiblingIndex = premium.Transform.SiblingIndex;
    }

    static SceneObject ObjectOf(IUIItem item) => ((Component)item).Object;
}
