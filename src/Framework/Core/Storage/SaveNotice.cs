namespace Vrex;

/// <summary>Tells the player what has happened to his saved game. It lies over whatever a game shows, and needs nothing of it.</summary>
public class SaveNotice : Cover
{
    const string TemplatePath = "UI/Saves/Notice";

    static readonly HashSet<string> told = [];

    static SaveNotice() => Game.Resetting += told.Clear;

    public Label? text;

    /// <summary>Saves something. Whatever goes wrong costs this one save: it is logged, and the first time the player is told.</summary>
    public static bool Try(Action save)
    {
        try
        {
            save();
            return true;
        }
        catch (Exception error)
        {
            Tell(error);
            return false;
        }
    }

    public static void Tell(Exception fault)
    {
        if (fault is IOException or UnauthorizedAccessException) Log.Error($"The game could not be saved. {fault.Message}");
        else Log.Error(fault);
        Tell("saves_failed");
    }

    public static void Tell(Damage damage)
    {
        if (damage != Damage.None) Tell(damage == Damage.Mended ? "saves_restored" : "saves_lost");
    }

    static void Tell(string key)
    {
        if (!told.Add(key) || Resources.Load<Template>(TemplatePath)?.Create() is not { } notice) return;
        notice.SurviveScenes();
        notice.Get<SaveNotice>()?.text?.Say(() => key.Translate());
    }
}
