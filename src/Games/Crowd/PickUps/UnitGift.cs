namespace Vrex.CROWD;

/// <summary>Statuette of a skin that the player has not unlocked. Collecting enough of them unlocks the skin. A bot gets nothing for it.</summary>
public class UnitGift : MonoBehaviourGangs
{
    const string UsualPodium = "label_usual";

    /// <summary>Shows the skin's statuette mesh. If null, a random one of <see cref="variants"/> is shown.</summary>
    public MeshView? renderer;
    public SceneObject[] variants = [];

    /// <summary>Effect and sound on pick-up. -1 for none.</summary>
    public int getEffect = -1, getSound = -1;

    /// <summary>Special day on which each statuette counts several times, by <see cref="SettingName.Count"/>.</summary>
    public GameEventProcessor? eventProcessor;

    DataLong? dataLong;

    public void Init(DataUnitGift dataUnitGift)
    {
        dataLong = dataUnitGift.DataLong;
        Object.Name = $"gift[{dataUnitGift.dataLongId}]";
        if (renderer == null) variants.RandomElement()?.Active = true;
        else if (dataUnitGift.DataUnit?.Reference is { } skin) Show(renderer, skin);
    }

    public void Get(bool isMine, PlayerCrowd player)
    {
        Object.Active = false;
        if (isMine) Collect(player);
        Effects?.Play(getEffect, Transform.Position, Quaternion.Identity);
    }

    void Show(MeshView statuette, ReferenceUnitCrowd skin)
    {
        (statuette.Mesh, statuette.Material) = (skin.MeshNA, skin.Material ?? statuette.Material);
        Object.Find("Podium/" + (skin.TypeUnit == "" ? UsualPodium : skin.TypeUnit))?.Active = true;
    }

    void Collect(PlayerCrowd player)
    {
        var count = (long)(eventProcessor?.ValueOf(SettingName.Count) ?? 1);
        dataLong?.Increment(count);
        if (getSound != -1) Sounds?.Play(getSound);
        ShowNotice(Page.Congratulation, dataLong?.GetText(), Color.White, NoticeSeconds, getSound);
        player.MatchStats.IncrementStat(Stat.Statuette, count);
    }
}

/// <summary>A skin that statuettes unlock, and the saved number of statuettes collected for it.</summary>
public class DataUnitGift
{
    public string dataLongId = "", dataUnitId = "";

    public DataLong? DataLong => field ??= ExtensionsBase.GetData<DataLong>(ReferenceType.Longs, dataLongId);
    public DataUnitCrowd? DataUnit => field ??= ExtensionsBase.GetData<DataUnitCrowd>(ReferenceType.Units, dataUnitId);
}
