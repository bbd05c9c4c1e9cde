namespace Vrex;

/// <summary>Tells the player what has happened to his saved game. It lies over whatever a game shows, and needs nothing of it.</summary>
public class SaveNotice : FullScreenCover
{
    const string TemplatePath = "UI/Saves/Notice";

    static readonly HashSet<string> told = [];

    static SaveNotice() => Game.Resetting += told.Clear;

    public Label? text;

    /// <summary>Saves something. Whatever goes wrong costs this one save: it is logged, and the first time the player is told.</summary>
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

    public static void Report(Exception fault)
    {
        if (fault is IOException or UnauthorizedAccessException) Log.Error($"The game could not be saved. {fault.Message}");
        else Log.Error(fault);
        Report("saves_failed");
    }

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
