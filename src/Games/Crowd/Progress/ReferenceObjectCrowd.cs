namespace Vrex;

/// <summary>Configuration of a skin or effect. It can cost coins, need a quest, or come with a store product. If none is set, it is free.</summary>
public class ReferenceObjectCrowd : ReferenceSelectableObject, ILoadListener
{
    const float LeastOpacity = 0.1f;

    public RequirementQuestComplete Requirement { get; set; } = new();

    [Saved] public ReferencePriceResource Price { get; set; } = new();

    /// <summary>Text key of the rarity's name.</summary>
    [Saved] public string TypeUnit { get; set; } = "";

    /// <summary>Id of the store product that unlocks the item, or empty.</summary>
    [Saved] public string PurchaseId { get; set; } = "";

    /// <summary>Occasion at which the effect shows. None for skins.</summary>
    public ObjectGroup ObjectGroup { get; set; }

    /// <summary>Whether the item is sold for coins.</summary>
    public bool CanBuy => Price is { Id: not "", amount: > 0 };

    /// <summary>Fills in missing ids and names. A price or requirement counts only if it has an id.</summary>
    public virtual void OnLoaded()
    {
        if (name == "") name = id + ".name";
        Price.id = Price.amount > 0 ? id + ".price" : "";
        if (CanBuy && Price.Color.A < LeastOpacity) Price.Color = Color.White;
        Requirement.id = Requirement.questId == "" ? "" : id + ".requirement";
    }
}

/// <summary>Occasion at which an effect shows. One effect is selected for each. Skins have None.</summary>
public enum ObjectGroup { None = 0, Recruit = 1, Permanent = 2, Kill = 3, Victory = 4 }
