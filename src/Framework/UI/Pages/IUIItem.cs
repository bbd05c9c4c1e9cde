namespace Vrex;

/// <summary>An entry of a list, made from the template that bears the name of its type.</summary>
public interface IUIItem
{
    void Initialize(params object?[] parameters);
    void DestroySelf();
    UIItemType ItemType { get; }
}
