namespace Vrex.UI.TRAFFIC;

/// <summary>The room behind the garage's window, with a vehicle on its turntable. While it is on, its camera stands in for that of the street.</summary>
public class Showroom : MonoBehaviourBase
{
    public Transform turntable = null!;

    DataUnitTraffic? shown;

    public VehicleModel? Model { get; private set; }

    public void Show(DataUnitTraffic vehicle)
    {
        if (vehicle != shown) Replace(VehicleModel.Take(Resources.Load<Template>(vehicle.Reference!.Prefab)));
        else if (vehicle.Colors.Current?.Reference?.Material != Model?.body.Material) Model?.Squash();
        shown = vehicle;
        Model?.Paint(vehicle.Colors.Current?.Reference?.Material);
    }

    protected override void OnEnabled() => MainCamera?.Camera?.Enabled = false;

    protected override void OnDisabled()
    {
        MainCamera?.Camera.AliveOrNull()?.Enabled = true;
        shown = null;
    }

    void Replace(VehicleModel? next)
    {
        if (Model.IsAlive()) Pool?.PutIntoPool(Model.Object.Name, Model);
        Model = next;
        // Switched off and on, the table begins its turn anew, and shows the newcomer's face.
        turntable.Object.Active = false;
        turntable.Object.Active = true;
        next?.Transform.SetParentEmpty(turntable);
        next?.Drop();
    }
}
