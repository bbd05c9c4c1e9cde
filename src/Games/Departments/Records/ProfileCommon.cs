namespace Vrex;

/// <summary>What the player has in the office.</summary>
public class ProfileCommon : ProfileBase
{
    readonly DataDepartments departments = new();

    protected override Dictionary<string, DataCollection> GetCollections() =>
        new(base.GetCollections()) { ["departments"] = departments };
}
