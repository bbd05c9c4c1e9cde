namespace Vrex;

/// <summary>The entry of a piece of clothing.</summary>
public class ItemEntity : PrefabEntity, IItemEntity
{
    public CustomizeType CustomizeType { get; set; }

    public override string Subfolder => $"{CustomizeType}";
}

/// <summary>An entry that dresses a part of a soldier.</summary>
public interface IItemEntity : IPrefabEntity
{
    CustomizeType CustomizeType { get; }
}
