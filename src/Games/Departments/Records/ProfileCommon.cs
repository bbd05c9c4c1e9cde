namespace Vrex;

/// <summary>Saved data of the office game.</summary>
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

    /// <summary>
    /// Announces the loaded data. A player whose data comes from the single file of an earlier version gets no registration
    /// date, as he is not new.
    /// </summary>
    protected override void Loaded()
    {
        if (isTakenOver) Event(Message.ProfileLoaded, GetDatas<DataResources>(ReferenceType.Resources), departments);
        else base.Loaded();
    }
}
