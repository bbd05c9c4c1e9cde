namespace Vrex;

/// <summary>Configuration of a hero: pictures, collider sizes, and the weapons he can find.</summary>
public class ReferenceUnitHero : Reference
{
    /// <summary>Whether the hero is owned and selected from the start.</summary>
    [Saved] public bool isDefault;

    [Saved] public SkinGroupHero group;

    /// <summary>Path of the template for the light around the hero.</summary>
    public string lightPfb = "Prefabs/Units/Glow/char_blue";

    /// <summary>The weapons that the hero can find.</summary>
    public List<ReferenceGetter> weapons = [];

    /// <summary>Number of the hero in the gallery, and index of his trail.</summary>
    public long galleryId;

    /// <summary>Id of the store product that unlocks the hero, or empty.</summary>
    public string purchaseId = "";

    /// <summary>Not used.</summary>
    public string typeUnit = "";

    [Saved] public Vector2 normalColliderSize, normalColliderOffset, splashedColliderSize, splashedColliderOffset;

    public ReferenceUnitHero() => type = ReferenceType.Units;

    public string LightPrefab => lightPfb;

    /// <summary>Loads a picture of the hero, or returns null if it is missing.</summary>
    /// <param name="form">Name of the variant, such as "glad" or "portrait"; null for the normal one.</param>
    public Picture? LoadPicture(string? form = null) => Resources.Load<Picture>(GetIcon(form, null));
}

/// <summary>Configuration of all heroes.</summary>
public class ReferenceUnitsHero : ReferenceList<ReferenceUnitHero>
{
    /// <summary>Price of a random new hero.</summary>
    public ReferencePriceResource price = new();
}

/// <summary>Price of a new hero. It rises with the number of heroes that the player owns.</summary>
public class ReferencePriceHero : ReferencePriceResource
{
    public override double GetAmount(IPayer payer, long count) => amount * Heroes.All.Count(hero => hero.Bought);
}

public enum SkinGroupHero { None = 0, Simple = 1, Additional = 2 }
