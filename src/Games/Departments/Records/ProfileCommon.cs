namespace Vrex;

/// <summary>What the player has in the office.</summary>
public class ProfileCommon : ProfileBase
{
    readonly DataDepartments departments = new();
    bool isTakenOver;

    public override string Description
    {
        get => $"[StaticPattern] {Object.Name}";
        set => Object.Name = value;
    }

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        base.Deserealize(dictionary);
        isTakenOver = true;
    }

    protected override Dictionary<string, DataCollection> GetCollections() =>
        new(base.GetCollections()) { ["departments"] = departments };

    /// <summary>Who comes with the one file of an earlier version is no new player, and gets no date of registration.</summary>
    protected override void Loaded()
    {
        if (isTakenOver) Event(Message.ProfileLoaded, GetDatas<DataResources>(ReferenceType.Resources), departments);
        else base.Loaded();
    }
}
