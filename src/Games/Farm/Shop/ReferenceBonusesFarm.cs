namespace Vrex.FARM;

/// <summary>All bonuses of the farm. The grades of bonuses without an end are calculated by <see cref="BonusFormula"/>.</summary>
public class ReferenceBonusesFarm : ReferenceList<ReferenceBonusFarm>
{
    /// <summary>Not used by the game.</summary>
    public double seedsIncomeCoefficient = 0.0001f;

    /// <summary>Highest number of offers on a shelf of the shop. Also the number of grades that are calculated ahead.</summary>
    public int shopItemsCount = 10;

    /// <summary>Price in gold of the first profit bonus of each plot.</summary>
    public List<double> slotProfitsStartValue = [];
}
