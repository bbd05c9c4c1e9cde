namespace Vrex;

/// <summary>
/// Shows popups one at a time, in the order of their arrival. They belong to the hangar: during a match, in a shop or
/// behind another window they wait.
/// </summary>
public class EventsQueueTarnwick : StaticBehaviour, IEventsQueue
{
    readonly List<EventDataTarnwick> queue = [];

    /// <summary>It stays in the queue while its window shows.</summary>
    EventDataTarnwick? shown;
    Page currentPage;
    Routine? sendRoutine;

    public override StaticType StaticType => StaticType.EventsQueue;

    public void AddToQueue(StaticType emitter, Message message, bool immediate, params object?[] parameters)
    {
        queue.Add(new(emitter, message, parameters));
        Log.Info($"Add event to queue: {emitter.ToString().FormatString("color:cyan")}, {message}, {immediate}, {parameters.ToStringDebug()}");
        SendFromQueue(queue[^1].Page);
    }

    public void AddToQueue(StaticType emitter, Message message, bool immediate, int priority, params object?[] parameters) =>
        AddToQueue(emitter, message, immediate, parameters);

    public void RemoveFromQueue(Page page)
    {
        if (queue.Find(request => request.Page == page) is { } found) queue.Remove(found);
    }

    public void SendFromQueue() => SendFromQueue(Page.None);

    /// <param name="page">The one that has just been left, or is asked for.</param>
    public void SendFromQueue(Page page)
    {
        if (currentPage != Page.None && currentPage != page)
        {
            Log.Info($"Current PAGE: {currentPage}; New PAGE: {page}");
            return;
        }
        CloseWindow(page);
        if (sendRoutine.IsAlive() || queue.Count == 0) return;
        Log.Info($"SendFromQueue: {queue[0].Parameters.ToStringDebug()}".FormatString("color:magenta"));
        sendRoutine = StartRoutine(SendSoon());
    }

    public void CloseWindow(Page page)
    {
        if (page != currentPage) return;
        if (shown != null) queue.Remove(shown);
        (shown, currentPage) = (null, Page.None);
    }

    public void Next()
    {
        if (queue.Find(CanShow) is not { } next) return;
        (shown, currentPage) = (next, next.Page);
        // No window will ever close for a request without a page.
        if (next.Page == Page.None) CloseWindow(Page.None);
        next.Send();
    }

    /// <summary>Some windows go back to the hangar without asking the hub for it, which then does not call.</summary>
    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.SetPage && parameters.Get<Page>(0) == Page.Base) SendFromQueue(currentPage);
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.UI, this);

    /// <summary>The reward of a match is the one popup that opens over the result, and the way out of it.</summary>
    static bool CanShow(EventDataTarnwick request) => UI?.CurrentPage switch
    {
        Page.Base => true,
        Page.Result => request.Page == Page.CongratulationUniversal,
        var page => page == request.Page,
    };

    /// <summary>The windows of the hangar take a frame to come.</summary>
    IEnumerator<Wait> SendSoon()
    {
        yield return Wait.NextFrame;
        yield return Wait.FrameEnd;
        Next();
    }
}

/// <summary>A request for a popup that waits for its turn.</summary>
public sealed record EventDataTarnwick(StaticType Emitter, Message Message, object?[] Parameters)
{
    public Page Page => Parameters.Get<Page>(0);

    public void Send() => ExtensionsBase.Reaction(Emitter, Message, Parameters);
}
