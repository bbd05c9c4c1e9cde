using System.Globalization;

namespace Vrex;

/// <summary>Shows the player's climb on a leaderboard: the own row floats past those that it has overtaken.</summary>
public class WindowPlaceInformer : Window
{
    /// <summary>As many rows follow the last place at most, so that there is something to climb past.</summary>
    const int MostAdded = 30;

    /// <summary>The player's row counts down from so many places below its own.</summary>
    const int PlacesBefore = 30;

    /// <summary>Further up the list does not go during the climb.</summary>
    const float HighestView = 0.95f;

    /// <summary>Holds the rows.</summary>
    public Transform parent = null!;
    public ScrollView scroll = null!;

    /// <summary>Where the player's row floats meanwhile.</summary>
    public Transform itemParent = null!;

    /// <summary>In views a second, and more of it for each unit of the way that is left.</summary>
    public float minSpeed = 0.05f, lerpSpeed = 0.00025f;
    public Label caption = null!;
    public string dataRewardsId = "rewards.place.tournament";

    readonly List<ItemTop> items = [];
    DataTop? dataTop;
    ReferenceRewardsPlace? reward;
    long delta;

    /// <summary>Takes the leaderboard and the places that the player has climbed.</summary>
    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        reward = GetRef<ReferenceRewardPlaceContainer>(ReferenceType.RewardsPlace, dataRewardsId)?.rewards;
        dataTop = parameters.Get<DataTop>(0);
        delta = parameters.Get<long>(0);
        if (dataTop == null) return;
        caption.Text = dataTop.ReferenceId.Translate();
        Draw(dataTop);
        dataTop.SaveLastPlace();
    }

    void Draw(DataTop top)
    {
        foreach (var item in items) item.DestroySelf();
        items.Clear();
        foreach (var member in top.Members.Items.Cast<DataMember>()) Add(member, member.IsMe ? delta : 0);
        if (items.Find(item => item.DataMember.IsMe) is { } mine) StartRoutine(PlaceAnimation(mine));
    }

    void Add(DataMember member, long climbed)
    {
        if (UIItemType.ItemTop.Create<ItemTop>(parent, member, climbed, reward) is { } made) items.Add(made);
    }

    IEnumerator<Wait> PlaceAnimation(ItemTop mine)
    {
        yield return Wait.NextFrame;
        AddBelow();
        var place = mine.Transform.SiblingIndex;
        var index = items.IndexOf(mine);
        var neighbour = items.ElementAtOrDefault(index + 1);
        mine.Transform.SiblingIndex = items[(int)Math.Min(delta + index, items.Count - 1)].Transform.SiblingIndex;
        yield return Wait.NextFrame;
        scroll.NormalizedPosition = Vector2.Zero;
        yield return Wait.NextFrame;
        if (neighbour != null)
        {
            mine.Transform.SetParentEmpty(itemParent);
            foreach (var wait in ClimbPast(mine, neighbour)) yield return wait;
        }
        mine.SetPosition(mine.DataMember.Place + 1);
        mine.Transform.SetParent(parent, stay: false);
        mine.Transform.SiblingIndex = place;
        yield return Wait.NextFrame;
        scroll.NormalizedPosition = new(0, TransformMapper.HeightOf(mine.Transform, scroll));
    }

    IEnumerable<Wait> ClimbPast(ItemTop mine, ItemTop neighbour)
    {
        mine.SetPosition(dataTop!.Place + PlacesBefore);
        var above = items.FindAll(item => HeightOf(item) > HeightOf(mine));
        var view = 0f;
        while (HeightOf(mine) < HeightOf(neighbour) && scroll.NormalizedPosition.Y < HighestView)
        {
            while (above is [.., var next] && HeightOf(next) < HeightOf(mine)) above.Remove(next);
            if (above is [.., var target]) mine.SetPosition(target.DataMember.Place + 1);
            view += Clock.Delta * Math.Max(Math.Abs(HeightOf(mine) - HeightOf(neighbour)) * lerpSpeed, minSpeed);
            scroll.NormalizedPosition = new(0, view);
            yield return Wait.NextFrame;
        }
        // The first places lie above that.
        for (var end = TransformMapper.HeightOf(neighbour.Transform, scroll); view < end; view += Clock.Delta * minSpeed)
        {
            scroll.NormalizedPosition = new(0, view);
            yield return Wait.NextFrame;
        }
    }

    /// <summary>Makes up members that follow the last one.</summary>
    void AddBelow()
    {
        for (var i = Math.Min(MostAdded, delta); i > 0; i--)
        {
            var last = items[^1].DataMember;
            var nicks = dataTop!.Reference?.nicks ?? [];
            Add(new(last.Serialize())
            {
                Nick = nicks.Count > 0 ? nicks[GameRandom.Source.Next(nicks.Count)] : "",
                PlayerId = GameRandom.Source.Next(100_000, 1_000_000).ToString(CultureInfo.InvariantCulture),
                Score = Math.Max(last.Score - GameRandom.Source.Next(1, 5), 0),
                IsMe = false,
                Place = last.Place + 1,
            }, climbed: 0);
        }
    }

    static float HeightOf(ItemTop item) => item.Transform.Position.Y;
}
