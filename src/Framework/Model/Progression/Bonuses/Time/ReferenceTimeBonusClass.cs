namespace Vrex;

/// <summary>A boost of the crowd game, which tells them apart by what they do.</summary>
public class ReferenceTimeBonusClass : ReferenceTimeBonus
{
    public BonusClass bonusClass;
}
