using Vrex.FARM;

namespace Vrex.UI.FACULTY;

/// <summary>The base of the faculty's windows.</summary>
public class WindowFaculty : Window
{
    /// <summary>It stays as it is, whatever the page.</summary>
    public bool permanent;

    public DataFaculty? Data => field ??= GetDatas<DataFaculty>(ReferenceType.Faculty);

    public override void Reaction(Message message, object?[] parameters)
    {
        if (!permanent) base.Reaction(message, parameters);
    }
}
