namespace Vrex;

/// <summary>A group of toggles of which one is selected. The selection can be saved in the local preferences.</summary>
public class ToggleContainer : UISender, ISubscriber
{
    /// <summary>The toggles of the group. If empty, all toggles below this object.</summary>
    public Toggle[] toggles = [];

    /// <summary>Message sent to the UI with the index of the selected toggle.</summary>
    public Message message = Message.None;

    /// <summary>Preference under which the selection is saved.</summary>
    public SaveKey saveKey;

    /// <summary>Whether the selection is saved. If not, it is lost with this object.</summary>
    public bool saveToPrefs = true;

    /// <summary>The saved preference for the selection. Subclasses can set it if <see cref="saveKey"/> is not enough to name it.</summary>
    protected SaveParameter? parameter;

    /// <summary>Index of the selected toggle.</summary>
    protected int current;

    SaveParameter Parameter => parameter ??= new SaveInt(saveKey, 0);

    public virtual void Reaction(Message message, object?[] parameters) { }

    /// <summary>Sets up the toggles and selects the one that was selected last.</summary>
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

    /// <summary>Saves and reports the selection. Called by a toggle when it is checked.</summary>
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

    /// <summary>Loads the selection at the end of the frame, for toggles that are created during it.</summary>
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

    /// <summary>Sends <see cref="message"/> with the index of the selected toggle.</summary>
    protected virtual void SelectToggle(int index) => Event(message, index);

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        if (UI is { } hub) AddSubscriber(hub);
        ReInit();
    }
}
