namespace Vrex;

/// <summary>
/// Developer tool for outfits. A left click gives the soldier the next item, a right click changes the team, the space bar
/// picks new outfits and skins. While L is held, the listed meshes are highlighted.
/// </summary>
public class DebugOutfitter : Component
{
    const int Sides = 2;

    /// <summary>Items that a left click hands out in turn.</summary>
    public WeaponEntity[] equipment = [];

    /// <summary>Meshes that are highlighted while L is held.</summary>
    public MaterialsContainer? listed;

    /// <summary>Material of the highlighted meshes.</summary>
    public Material highlight = Material.Default;

    int handedOut, side;

    protected override void OnFrame()
    {
        if (InputState.WentDown(Key.MouseLeft)) HandOut(equipment[handedOut++ % equipment.Length]);
        if (InputState.WentDown(Key.MouseRight)) ChangeSides();
        if (InputState.WentDown(Key.Space)) Scene.FindComponents<CustomizationToon>().ForEach(toon => toon.Init());
        if (InputState.WentDown(Key.L) || InputState.WentUp(Key.L) || InputState.WasLost(Key.L)) Highlight(InputState.IsDown(Key.L));
    }

    static void HandOut(WeaponEntity item) => SendToUI(Message.Use, item, item.Slot);

    void ChangeSides()
    {
        side = (side + 1) % Sides;
        foreach (var changer in Scene.FindComponents<DiffuseChanger>()) changer.Reaction(Message.SetTeam, [side]);
    }

    void Highlight(bool on)
    {
        foreach (var (view, material) in listed?.MaterialsDict ?? []) view.Material = on ? highlight : material;
    }
}
