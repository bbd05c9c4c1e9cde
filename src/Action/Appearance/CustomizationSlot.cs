namespace Vrex;

/// <summary>The looks of one part of the body. The player's own unit keeps its choice in the profile.</summary>
public class CustomizationSlot(CustomizeType parameter, bool isMine) : ICustomizationSlot
{
    public string Name => $"{parameter}";
    public CustomizeType Parameter => parameter;
    public List<ICustomizationItem> Items { get; } = [];

    /// <summary>-1 while none is shown.</summary>
    public int CurrentIndex { get; private set; } = -1;
    public ICustomizationItem? CurrentItem => Items.ElementAtOrDefault(CurrentIndex);

    /// <param name="current">Whether it is the one that is shown already.</param>
    public void Add(ICustomizationItem item, bool current)
    {
        Items.Add(item);
        if (current) CurrentIndex = Items.Count - 1;
    }

    /// <summary>Beyond either end it goes round.</summary>
    public void Set(int index)
    {
        if (Items.Count == 0) Log.Error($"Items count with parameter {parameter} is 0!");
        if (Items.Count == 0 || index == CurrentIndex) return;
        CurrentItem?.Activate(false);
        CurrentIndex = index >= Items.Count ? 0 : index < 0 ? Items.Count - 1 : index;
        Items[CurrentIndex].Activate(true);
        Log.Info($"{parameter} set item {CurrentIndex}");
        if (isMine) ActionServices.Profile?.SetItemIdToSlot(parameter, CurrentIndex);
    }

    public void Next(int direction) => Set(CurrentIndex + direction);
    public void Randomize() => Set(GameRandom.Source.Next(Items.Count));

    /// <summary>Whoever has never chosen wears the first.</summary>
    public void Load() => Set(Math.Max(ActionServices.Profile?.GetItemIdInSlot(parameter) ?? 0, 0));
}

/// <summary>A look that is an object of the figure.</summary>
public class CustomizationItem(string name, Transform? transform) : ICustomizationItem
{
    public string Name => name;

    public void Activate(bool value) => transform.AliveOrNull()?.Object.Active = value;
}

/// <summary>A part of the body with several looks, of which one is shown.</summary>
public interface ICustomizationSlot
{
    ICustomizationItem? CurrentItem { get; }
    CustomizeType Parameter { get; }
    List<ICustomizationItem> Items { get; }

    void Next(int direction);
    void Randomize();
    void Load();
}

/// <summary>One of those looks.</summary>
public interface ICustomizationItem
{
    string Name { get; }

    void Activate(bool value);
}
