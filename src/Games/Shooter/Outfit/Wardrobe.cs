namespace Vrex;

/// <summary>Saves the outfit of each soldier. The profile only contains the outfit of the chosen soldier.</summary>
public static class Wardrobe
{
    static readonly CustomizeType[] parts = [CustomizeType.Head, CustomizeType.Body, CustomizeType.Extra, CustomizeType.Legs];

    /// <summary>Saves the outfit of one soldier, and loads the outfit of another into the profile.</summary>
    public static void Change(int from, int to)
    {
        if (from == to || ShooterServices.Player is not { } player) return;
        Saves.Batch(() =>
        {
            SkinOf(from, SaveKey.Skin.Get(0)).Save();
            SaveKey.Skin.Set((int)SkinOf(to).Load());
            foreach (var part in parts)
            {
                PieceOf(from, part, WornOn(part)).Save();
                player.SetItemIdToSlot(part, (int)PieceOf(to, part).Load());
            }
        });
    }

    /// <summary>Returns the numbers of the soldier's hat and skin.</summary>
    public static (int Head, int Skin) FaceOf(int unit) => ShooterServices.Player is { } player && player.UnitID == unit
        ? (WornOn(CustomizeType.Head), SaveKey.Skin.Get(0))
        : ((int)PieceOf(unit, CustomizeType.Head).Load(), (int)SkinOf(unit).Load());

    /// <summary>Returns the number of the worn piece, or the first piece if none was chosen yet.</summary>
    static int WornOn(CustomizeType part) => Math.Max(ShooterServices.Player?.GetItemIdInSlot(part) ?? 0, 0);

    /// <summary>Returns the saved preference for a soldier's piece of clothing. By default a soldier wears the piece with his own number.</summary>
    static SaveParameter PieceOf(int unit, CustomizeType part, int? worn = null) =>
        Kept(unit, new SaveInt(SaveKey.Weapon, (int)part.ToSlot()), new SaveInt(SaveKey.Weapon, worn ?? unit));

    static SaveParameter SkinOf(int unit, int? worn = null) => Kept(unit, new SaveInt(SaveKey.Skin, worn ?? unit));

    static SaveParameter Kept(int unit, params SaveParameter[] what)
    {
        var kept = new SaveInt(SaveKey.Unit, unit);
        foreach (var link in what) kept.SetDepth(link);
        return kept;
    }
}
