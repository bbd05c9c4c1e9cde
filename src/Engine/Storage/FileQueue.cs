namespace Engine;

/// <summary>
/// Writes files in the background, since a flush can take longer than a frame. What is given while the disk is busy goes
/// together in the next step, and so does what could not be written: the newest text of each file counts.
/// </summary>
sealed class FileQueue(AtomicFileSet files)
{
    readonly Dictionary<string, string> waiting = [];
    Task work = Task.CompletedTask;
    bool isWorking;
    Exception? fault;

    public void Add(IReadOnlyDictionary<string, string> texts)
    {
        lock (waiting)
        {
            foreach (var (name, text) in texts) waiting[name] = text;
            Start();
        }
    }

    /// <summary>What the file is to hold, if the disk does not have it yet.</summary>
    public string? Find(string name)
    {
        lock (waiting) return waiting.GetValueOrDefault(name);
    }

    /// <summary>Waits until all is on the disk, with one more try for what could not be written.</summary>
    public void Flush()
    {
        work.Wait();
        lock (waiting)
            if (waiting.Count > 0) Start();
        work.Wait();
    }

    /// <summary>Why the last step failed, if nobody has asked yet.</summary>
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

    void Forget(Dictionary<string, string> written)
    {
        lock (waiting)
            foreach (var (name, text) in written)
                if (ReferenceEquals(waiting[name], text)) waiting.Remove(name);
    }
}
