namespace Vrex;

/// <summary>Remembers whether the player builds with this kind.</summary>
public class DataCube : Data
{
    public DataCube(string id, IReference reference) : base(id, reference) => Used = ((ReferenceCube)reference).IsDefault;

    public DataCube(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    [Saved] public bool Used { get; set; }
    public override ReferenceCube? Reference => base.Reference as ReferenceCube;

    public void SetUse(bool value)
    {
        Used = value;
        Send();
    }
}

/// <summary>The kinds of cube, of which one is chosen.</summary>
public class DataCubes : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Cubes;

    /// <summary>The chosen kind, or else the first; nothing without any.</summary>
    public ReferenceCube? Current => (Items.Find(item => item is DataCube { Used: true }) ?? Items.FirstOrDefault())?.Reference as ReferenceCube;

    public override Data Create(IReference record) => new DataCube(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataCube(dictionary);
}
