namespace Engine;

/// <summary>
/// Reads the language from the environment, since the runtime itself is kept culture-free and knows none.
/// </summary>
static class SystemLanguage
{
    const string Unnamed = "en";

    /// <summary>The first that is set counts.</summary>
    static readonly string[] variables = ["LC_ALL", "LC_MESSAGES", "LANG"];

    /// <param name="variable">Gives the value of an environment variable.</param>
    public static string Find(Func<string, string?> variable)
    {
        var locale = variables.Select(variable).FirstOrDefault(value => !string.IsNullOrEmpty(value)) ?? "";
        var name = locale.Split('.', '@')[0].Replace('_', '-');
        return name is "" or "C" or "POSIX" ? Unnamed : name;
    }
}
