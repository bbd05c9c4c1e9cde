namespace Vrex.UI.TRAFFIC;

/// <summary>The room behind the garage's window, with a vehicle on a turntable. While it is active, its camera replaces the main one.</summary>
public class Showroom : MonoBehaviourBase
{
    public Transform turntable = null!;

    DataUnitTraffic? shown;

    public VehicleModel? Model { get; private set; }

    /// <summary>Shows a vehicle on the turntable in its selected colour.</summary>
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
        // Switching the turntable off and on restarts its rotation, so that the new vehicle is seen from the front.
        turntable.Object.Active = false;
        turntable.Object.Active = true;
        next?.Transform.SetParentEmpty(turntable);
        next?.Drop();
    }
}
