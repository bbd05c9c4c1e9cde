/*
 * Fills the tab with gold, income, upgrades, leaderboard place, name and rank. UpdateStatusTab
 * refreshes all of it, while UpdateGold and UpdateSlots can each renew a single value. Both go
 * through ShowParameter, which creates a view on first use and keeps it in the field passed by
 * reference. The upgrade icons are created once, guarded by hasBonuses.
 */
namespace Vrex;

public partial class WindowCareerMergeGame
{
    public Image imgUserRank = null!;
    public Label txtUserLevel = null!, txtUserName = null!;

    /// <summary>The place on the leaderboard. Its block is there only for players who take part.</summary>
    public Label txtUserRankLevel = null!;
    public SceneObject rankInformer = null!;

    public Transform ctrParamGoldCountView = null!, ctrParamGoldEarningView = null!;

    /// <summary>Where the upgrades are listed.</summary>
    public Transform ctrEquipmentsIcons = null!;
    public string[] permanentBonusesIds = ["permanentBonuses.trackEarning", "permanentBonuses.unitsDiscount"];
    public string dataTopId = "tops.earnings";

    IUIItem? goldCountItemView, goldDeltaItemView;
    bool hasBonuses;

    static DataResource? Gold => GetData<DataResource>(ReferenceType.Resources, "resources.gold");
    static DataSlots? Slots => GetDatas<DataSlots>(ReferenceType.Slots);

    void UpdateStatusTab()
    {
        UpdateGold();
        UpdateSlots();
        UpdatePermanentBonuses();
        // Places count from 0, so the best one, 0, is shown as 1. A missing top, or one not
        // entered, gives 0, which hides the block.
        var place = (GetDatas<DataTops>(ReferenceType.Tops)?.Dictionary.GetValueOrDefault(dataTopId) as DataTop) is { Entered: true } top ? top.Place + 1 : 0;
        rankInformer.Active = place > 0;
        txtUserRankLevel.Text = place.ToFormatNumber();
        txtUserName.Text = UserName?.Value ?? "";
        // The rank comes last because the method ends here without one. Its label and picture then
        // keep what they showed before.
        if (RankSystem?.Current is not { } rank) return;
        txtUserLevel.Text = $"{"label_level".Translate()} {rank.Level}";
        imgUserRank.Picture = Resources.Load<Picture>(rank.Icon) ?? imgUserRank.Picture;
    }

    void UpdateGold() => ShowParameter(ref goldCountItemView, ctrParamGoldCountView, "c_gold_count", Gold?.Value ?? 0);
    void UpdateSlots() => ShowParameter(ref goldDeltaItemView, ctrParamGoldEarningView, "c_earnng_pc", Slots?.EarningInSecond ?? 0);

    /// <summary>Gold changes all the time, so its view stays and only shows the new value.</summary>
    static void ShowParameter(ref IUIItem? view, Transform place, string caption, double value)
    {
        // The order must be the same for creating and updating, as both branches pass this array
        // on. The icon is that of gold for income as well.
        object?[] parameters = [caption, value.ToFormatNumber(), (Gold?.Reference as ReferenceResource)?.Icon];
        if (view == null) view = UIItemType.ItemParamView.Create(place, parameters);
        else view.Initialize(parameters);
    }

    /// <summary>Each follows its upgrade by itself.</summary>
    void UpdatePermanentBonuses()
    {
        if (hasBonuses) return;
        // Set before the icons are created and not reset here, so later changes to the ids have no
        // effect on the list.
        hasBonuses = true;
        foreach (var id in permanentBonusesIds)
            UIItemType.ItemEquipmentIcon.Create(ctrEquipmentsIcons, GetData<DataPermanentBonus>(ReferenceType.PermatentBonuses, id));
    }
}
