namespace Vrex;

/// <summary>A skin or an effect: had for coins, for a quest or from the store; with none of them it is free.</summary>
public class ReferenceObjectCrowd : ReferenceSelectableObject, ILoadListener
{
    const float LeastOpacity = 0.1f;

    public RequirementQuestComplete Requirement { get; set; } = new();

    [Saved] public ReferencePriceResource Price { get; set; } = new();

    /// <summary>The key of the word for its rarity.</summary>
    [Saved] public string TypeUnit { get; set; } = "";

    /// <summary>The product that gives it, if any.</summary>
    [Saved] public string PurchaseId { get; set; } = "";

    public ObjectGroup ObjectGroup { get; set; }
    public bool CanBuy => Price is { Id: not "", amount: > 0 };

    /// <summary>A price or a requirement counts only if it has an id.</summary>
    public virtual void OnLoaded()
    {
        if (name == "") name = id + ".name";
        Price.id = Price.amount > 0 ? id + ".price" : "";
        if (CanBuy && Price.Color.A < LeastOpacity) Price.Color = Color.White;
        Requirement.id = Requirement.questId == "" ? "" : id + ".requirement";
    }
}

/// <summary>When an effect shows. Each group has a chosen one of its own; skins are of none.</summary>
public enum ObjectGroup { None = 0, Recruit = 1, Permanent = 2, Kill = 3, Victory = 4 }
