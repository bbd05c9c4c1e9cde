namespace Vrex.CROWD;

/// <summary>The player's crowd as shown in the main menu, in rows behind its leader. The same people then play the match.</summary>
public class Preview
{
    const int RowLength = 6, Team = 0;
    const float Spacing = 2;

    /// <summary>Idle animations of the followers. They alternate along the rows, so that the people don't move in step.</summary>
    static readonly string[] waiting = ["sway", "hop", "breathe", "sway", "breathe", "skip", "breathe"];

    readonly List<ColliderInfoCrowd> units = [];
    Transform? currentEffect;
    int currentEffectId = -1;

    /// <summary>Skin that the people wear. If it is set to null, the next <see cref="Show"/> creates them anew, at a free spawn point.</summary>
    public DataUnitCrowd? Skin { get; set; }
    public ColliderInfoCrowd? Leader => units.FirstOrDefault();
    public IEnumerable<ColliderInfoCrowd> Followers => units.Skip(1);
    public bool IsLeaderAlone { get; private set; }
    public int Rows => (units.Count + RowLength - 2) / RowLength;

    static long FollowersWanted => PlayerCounters.Peoples?.Value + PlayerCounters.PeoplesBonus?.Value ?? 0;

    /// <summary>Shows the crowd in a skin. Rebuilds it only if the skin or the number of followers has changed.</summary>
    public void Show(DataUnitCrowd? skin)
    {
        if (skin == Skin && units.Count == FollowersWanted + 1) return;
        var spot = (Skin != null ? Leader?.Transform : null)?.Position ?? MonoBehaviourGangs.FreePoint(Team)?.Position ?? Vector3.Zero;
        Destroy();
        Skin = skin;
        if (skin == null) Log.Error("SKIN IS NULL!!!");
        else if (Add(skin)) Gather(skin, spot);
    }

    /// <summary>Hides or shows everybody but the leader. Shops show the leader alone, from another side.</summary>
    public void ShowLeaderAlone(bool isAlone)
    {
        var isOtherView = IsLeaderAlone != isAlone;
        IsLeaderAlone = isAlone;
        foreach (var follower in Followers) follower.Model.Active = !isAlone;
        Leader?.Customizer?.EnableCrown(!isAlone, isMine: false);
        LineUp();
        if (isOtherView) MonoBehaviourBase.MainCamera?.Transform.Object.GetBelow<CameraFraming>()?.Cut(this);
    }

    /// <summary>Shows an effect on the leader. A permanent effect stays; any other plays once.</summary>
    public void DrawEffect(DataEffectCrowd? effect)
    {
        if (Leader?.Model.Transform is not { } model || effect?.Reference is not { } record) return;
        PutEffectAway();
        if (record.ObjectGroup == ObjectGroup.Permanent) (currentEffect, currentEffectId) = (CustomizerCrowd.PlayEffectOn(model, record.EffectId), record.EffectId);
        else MonoBehaviourBase.Effects?.Play(record.EffectId, model.Position, model.Rotation);
    }

    public void DrawPermanentEffect() => DrawEffect(MonoBehaviourGangs.DataEffects?.GetCurrent(ObjectGroup.Permanent));

    /// <summary>Ends the idle animations and switches to the simple meshes, just before a match.</summary>
    public void StopWaiting()
    {
        foreach (var unit in units)
        {
            unit.Customizer?.SetQuality(false);
            unit.Customizer?.Gesture("join");
        }
    }

    public void Destroy()
    {
        PutEffectAway();
        foreach (var unit in units) unit.AliveOrNull()?.Remove();
        units.Clear();
    }

    void Gather(DataUnitCrowd skin, Vector3 spot)
    {
        Leader!.PlaceAt(spot);
        MonoBehaviourBase.MainCamera?.SetTarget(Leader.Model.Transform);
        for (var i = 0; i < FollowersWanted; i++) Add(skin);
        ShowLeaderAlone(UnlockNotifier.IsShop(MonoBehaviourBase.UI?.CurrentPage));
        DrawPermanentEffect();
    }

    /// <summary>Adds a person with the detailed mesh, which is used until the match starts. Returns false if the skin has no template.</summary>
    bool Add(DataUnitCrowd skin)
    {
        if (GameManagerCrowd.InstantiateUnit(skin) is not { } unit) return false;
        unit.Customizer?.SetQuality(true);
        units.Add(unit);
        return true;
    }

    /// <summary>
    /// Places everybody in rows that face the camera. Only the models turn, since the formation in the match depends on the rotation of
    /// the leader's body.
    /// </summary>
    void LineUp()
    {
        if (Leader == null) return;
        var facing = EulerAngles.LookRotation(-MonoBehaviourBase.MainCamera?.Transform.Forward ?? Vector3.UnitZ);
        foreach (var (index, unit) in units.Index())
        {
            if (index > 0) unit.PlaceAt(Leader.Transform.Position + Vector3.Transform(PlaceOf(index - 1), facing));
            unit.Model.Transform.Rotation = facing;
            unit.Customizer?.Gesture(index == 0 ? "lead" : waiting[index % waiting.Length]);
        }
    }

    static Vector3 PlaceOf(int follower) => new Vector3(follower % RowLength - (RowLength - 1) / 2f, 0, -(follower / RowLength + 1)) * Spacing;

    void PutEffectAway()
    {
        if (currentEffect != null) MonoBehaviourBase.Effects?.PutIntoPool(currentEffectId, currentEffect);
        currentEffect = null;
    }
}
