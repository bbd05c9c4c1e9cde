namespace Vrex;

/// <summary>
/// Quest for reaching a place on a leaderboard. Its grades are passed without rewards when the player's place is good
/// enough. The quest is completed after the last grade.
/// </summary>
public class ReferenceQuestRating : ReferenceQuest
{
    /// <summary>Progress of the quest while the player takes no part in the leaderboard.</summary>
    public const double NoPlace = 9999;

    /// <summary>Id of the leaderboard.</summary>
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

    /// <summary>Player's place on the leaderboard, from 1.</summary>
    double Place => Top is { Entered: true, Place: >= 0 and var place } ? place + 1 : NoPlace;
}
