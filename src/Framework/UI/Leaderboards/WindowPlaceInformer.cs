using System.Globalization;

namespace Vrex;

/// <summary>Animates the player's rise on a leaderboard: his row moves up past the players that he has overtaken.</summary>
public class WindowPlaceInformer : Window
{
    /// <summary>Largest number of invented rows added below the last place, so that there is something to overtake.</summary>
    const int MostAdded = 30;

    /// <summary>Number of places below the player's new one from which the place shown in his row counts up.</summary>
    const int PlacesBefore = 30;

    /// <summary>Scroll position at which the list slows down, from 0 for the bottom to 1 for the top.</summary>
    const float HighestView = 0.95f;

    /// <summary>Opacity of the rows while they rush past. Too quick to be read, they would only flicker.</summary>
    const float RushingOpacity = 0.08f;

    /// <summary>Parent of the leaderboard's rows.</summary>
    public Transform parent = null!;
    public ScrollView scroll = null!;

    /// <summary>Group of all rows but the player's own during the animation.</summary>
    public WidgetGroup rows = null!;

    /// <summary>Parent of the player's row during the animation.</summary>
    public Transform itemParent = null!;

    /// <summary>Scrolling speed: the least, in lengths of the list per second, and what is added for each unit of the distance that is left.</summary>
    public float minSpeed = 0.05f, lerpSpeed = 0.00025f;
    public Label caption = null!;

    /// <summary>Id of the record with the rewards for the leaderboard's places.</summary>
    public string dataRewardsId = "rewards.place.tournament";

    readonly List<ItemTop> items = [];
    DataTop? dataTop;
    ReferenceRewardsPlace? reward;
    long delta;

    /// <summary>Fills the window. Parameters: the leaderboard and the number of places that the player has climbed.</summary>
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
        rows.Opacity = 1;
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
            rows.Opacity = RushingOpacity;
            foreach (var wait in ClimbPast(mine, neighbour)) yield return wait;
            rows.Opacity = 1;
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
        // The last part of the way to the top places, at the lowest speed.
        for (var end = TransformMapper.HeightOf(neighbour.Transform, scroll); view < end; view += Clock.Delta * minSpeed)
        {
            scroll.NormalizedPosition = new(0, view);
            yield return Wait.NextFrame;
        }
    }

    /// <summary>Adds invented members below the last one.</summary>
    void AddBelow()
    {
        for (var i = Math.Min(MostAdded, delta); i > 0; i--)
        {
            var last = items[^1].DataMember;
            var nicks = dataTop!.Reference?.nicks ?? [];
            Add(new(last.Serialize())
            {
                Nick = nicks.Count > 0 ? nicks[GameRandom.Generator.Next(nicks.Count)] : "",
                PlayerId = GameRandom.Generator.Next(100_000, 1_000_000).ToString(CultureInfo.InvariantCulture),
                Score = Math.Max(last.Score - GameRandom.Generator.Next(1, 5), 0),
                IsMe = false,
                Place = last.Place + 1,
            }, climbed: 0);
        }
    }

    static float HeightOf(ItemTop item) => item.Transform.Position.Y;
}
