namespace Vrex;

/// <summary>Catalogue entry of a piece of clothing.</summary>
public class ItemEntity : PrefabEntity, IItemEntity
{
    public CustomizeType CustomizeType { get; set; }

    public override string Subfolder => $"{CustomizeType}";
}

/// <summary>Catalogue entry of something that a soldier wears.</summary>
public interface IItemEntity : IPrefabEntity
{
    /// <summary>Part of the soldier on which the piece is worn.</summary>
    CustomizeType CustomizeType { get; }
}
