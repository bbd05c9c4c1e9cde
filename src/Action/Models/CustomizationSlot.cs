namespace Vrex;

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
