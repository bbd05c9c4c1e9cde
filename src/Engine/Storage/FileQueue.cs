namespace Engine;

/// <summary>
/// Writes files in the background, since writing can take longer than a frame. Texts added while the disk is busy
/// are written together in the next step, as are failed ones. Only the newest text of each file is written.
/// </summary>
sealed class FileQueue(AtomicFileSet files)
{
    readonly Dictionary<string, string> waiting = [];
    Task work = Task.CompletedTask;
    bool isWorking;
    Exception? fault;

    /// <summary>Adds files to be written.</summary>
    /// <param name="texts">The new text of each file, by its name.</param>
    public void Add(IReadOnlyDictionary<string, string> texts)
    {
        lock (waiting)
        {
            foreach (var (name, text) in texts) waiting[name] = text;
            Start();
        }
    }

    /// <summary>Returns the text of a file that is not on the disk yet, or null.</summary>
    public string? Find(string name)
    {
        lock (waiting) return waiting.GetValueOrDefault(name);
    }

    /// <summary>Waits until all files are on the disk. Files that could not be written are tried once more.</summary>
    public void Flush()
    {
        work.Wait();
        lock (waiting)
            if (waiting.Count > 0) Start();
        work.Wait();
    }

    /// <summary>Returns why the last writing failed, or null if it didn't or the error was already returned.</summary>
    public Exception? TakeWriteError() => Interlocked.Exchange(ref fault, null);

    void Start()
    {
        if (isWorking) return;
        isWorking = true;
        work = Task.Run(Work);
    }

    void Work()
    {
        while (Next() is { } texts)
            try
            {
                files.Write(texts);
                Forget(texts);
            }
            catch (Exception error)
            {
                fault = error;
                lock (waiting) isWorking = false;
                return;
            }
    }

    Dictionary<string, string>? Next()
    {
        lock (waiting)
        {
            isWorking = waiting.Count > 0;
            return isWorking ? new(waiting) : null;
        }
    }

    /// <summary>Removes written files from the queue, unless they have a newer text.</summary>
    void Forget(Dictionary<string, string> written)
    {
        lock (waiting)
            foreach (var (name, text) in written)
                if (ReferenceEquals(waiting[name], text)) waiting.Remove(name);
    }
}
