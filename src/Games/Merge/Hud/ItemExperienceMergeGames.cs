using System.Globalization;

namespace Vrex;

/// <summary>Shows the player's rank and the progress to the next one. Merging ships sends an experience effect flying to it.</summary>
public class ItemExperienceMergeGames : UIBase, IUIItem, ISubscriber
{
    /// <summary>Seconds that the experience effect flies.</summary>
    const float FlightTime = 1;

    public Image? icon;
    public Label? userLevelText, userName;

    /// <summary>Shows the experience points, such as "3 / 10". If it is set, <see cref="userLevelText"/> stays unused.</summary>
    public Label? expText;

    /// <summary>Progress to the next rank in percent.</summary>
    public Label? percentText;

    /// <summary>Bar for the progress to the next rank.</summary>
    public Image fillExpImage = null!;
    public Slider? slider;
    public string dataUserNameStringId = "strings.login";

    /// <summary>Id of the effect that flies from a merged ship to the bar.</summary>
    public int expEffectId = 10;

    IRank? rank;
    DataString? dataString;

    public override string Description { get; set; } = "[ItemExpierence]";
    public UIItemType ItemType => UIItemType.ItemExperience;

    /// <summary>Sets up the view. Parameters: name of its object, and its index among its siblings.</summary>
    public void Initialize(params object?[] parameters)
    {
        Object.Name = parameters.Get<string>(0) ?? "ItemExperience";
        Transform.SiblingIndex = parameters.Get<int>(0);
    }

    public void DestroySelf() => Object.Destroy();

    public void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.MergeUnit when parameters.Get<Transform>(0) is { } merged: PlayEffect(merged); break;
            case Message.RankUp:
                rank = parameters.Get<IRank>(0) ?? rank;
                UpdateInfo();
                break;
        }
    }

    public void UpdateInfo()
    {
        if (rank == null) return;
        if (expText != null) expText.SetText(() => $"{rank.Expa?.current.ToFormatNumber()} / {rank.Expa?.max.ToFormatNumber()}");
        else if (userLevelText != null) userLevelText.Text = rank.Level.ToString(CultureInfo.InvariantCulture);
        icon?.Picture = rank.IconSprite ?? icon.Picture;
        OnUpdateRank();
        UpdateUserName();
    }

    /// <summary>Updates the progress to the next rank.</summary>
    public void OnUpdateRank()
    {
        if (rank?.Expa is not { } way) return;
        // After the last rank, the bar stays full.
        fillExpImage.Amount = way.Peaked ? 1 : way.Percent;
        slider?.Value = fillExpImage.Amount;
        percentText?.SetText(() => $"{(int)(fillExpImage.Amount * 100)}".AsPercent());
    }

    public void UpdateUserName()
    {
        if (dataString != null) userName?.SetText(() => dataString.Value);
    }

    /// <summary>Lets the experience effect fly from the merged ship to the progress bar.</summary>
    public void PlayEffect(Transform target)
    {
        if (Effects?.Play(expEffectId, target.Position, Quaternion.Identity) is not { Parent: { } space } effect) return;
        effect.TweenPosition(() => OnEndEffect(effect), space.FromWorld(fillExpImage.Transform.Position), FlightTime, TweenMode.OneWay);
    }

    public void OnEndEffect(Transform effect)
    {
        Effects?.PutIntoPool(expEffectId, effect);
        OnUpdateRank();
    }

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        ExtensionsBase.AddSubscriber(StaticType.RankSystem, this);
        rank = RankSystem?.Current;
        dataString = GetData<DataString>(ReferenceType.Strings, dataUserNameStringId);
        dataString?.OnChangedItem += UpdateUserName;
        GetData<DataResource>(ReferenceType.Resources, "resources.experience")?.OnChangedItem += OnExperience;
        UpdateInfo();
    }

    /// <summary>Delays the progress bar until the effect of a merge has arrived. Experience from other sources is delayed, too.</summary>
    void OnExperience() => After(FlightTime, OnUpdateRank);
}
