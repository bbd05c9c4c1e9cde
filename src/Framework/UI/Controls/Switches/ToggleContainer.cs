namespace Vrex;

/// <summary>Toggles of which one is chosen. The choice stays among the local preferences.</summary>
public class ToggleContainer : UISender, ISubscriber
{
    /// <summary>Those below this object, if nothing is said.</summary>
    public Toggle[] toggles = [];

    /// <summary>Goes to the UI with the index of each choice.</summary>
    public Message message = Message.None;
    public SaveKey saveKey;

    /// <summary>Without it the choice lasts only as long as this object.</summary>
    public bool saveToPrefs = true;

    /// <summary>The preference that holds the choice, for those who need more than <see cref="saveKey"/> to name it.</summary>
    protected SaveParameter? parameter;
    protected int current;

    SaveParameter Parameter => parameter ??= new SaveInt(saveKey, 0);

    public virtual void Reaction(Message message, object?[] parameters) { }

    /// <summary>Takes in the toggles, and turns on the one that was chosen last.</summary>
    public void ReInit()
    {
        if (toggles.Length == 0) toggles = [.. Object.GetAllBelow<Toggle>()];
        var group = Object.GetOrAdd<ToggleGroup>();
        for (var i = 0; i < toggles.Length; i++)
        {
            if (toggles[i].Group != group) toggles[i].Group = group;
            if (toggles[i].Get<ToggleReactor>() is { } reactor)
            {
                reactor.Container = this;
                reactor.Index = i;
            }
        }
        Load();
    }

    public void Select(int index)
    {
        if (toggles.Length == 0)
        {
            CONSOLE.ColoredDebug.Log($"{Object.Name} [set toggles to array]", Object, ["red"]);
            return;
        }
        index = Math.Clamp(index, 0, toggles.Length - 1);
        if (toggles[index].Checked) current = index;
        Save();
        SelectToggle(current);
    }

    public virtual void Load()
    {
        if (toggles.Length == 0) return;
        current = Math.Clamp(saveToPrefs ? (int)Parameter.Load() : current, 0, toggles.Length - 1);
        if (toggles[current].Checked) Select(current);
        else toggles[current].Checked = true;
    }

    /// <summary>For toggles that are still to be made in this frame.</summary>
    public IEnumerator<Wait> LoadRoutine()
    {
        yield return Wait.FrameEnd;
        Load();
    }

    public virtual void Save()
    {
        Parameter.Value = current;
        if (saveToPrefs) Parameter.Save();
    }

    protected virtual void SelectToggle(int index) => Event(message, index);

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        if (UI is { } hub) AddSubscriber(hub);
        ReInit();
    }
}
