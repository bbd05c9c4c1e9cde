namespace Engine;

/// <summary>Reads the user's language from environment variables. The .NET runtime doesn't know it, since it runs without cultures.</summary>
static class SystemLanguage
{
    const string Unnamed = "en";

    /// <summary>The environment variables that can contain the language. The first one that is set counts.</summary>
    static readonly string[] variables = ["LC_ALL", "LC_MESSAGES", "LANG"];

    /// <summary>Returns the language as a culture name such as "de-AT", or "en" if none is set.</summary>
    /// <param name="variable">Returns the value of an environment variable.</param>
    public static string Find(Func<string, string?> variable)
    {
        var locale = variables.Select(variable).FirstOrDefault(value => !string.IsNullOrEmpty(value)) ?? "";
        var name = locale.Split('.', '@')[0].Replace('_', '-');
        return name is "" or "C" or "POSIX" ? Unnamed : name;
    }
}
