namespace Vrex;

/// <summary>Window that shows how the player has climbed on a leaderboard: his row rises past some of the rows that he has overtaken.</summary>
public class WindowPlaceInformer : Window
{
    /// <summary>Seconds until the climb begins, in which the window opens, and duration of the climb, however many places it is.</summary>
    const float OpeningTime = 0.5f, ClimbTime = 2.5f;

    /// <summary>Parent of the leaderboard's rows.</summary>
    public Transform parent = null!;
    public ScrollView scroll = null!;
    public Label caption = null!;

    /// <summary>Id of the record that lists the reward for each place.</summary>
    public string dataRewardsId = "rewards.place.tournament";

    readonly List<ItemTop> items = [];

    /// <summary>
    /// Fills the window. Parameters: the leaderboard and the number of places that the player has climbed. If the climb has waited for
    /// this window, its places are counted again instead, since other players may have moved meanwhile.
    /// </summary>
    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        if (parameters.Get<DataTop>(0) is not { } top) return;
        caption.Text = top.ReferenceId.Translate();
        var before = top.PlaceBeforeClimb ?? top.Place + parameters.Get<long>(0);
        Draw(top, Math.Min(before, top.Members.Items.Count - 1) - top.Place);
        top.PlaceBeforeClimb = null;
        top.SaveLastPlace();
    }

    void Draw(DataTop top, long climbed)
    {
        foreach (var item in items) item.DestroySelf();
        items.Clear();
        var rewards = GetRef<ReferenceRewardPlaceContainer>(ReferenceType.RewardsPlace, dataRewardsId)?.rewards;
        foreach (var member in top.Members.Items)
            if (UIItemType.ItemTop.Create<ItemTop>(parent, member, climbed, rewards) is { } made) items.Add(made);
        if (items.Find(item => item.DataMember.IsMe) is { } mine) StartRoutine(Climb(mine, (int)climbed));
    }

    /// <summary>
    /// Lets the player's row rise to its new place from the lower end of the view, or from the old place if that is in view. The list
    /// stands still: rows that rush past can't be read, and flicker.
    /// </summary>
    IEnumerator<Wait> Climb(ItemTop mine, int climbed)
    {
        var column = parent.Object.Get<Column>()!;
        column.Enabled = true;
        scroll.ScrollTo(mine.Transform);
        Layout.Update(scroll.Transform); // The rows that are in view are needed now.
        var overtaken = items.Skip(items.IndexOf(mine) + 1).Take(climbed).TakeWhile(IsInView).ToList();

        // Until the end, the rows are moved one by one, and the player's is in front.
        column.Enabled = false;
        mine.Transform.SiblingIndex = items.Count;
        var top = mine.Transform.LocalPosition.Y;
        for (var time = -OpeningTime; time < ClimbTime; time += Clock.UiDelta)
        {
            Show(overtaken.Count * (1 - Easing.InOut(Easing.SineIn, Math.Max(time / ClimbTime, 0))));
            yield return Wait.NextFrame;
        }
        Show(0);
        // The rows keep showing the announced climb. Don't update them: their members can have changed places since.
        mine.Transform.SiblingIndex = items.IndexOf(mine);
        column.Enabled = true;

        // Moves the rows to where they are while this many players are still to be overtaken.
        void Show(float left)
        {
            Move(mine, left);
            var next = (int)MathF.Round(left);
            mine.SetPosition(mine.DataMember.Place + 1 + (next == overtaken.Count ? climbed : next));
            for (var i = 0; i < overtaken.Count; i++)
            {
                Move(overtaken[i], i + 1 - Math.Clamp(left - i, 0, 1));
                overtaken[i].SetPosition(overtaken[i].DataMember.Place + (i < next ? 0 : 1));
            }
        }

        void Move(ItemTop item, float rowsDown) =>
            item.Transform.LocalPosition = item.Transform.LocalPosition with { Y = top - rowsDown * (item.Transform.Size.Y + column.Spacing) };
    }

    bool IsInView(ItemTop item) => scroll.Transform.FromWorld(item.Transform.Position).Y > scroll.Transform.Area.Min.Y;
}
