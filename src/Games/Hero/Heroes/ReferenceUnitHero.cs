namespace Vrex;

/// <summary>A hero as whom one can play: his look, his box and the weapons that he can find.</summary>
public class ReferenceUnitHero : Reference
{
    /// <summary>Owned and worn from the start.</summary>
    [Saved] public bool isDefault;

    [Saved] public SkinGroupHero group;

    /// <summary>The template of the light round him.</summary>
    public string lightPfb = "Prefabs/Units/Glow/char_blue";

    public List<ReferenceGetter> weapons = [];

    /// <summary>His number in the gallery, which is also that of his trail.</summary>
    public long galleryId;

    /// <summary>The product that brings him; empty for none.</summary>
    public string purchaseId = "";

    public string typeUnit = "";
    [Saved] public Vector2 normalColliderSize, normalColliderOffset, splashedColliderSize, splashedColliderOffset;

    public ReferenceUnitHero() => type = ReferenceType.Units;

    public string LightPrefab => lightPfb;

    /// <param name="form">As "glad" or "portrait"; nothing for the usual picture.</param>
    public Picture? LoadPicture(string? form = null) => Resources.Load<Picture>(GetIcon(form, null));
}

/// <summary>All heroes.</summary>
public class ReferenceUnitsHero : ReferenceList<ReferenceUnitHero>
{
    /// <summary>Of one roll for a new hero.</summary>
    public ReferencePriceResource price = new();
}

/// <summary>What a new hero costs: its amount for each whom the player has.</summary>
public class ReferencePriceHero : ReferencePriceResource
{
    public override double GetAmount(IPayer payer, long count) => amount * Heroes.All.Count(hero => hero.Bought);
}

public enum SkinGroupHero { None = 0, Simple = 1, Additional = 2 }
