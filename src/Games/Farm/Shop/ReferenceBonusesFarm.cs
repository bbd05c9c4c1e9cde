namespace Vrex.FARM;

/// <summary>All bonuses of the farm. The grades of bonuses without an end are calculated by <see cref="BonusFormula"/>.</summary>
public class ReferenceBonusesFarm : ReferenceList<ReferenceBonusFarm>
{
    public double seedsIncomeCoefficient = 0.0001f;

    /// <summary>Highest number of offers on a shelf of the shop. Also the number of grades that are calculated ahead.</summary>
    public int shopItemsCount = 10;

    /// <summary>For each plot: the price in gold of its first profit bonus.</summary>
    public List<double> slotProfitsStartValue = [];
}
