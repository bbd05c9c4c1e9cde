namespace Departments.Tests;

public sealed class RecordsTests : IDisposable
{
    readonly Play play = new();

    public void Dispose() => play.Dispose();

    [Fact]
    public void AChangedRoomOrWorkplaceIsSavedWithItsDepartment()
    {
        new SceneObject("References").Add<ReferencesContainer>(references =>
        {
            references.departments.items = [new() { id = "sales" }, new() { id = "store" }];
            references.rooms.items = [new() { id = "hall" }];
        });
        var profile = new SceneObject("Profile").Add<ProfileCommon>();
        var departments = profile.GetDatas<DataDepartments>(ReferenceType.Department)!;
        departments.Init();
        var sales = departments.GetItem<DataDepartment>("sales")!;
        sales.Rooms.Add("hall");
        departments.Changed = false;

        var hall = sales.Rooms.GetItem<DataRoom>("hall")!;
        hall.Bought = true;
        hall.Workplaces.Send();
        Assert.True(departments.Changed);

        var saved = profile.Serialize();
        hall.Bought = false;
        profile.Deserealize(saved);
        Assert.True(hall.Bought);
        Assert.Single(sales.Rooms.Items);
    }
}
