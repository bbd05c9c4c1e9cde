namespace Vrex;

/// <summary>Saved data of a kind of cube.</summary>
public class DataCube : Data
{
    public DataCube(string id, IReference reference) : base(id, reference) => Used = ((ReferenceCube)reference).IsDefault;

    public DataCube(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>Whether the player builds with this kind of cube.</summary>
    [Saved] public bool Used { get; set; }
    public override ReferenceCube? Reference => base.Reference as ReferenceCube;

    /// <summary>Sets whether the player builds with this kind of cube, and saves the change.</summary>
    public void SetUse(bool value)
    {
        Used = value;
        Send();
    }
}

/// <summary>Saved data of all kinds of cubes.</summary>
public class DataCubes : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Cubes;

    /// <summary>The chosen kind, or the first if none is chosen. Null if there are no kinds.</summary>
    public ReferenceCube? Current => (Items.Find(item => item is DataCube { Used: true }) ?? Items.FirstOrDefault())?.Reference as ReferenceCube;

    public override Data Create(IReference record) => new DataCube(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataCube(dictionary);
}
