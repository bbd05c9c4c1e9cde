namespace Vrex;

/// <summary>A skin or an effect: had for coins, for a quest or from the store; with none of them it is free.</summary>
public class ReferenceObjectCrowd : ReferenceSelectableObject, IDerived
{
    const float LeastOpacity = 0.1f;

    public RequirementQuestComplete requirement = new();

    /// <summary>The product that gives it, if any.</summary>
    [Saved] public string purchaseId = "";

    /// <summary>The key of the word for its rarity.</summary>
    [Saved] public string typeUnit = "";
    [Saved("price")] public ReferencePriceResource priceResource = new();
    public ObjectGroup objectGroup;

    public ObjectGroup ObjectGroup => objectGroup;
    public IPrice Price => priceResource;
    public string TypeUnit => typeUnit;
    public string PurchaseId => purchaseId;
    public IRequirement Requirement => requirement;
    public bool CanBuy => priceResource is { Id: not "", amount: > 0 };

    /// <summary>A price or a requirement counts only if it has an id.</summary>
    public virtual void Derive()
    {
        if (name == "") name = id + ".name";
        priceResource.id = priceResource.amount > 0 ? id + ".price" : "";
        if (CanBuy && priceResource.color.A < LeastOpacity) priceResource.color = Color.White;
        requirement.id = requirement.questId == "" ? "" : id + ".requirement";
    }
}

/// <summary>When an effect shows. Each group has a chosen one of its own; skins are of none.</summary>
public enum ObjectGroup { None = 0, Recruit = 1, Permanent = 2, Kill = 3, Victory = 4 }
