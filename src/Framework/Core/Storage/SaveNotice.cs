namespace Vrex;

/// <summary>Full-screen notice that something happened to the saved game. Works in every game, since it depends on none of their windows.</summary>
public class SaveNotice : FullScreenCover
{
    const string TemplatePath = "UI/Saves/Notice";

    /// <summary>Text keys of notices already shown. Each is shown once per start.</summary>
    static readonly HashSet<string> told = [];

    static SaveNotice() => Game.Resetting += told.Clear;

    public Label? text;

    /// <summary>Runs an action that saves something. Returns false if it fails: the error is logged, and the player is told the first time.</summary>
    public static bool TrySave(Action save)
    {
        try
        {
            save();
            return true;
        }
        catch (Exception error)
        {
            Report(error);
            return false;
        }
    }

    /// <summary>Logs that saving failed, and tells the player the first time.</summary>
    public static void Report(Exception fault)
    {
        if (fault is IOException or UnauthorizedAccessException) Log.Error($"The game could not be saved. {fault.Message}");
        else Log.Error(fault);
        Report("saves_failed");
    }

    /// <summary>Tells the player that files were restored or lost. Does nothing if none were damaged.</summary>
    public static void Report(FileDamage fileDamage)
    {
        if (fileDamage != FileDamage.None) Report(fileDamage == FileDamage.Restored ? "saves_restored" : "saves_lost");
    }

    static void Report(string key)
    {
        if (!told.Add(key) || Resources.Load<Template>(TemplatePath)?.Create() is not { } notice) return;
        notice.SurviveScenes();
        notice.Get<SaveNotice>()?.text?.SetText(() => key.Translate());
    }
}
