using ZuTools;

namespace Vrex.UI.FACULTY;

/// <summary>Entry of the main menu. Its name determines its caption, its picture and the page that it opens.</summary>
public class ItemMenuFaculty : ItemFaculty
{
    public Label text = null!;
    public Image? icon;
    public Button? button;

    string entry = "";

    public override UIItemType ItemType => UIItemType.ItemMenu;

    /// <param name="parameters">Index and size, as in the base class, and the <see cref="FacultyMenu"/> entry.</param>
    public override void Initialize(params object?[] parameters)
    {
        base.Initialize(parameters);
        entry = parameters.Get<FacultyMenu>(0).ToString().ToLowerInvariant();
        text.SetText(() => $"menu_item_{entry}".Translate());
        icon?.Picture = ZuToolBox.LoadSprite(entry);
    }

    protected override void Init() => pressEffect.Wire(button, () => SendToUI(Message.RequestPage, Page.Tutorial, entry));
}

/// <summary>Entries of the main menu. Text key, picture and page of an entry are named after it, in lower case.</summary>
public enum FacultyMenu { None = 0, Training = 1, Towers = 2, Statistics = 3, Achievements = 4, Options = 5, Empty = 6 }
