namespace Vrex;

/// <summary>Asks for a rating at every fifth level, once the player has come far.</summary>
public class RateUsHelperPomberly : RateUsHelperBase
{
    const int FirstLevel = 20, Interval = 5;

    public override void Init(IPayer payer)
    {
        if (ExtensionsBase.GetDatas<DataLevels>(ReferenceType.Scenes) is { Current: >= FirstLevel and var level } && level % Interval == 0) base.Init(payer);
    }
}
