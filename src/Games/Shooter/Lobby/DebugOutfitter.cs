namespace Vrex;

/// <summary>
/// For a developer's scene: a click hands out the next piece of equipment, the right button changes sides, the space bar
/// draws new outfits and skins, and while L is held the listed meshes wear one coat.
/// </summary>
public class DebugOutfitter : Component
{
    const int Sides = 2;

    public WeaponEntity[] equipment = [];
    public MaterialsContainer? listed;
    public Material highlight = Material.Default;

    int handedOut, side;

    protected override void OnFrame()
    {
        if (InputState.WentDown(Key.MouseLeft)) HandOut(equipment[handedOut++ % equipment.Length]);
        if (InputState.WentDown(Key.MouseRight)) ChangeSides();
        if (InputState.WentDown(Key.Space)) Scene.FindComponents<CustomizationToon>().ForEach(toon => toon.Init());
        if (InputState.WentDown(Key.L) || InputState.WentUp(Key.L)) Highlight(InputState.IsDown(Key.L));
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
