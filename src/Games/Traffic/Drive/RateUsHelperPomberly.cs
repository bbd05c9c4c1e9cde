namespace Vrex;

/// <summary>Asks the player to rate the game at every fifth level, from level 20 on.</summary>
public class RateUsHelperPomberly : RateUsHelperBase
{
    const int FirstLevel = 20, Interval = 5;

    public override void Init(IPayer payer)
    {
        if (ExtensionsBase.GetDatas<DataLevels>(ReferenceType.Scenes) is { Current: >= FirstLevel and var level } && level % Interval == 0) base.Init(payer);
    }
}
