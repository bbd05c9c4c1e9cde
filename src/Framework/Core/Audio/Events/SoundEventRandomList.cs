namespace Vrex;

/// <summary>Plays one of several events by chance.</summary>
public class SoundEventRandomList : SoundEventList
{
    /// <summary>So many plays in a row all differ.</summary>
    public int uniqueRandomElementsCount = 1;

    readonly List<SoundEventBase> denyEvents = [];

    protected override SoundEventBase Next() => events.RandomElement(denyEvents, uniqueRandomElementsCount)!;
}
