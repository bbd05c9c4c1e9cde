namespace Vrex;

/// <summary>A lane at sea for one ship. It is pale while it is empty.</summary>
public class ItemWayMergeGames : UIBase, IUIItem
{
    const float Pale = 0.4f, BlinkTime = 0.1f;

    /// <summary>Parent of the ship, in the same coordinates as <see cref="Way"/>.</summary>
    public Transform UnitsRoot { get; set; } = null!;

    /// <summary>Sets the opacity of the lane.</summary>
    public WidgetGroup canvasGroup = null!;

    /// <summary>The path that the ship sails.</summary>
    public Way Way { get; set; } = null!;

    /// <summary>Background of every second lane.</summary>
    public SceneObject back = null!;

    ItemUnitSpawnMergeGames? unit;
    Routine? blinkRoutine;

    public UIItemType ItemType => UIItemType.ItemWay;

    /// <summary>The ship on this lane, or null.</summary>
    public ItemUnitSpawnMergeGames? Unit
    {
        get => unit;
        set
        {
            unit = value;
            SetActive(value != null);
        }
    }

    /// <summary>Sets up the lane. Parameter: its index, from 0.</summary>
    public void Initialize(params object?[] parameters)
    {
        var number = parameters.Get<int>(0);
        Object.Name = $"Way [{number}]";
        back.Active = number % 2 == 0;
        SetActive(false);
    }

    public void DestroySelf() => Object.Destroy();

    /// <summary>Shows the lane as used or, pale, as empty.</summary>
    public void SetActive(bool value) => canvasGroup.Opacity = value ? 1 : Pale;

    /// <summary>Blinks to show that no lane is free.</summary>
    public void Blink(int times)
    {
        if (blinkRoutine?.IsRunning == true) return;
        blinkRoutine = StartRoutine(Blinking(times));
    }

    /// <summary>Checks for a ship at each blink, since the lane may become empty meanwhile.</summary>
    IEnumerator<Wait> Blinking(int times)
    {
        for (; times > 0; times--)
        {
            SetActive(unit == null);
            yield return Wait.Seconds(BlinkTime);
            SetActive(unit != null);
            yield return Wait.Seconds(BlinkTime);
        }
    }
}
