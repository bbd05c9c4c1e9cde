namespace Vrex;

/// <summary>
/// To reach a place on a leaderboard. The player climbs through the grades as the place meets them, and has completed the
/// quest after the last one.
/// </summary>
public class ReferenceQuestRating : ReferenceQuest
{
    /// <summary>The amount of a quest of somebody who takes no part.</summary>
    public const double NoPlace = 9999;

    [Saved] public string topId = "tops.earnings";

    DataTop? dataTop;

    public override string QuestType => "quest.rating";
    public override string Name { get => NameWithTarget(); set => name = value; }

    public override void Init() => Watch(Top);

    public override void Check()
    {
        if (Data is not { } quest) return;
        quest.SetAmount(Place);
        if (quest.State != QuestState.Started) return;
        if (CurrentGrade is null)
        {
            Complete();
        }
        else if (IsTargetReached)
        {
            quest.Level++;
            quest.Send();
        }
    }

    protected override bool IsAutoAdvancing => true;
    protected override bool IsTargetReached => Place <= CurrentGrade?.amount;

    DataTop? Top => dataTop ??= ExtensionsBase.GetData<DataTop>(ReferenceType.Tops, topId);

    /// <summary>Counted from 1.</summary>
    double Place => Top is { Entered: true, Place: >= 0 and var place } ? place + 1 : NoPlace;
}
