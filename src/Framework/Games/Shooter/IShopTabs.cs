namespace Vrex;

/// <summary>A tab of the weapon shop.</summary>
public interface IShopTabs
{
    void Collapse();
    void Open();
    void Show(bool showFlag);
    void SetEnabled(bool state);
    ItemShopType ItemType { get; }
}
