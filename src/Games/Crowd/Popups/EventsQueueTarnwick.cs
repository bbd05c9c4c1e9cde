namespace Vrex;

/// <summary>Shows queued popups one at a time, in order of arrival. They wait until the main menu is open and no other window covers it.</summary>
public class EventsQueueTarnwick : StaticBehaviour, IEventsQueue
{
    readonly List<EventDataTarnwick> queue = [];

    /// <summary>The request whose popup is open. Stays in the queue until the popup closes.</summary>
    EventDataTarnwick? shown;
    Page currentPage;
    Routine? sendRoutine;

    public override StaticType StaticType => StaticType.EventsQueue;

    /// <summary>Page of the oldest request in the queue, whose popup may already be open. None if the queue is empty.</summary>
    public Page FirstPage => queue.FirstOrDefault()?.Page ?? Page.None;

    /// <summary>Queues a request for a popup. It opens as soon as possible, whatever <c>immediate</c> says.</summary>
    public void AddToQueue(StaticType emitter, Message message, bool immediate, params object?[] parameters)
    {
        queue.Add(new(emitter, message, parameters));
        Log.Info($"Add event to queue: {emitter.ToString().FormatString("color:cyan")}, {message}, {immediate}, {parameters.ToStringDebug()}");
        SendFromQueue(queue[^1].Page);
    }

    public void AddToQueue(StaticType emitter, Message message, bool immediate, int priority, params object?[] parameters) =>
        AddToQueue(emitter, message, immediate, parameters);

    public void RemoveFromQueue(Page page, object? parameter = null)
    {
        if (queue.Find(request => request.Page == page && (parameter == null || request.Parameters.Contains(parameter))) is { } found) queue.Remove(found);
    }

    /// <summary>Shows the next popup, if none is open.</summary>
    public void SendFromQueue() => SendFromQueue(Page.None);

    /// <summary>Marks a page as closed and shows the next popup, if no other popup is open.</summary>
    /// <param name="page">The page that was closed or is requested.</param>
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

    /// <summary>Opens the first queued popup that may be shown on the current page.</summary>
    public void Next()
    {
        if (queue.Find(CanShow) is not { } next) return;
        (shown, currentPage) = (next, next.Page);
        // A request without a page opens no window, so none would report its end.
        if (next.Page == Page.None) CloseWindow(Page.None);
        next.Send();
    }

    /// <summary>
    /// Marks the open popup as closed when the main menu appears. Some windows return there without a request to the hub, which then
    /// doesn't call this queue.
    /// </summary>
    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.SetPage && parameters.Get<Page>(0) == Page.Base) SendFromQueue(currentPage);
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.UI, this);

    /// <summary>
    /// Whether a request's popup may open over the current page. The main menu allows all popups, the result of a match only its
    /// reward, and an open popup only another one of its kind.
    /// </summary>
    static bool CanShow(EventDataTarnwick request) => UI?.CurrentPage switch
    {
        Page.Base => true,
        Page.Result => request.Page == Page.CongratulationUniversal,
        var page => page == request.Page,
    };

    /// <summary>Shows the next popup after a frame, since the main menu's windows need one to open.</summary>
    IEnumerator<Wait> SendSoon()
    {
        yield return Wait.NextFrame;
        yield return Wait.FrameEnd;
        Next();
    }
}

/// <summary>A queued request for a popup.</summary>
public sealed record EventDataTarnwick(StaticType Emitter, Message Message, object?[] Parameters)
{
    public Page Page => Parameters.Get<Page>(0);

    public void Send() => ExtensionsBase.Reaction(Emitter, Message, Parameters);
}
