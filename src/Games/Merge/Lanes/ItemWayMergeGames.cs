namespace Vrex;

/// <summary>One lane: a way over the sea, with room for one ship. An empty one is pale.</summary>
public class ItemWayMergeGames : UIBase, IUIItem
{
    const float Pale = 0.4f, BlinkTime = 0.1f;

    /// <summary>Parent of the ship. Its coordinates are those of the way.</summary>
    public Transform UnitsRoot { get; set; } = null!;
    public WidgetGroup canvasGroup = null!;
    public Way Way { get; set; } = null!;

    /// <summary>Marks every second lane.</summary>
    public SceneObject back = null!;

    ItemUnitSpawnMergeGames? unit;
    Routine? blinkRoutine;

    public UIItemType ItemType => UIItemType.ItemWay;

    /// <summary>The ship that is out on this lane.</summary>
    public ItemUnitSpawnMergeGames? Unit
    {
        get => unit;
        set
        {
            unit = value;
            SetActive(value != null);
        }
    }

    /// <summary>Takes the number of the lane, from 0.</summary>
    public void Initialize(params object?[] parameters)
    {
        var number = parameters.Get<int>(0);
        Object.Name = $"Way [{number}]";
        back.Active = number % 2 == 0;
        SetActive(false);
    }

    public void DestroySelf() => Object.Destroy();

    public void SetActive(bool value) => canvasGroup.Opacity = value ? 1 : Pale;

    /// <summary>Shows that there is no room.</summary>
    public void Blink(int times)
    {
        if (blinkRoutine?.IsRunning == true) return;
        blinkRoutine = StartRoutine(Blinking(times));
    }

    /// <summary>The lane may empty meanwhile, so it is asked anew how it looks.</summary>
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
