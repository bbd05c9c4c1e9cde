namespace Vrex.FARM;

/// <summary>All bonuses of the farm. Those that never end have no grades here: see <see cref="BonusFormula"/>.</summary>
public class ReferenceBonusesFarm : ReferenceList<ReferenceBonusFarm>
{
    public double seedsIncomeCoefficient = 0.0001f;

    /// <summary>How many offers a shelf of the shop holds, and so how far ahead grades are worked out.</summary>
    public int shopItemsCount = 10;

    /// <summary>For each plot, the gold that its first grade of profit costs.</summary>
    public List<double> slotProfitsStartValue = [];
}
