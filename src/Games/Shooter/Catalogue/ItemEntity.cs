namespace Vrex;

/// <summary>The entry of a piece of clothing.</summary>
public class ItemEntity : PrefabEntity, IItemEntity
{
    public CustomizeType customizeType;

    public CustomizeType CustomizeType => customizeType;
    public override string Subfolder => $"{customizeType}";
}

/// <summary>An entry that dresses a part of a soldier.</summary>
public interface IItemEntity : IPrefabEntity
{
    CustomizeType CustomizeType { get; }
}
