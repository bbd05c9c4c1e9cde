namespace Vrex;

/// <summary>Looks of one part of the body, of which one is shown. The look of the player's own unit is saved in the profile.</summary>
public class CustomizationSlot(CustomizeType parameter, bool isMine) : ICustomizationSlot
{
    public string Name => $"{parameter}";
    public CustomizeType Parameter => parameter;
    public List<ICustomizationItem> Items { get; } = [];

    /// <summary>Index of the look that is shown; -1 if there is none.</summary>
    public int CurrentIndex { get; private set; } = -1;
    public ICustomizationItem? CurrentItem => Items.ElementAtOrDefault(CurrentIndex);

    /// <summary>Adds a look.</summary>
    /// <param name="current">Whether the look is already shown.</param>
    public void Add(ICustomizationItem item, bool current)
    {
        Items.Add(item);
        if (current) CurrentIndex = Items.Count - 1;
    }

    /// <summary>Shows the look with this index. Past the last one comes the first, and the other way round.</summary>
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
    public void Randomize() => Set(GameRandom.Generator.Next(Items.Count));

    /// <summary>Shows the look that is saved in the profile, or the first one if the player has never chosen.</summary>
    public void Load() => Set(Math.Max(ActionServices.Profile?.GetItemIdInSlot(parameter) ?? 0, 0));
}

/// <summary>Look that is an object of the character's model.</summary>
public class CustomizationItem(string name, Transform? transform) : ICustomizationItem
{
    public string Name => name;

    public void Activate(bool value) => transform.AliveOrNull()?.Object.Active = value;
}

/// <summary>Part of the body with several looks, of which one is shown.</summary>
public interface ICustomizationSlot
{
    ICustomizationItem? CurrentItem { get; }

    /// <summary>The part of the body.</summary>
    CustomizeType Parameter { get; }

    /// <summary>The looks to choose from.</summary>
    List<ICustomizationItem> Items { get; }

    /// <summary>Shows the next look with 1, or the previous one with -1.</summary>
    void Next(int direction);

    /// <summary>Shows a random look.</summary>
    void Randomize();

    /// <summary>Shows the look that is saved in the profile, or the first one if the player has never chosen.</summary>
    void Load();
}

/// <summary>One look of a part of the body, such as one of several hats.</summary>
public interface ICustomizationItem
{
    string Name { get; }

    /// <summary>Shows or hides the look.</summary>
    void Activate(bool value);
}
