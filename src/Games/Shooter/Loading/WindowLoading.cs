namespace Vrex.UI;

/// <summary>The loading window. Shows the map, the progress, and one tip after another.</summary>
public class WindowLoading : Window
{
    /// <summary>Progress from which no further tip is requested, 0 to 1.</summary>
    const float LastTip = 0.95f;

    public Label? title, tip, percentText;
    public Image? percentImage, mapImage;

    bool isOnScreen;
    Routine? reading;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        switch (message)
        {
            case Message.ToBattle: Begin(parameters.Get<IMapEntity>(0)); break;
            case Message.LevelLoading:
                ShowProgress(parameters.Get<float>(0));
                if (parameters.Get<float>(0) > LastTip) isOnScreen = false;
                break;
            case Message.SendTip when parameters.Get<ITipEntity>(0) is { } sent: ShowTip(sent); break;
        }
    }

    /// <summary>Starts showing the map and the tips. Called twice for each start: first by the button, then with the map by the scene manager.</summary>
    void Begin(IMapEntity? map)
    {
        isOnScreen = true;
        if (reading is not { IsRunning: true }) Event(Message.GetTip, true);
        if (map == null) return;
        mapImage?.Picture = map.PictureSprite;
        title?.SetText(() => map.Name == "" ? "iConnection".Translate() : map.Name.Translate().ToUpperLocalized());
        ShowProgress(0);
    }

    void ShowProgress(float progress)
    {
        percentImage?.Amount = progress;
        percentText?.SetText(() => $"{(int)MathF.Round(progress * 100)}".AsPercent());
    }

    void ShowTip(ITipEntity sent)
    {
        tip?.SetText(() => sent.Title.Translate());
        reading?.Stop();
        if (!isOnScreen || !Object.ActiveInScene) return;
        Log.Info($"[WindowLoading] Tip start coroutine with {sent.Name}", this);
        reading = StartRoutine(AskAgainAfter(sent.TimeToReading));
    }

    IEnumerator<Wait> AskAgainAfter(float seconds)
    {
        yield return Wait.Seconds(seconds);
        reading = null;
        Event(Message.GetTip, true);
    }
}
