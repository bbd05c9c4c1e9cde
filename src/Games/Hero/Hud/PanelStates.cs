namespace Vrex.HERO;

/// <summary>Panel during a run: gold, progress towards the friend, weapons, and the menu button.</summary>
public class PanelStates : Window
{
    const int GoldDigits = 5;

    public Button settingsButton = null!;
    public WidgetGroup alphaWindow = null!;
    public Transform resourceItemsPlacer = null!, inventoryPlacer = null!;
    public Slider progressSlider = null!;

    /// <summary>Portraits on the progress bar. The hero's moves along it towards the friend's.</summary>
    public Image? heroPortrait, friendPortrait;

    public ReferenceGetter goldResource = new(ReferenceType.Resources, "resources.gold");

    /// <summary>Not used. This panel has no counters for them.</summary>
    public ReferenceGetter? starsResource, crownResource;

    /// <summary>Seconds in which the panel fades out and in.</summary>
    public float elementsHideTime = 0.5f, elementsShowTime = 0.5f;

    readonly List<ItemWeaponHero> weapons = [];
    ItemResource? gold;
    Routine? fade;

    public IReadOnlyList<ItemWeaponHero> Weapons => weapons;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.PlayerDie) UpdateButtonsState(false);
    }

    public void UpdateData()
    {
        gold ??= UIItemType.ItemResource.Create<ItemResource>(resourceItemsPlacer, goldResource.Data, 0, GoldDigits);
        heroPortrait?.Picture = Heroes.Current?.Reference.LoadPicture("portrait");
        friendPortrait?.Picture = Resources.Load<Picture>(Stages.Current?.Reference.Icon ?? "");
        ItemWeaponHero.Fill(weapons, Heroes.Current?.Weapons.ItemsSorted ?? [], _ => inventoryPlacer, inventoryShow: false);
    }

    public void UpdateProgress(float value) => progressSlider.Value = Battle.StageProgress;

    public void UpdateWeapon(ItemWeaponHero item, params object?[] parameters) => item.Initialize(parameters);

    public void UpdateButtonsState(bool state)
    {
        foreach (var cell in weapons) cell.SetActive(state);
        settingsButton.Enabled = state;
    }

    public void SendLastPage() => SendToUI(Message.LastPage, UI?.CurrentPage);

    /// <summary>Opens the menu. Ignored if the page has changed, so that a late press can't leave the death or rescue.</summary>
    public void OnSettingsClick()
    {
        if (settingsButton.Enabled && UI?.CurrentPage == Page.GameMode) SendToUI(Message.RequestPage, Page.FastMenu, Page.GameMode);
    }

    protected override void Init()
    {
        GameController?.OnChangedStageProgress += UpdateProgress;
        pressEffect.Wire(settingsButton, OnSettingsClick);
    }

    protected override void OnFrame()
    {
        if (InputState.WentDown(Key.Escape)) OnSettingsClick();
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        UpdateData();
        UpdateButtonsState(PlayerData is not { IsDead: true });
        fade?.Stop();
        fade = StartRoutine(alphaWindow.Fade(0, 1, elementsShowTime));
        Battle.CoinHolderTransform = gold?.image?.Transform;
    }

    /// <summary>Fades out the panel. On the first stage it stays, except when the menu opens.</summary>
    protected override void ProcessClose(object?[] parameters)
    {
        var isAtOnce = gold == null || parameters.Get<Page>(0) == Page.FastMenu;
        if (!Object.Active || !isAtOnce && Stages.CurrentStage == 0) return;
        UpdateButtonsState(false);
        fade?.Stop();
        fade = StartRoutine(alphaWindow.Fade(alphaWindow.Opacity, 0, isAtOnce ? 0 : elementsHideTime));
        if (isAtOnce) base.ProcessClose(parameters);
        else StartRoutine(CloseAfter(fade, parameters));
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        GameController?.OnChangedStageProgress -= UpdateProgress;
    }

    static IGameController? GameController => HeroServices.GameController;

    IEnumerator<Wait> CloseAfter(Routine fading, object?[] parameters)
    {
        yield return Wait.Until(fading);
        if (!IsShown) base.ProcessClose(parameters);
    }
}
