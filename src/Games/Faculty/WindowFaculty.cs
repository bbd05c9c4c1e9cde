using Vrex.FARM;

namespace Vrex.UI.FACULTY;

/// <summary>Base of the faculty's windows.</summary>
public class WindowFaculty : Window
{
    /// <summary>Whether the window ignores messages, such as a change of the page.</summary>
    public bool permanent;

    public DataFaculty? Data => field ??= GetDatas<DataFaculty>(ReferenceType.Faculty);

    public override void Reaction(Message message, object?[] parameters)
    {
        if (!permanent) base.Reaction(message, parameters);
    }
}
