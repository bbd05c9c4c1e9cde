using System.Reflection;
using System.Runtime.CompilerServices;

namespace Departments.Tests;

static class Classes
{
    /// <summary>The content names classes that no test calls.</summary>
    [ModuleInitializer]
    internal static void Load()
    {
        Assembly.Load("Framework");
        Assembly.Load("Departments");
    }
}
