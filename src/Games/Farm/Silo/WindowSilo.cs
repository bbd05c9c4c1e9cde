namespace Vrex.UI.FARM;

/// <summary>Shows how long the silo can store income, and sells its next level.</summary>
public class WindowSilo : Window
{
    /// <summary>Rank needed for the second level. Each further level needs one rank more.</summary>
    const long FirstRank = 3;
    const long Minute = 60;

    public Button btnClose = null!, btnUpgrade = null!;

    /// <summary>Text about the time for which the silo can store income.</summary>
    public Label description = null!;

    /// <summary>Price of the next level.</summary>
    public Label price = null!;

    /// <summary>Storage time that the next level adds.</summary>
    public Label delta = null!;

    /// <summary>Message whether the player's rank is high enough for the next level, or that there is none.</summary>
    public Label status = null!;
    public Image iconPrice = null!, iconMain = null!;
    /// <summary>Parent of the row with the silo's pictures.</summary>
    public Transform levelsParent = null!;

    /// <summary>Colour of a price that the player can't pay.</summary>
    public Color dear = Color.White;

    /// <summary>Ids of the sounds of a normal upgrade, and of one that gives the silo a new picture.</summary>
    public int soundUpgrade = -1, soundLevelUp = -1;

    readonly List<ItemSilo> items = [];

    static DataSilos Silos => DataFarm.Current.Silos;

    public void UpdateUI()
    {
        ItemSilo.Draw(iconMain, iconMain.Transform, Silos.CurrentGrade);
        description.SetText(() => "silo_text".Translate(Wording.HowLong(Silos.CurrentSilo.Reference.period * Minute).Color("#00ff00ff")));
        btnUpgrade.Object.Active = !Silos.MaxLevel;
        if (Silos.NextSilo is { } next) Offer(next.Reference);
        else
        {
            delta.Text = "";
            status.Text = "silo_maxed".Translate();
        }
        foreach (var (grade, item) in items.Index()) item.Initialize(grade);
    }

    public void Upgrade()
    {
        Sounds?.Play(Silos.NextSilo!.Reference.levelUp ? soundLevelUp : soundUpgrade);
        Silos.Buy(Payer!);
    }

    protected override void Initialize()
    {
        Silos.OnLevelBought += UpdateUI;
        btnClose.Clicked.Add(() => Close(-1));
        btnUpgrade.Clicked.Add(Upgrade);
        for (var grade = 0; grade < Silos.Reference.items.Count(level => level.levelUp); grade++)
        {
            items.Add(UIItemType.ItemSilo.Create<ItemSilo>(levelsParent, grade)!);
            // The gaps between the pictures grow with their sizes.
            items[grade].Transform.Offset = new(grade * (145 + 5 * grade) + 50, -75);
        }
        base.Initialize();
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        UpdateUI();
    }

    void Offer(ReferenceSilo next)
    {
        var needed = Silos.CurrentLevel + FirstRank;
        var hasRank = DataFarm.Current.Rank.Current?.Level >= needed;
        delta.SetText(() => "+" + Wording.HowLong(next.delta * Minute));
        status.SetText(() => hasRank ? "silo_readyToUpgrade".Translate() : "silo_levelRequirement".Translate(needed));
        btnUpgrade.Offer = next;
        var canPay = next.price.Check(Payer!, 1);
        btnUpgrade.Interactable = hasRank && canPay;
        price.Color = canPay ? Color.White : dear;
        price.SetText(() => next.price.GetAmount(Payer!, 1).ToDecimal());
        iconPrice.Picture = Resources.Load<Picture>(next.price.Icon);
    }
}

/// <summary>One of the silo's pictures in a row. It is dark until the silo has reached it.</summary>
public class ItemSilo : UIBase, IUIItemRect
{
    public Image icon = null!;

    /// <summary>Tick that is shown once the silo has reached the picture.</summary>
    public Image checker = null!;

    public UIItemType ItemType => UIItemType.ItemSilo;

    /// <summary>Shows a picture of the silo and sets its size.</summary>
    /// <param name="picture">Image that shows the silo.</param>
    /// <param name="scaled">Object to scale.</param>
    /// <param name="grade">Number of the picture, from 0.</param>
    public static void Draw(Image picture, Transform scaled, long grade)
    {
        var scale = 0.6f + grade / 25f;
        picture.Picture = Resources.Load<Picture>($"{DataFarm.Current.Silos.Reference.siloIconsPath}_{grade + 1}");
        scaled.LocalScale = new(scale, scale, 1);
    }

    /// <summary>Sets up the view. Parameter: the number of the picture, from 0.</summary>
    public void Initialize(params object?[] parameters)
    {
        if (DataFarm.Current.Silos.CurrentGrade >= parameters.Int()) icon.Color = checker.Color = Color.White;
        Draw(icon, Transform, parameters.Int());
    }

    public void DestroySelf() => Object.Destroy();
}
