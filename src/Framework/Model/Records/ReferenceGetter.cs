namespace Vrex;

/// <summary>Reference to one configuration record and to the player's data for it. Both are kept once they have been found.</summary>
public class ReferenceGetter
{
    public ReferenceType referenceType;
    public string referenceId = "";

    /// <summary>Whether the use and every change of the player's data are written to the log.</summary>
    public bool debug;

    Data? data;
    ReferenceBase? reference;

    public ReferenceGetter() { }

    public ReferenceGetter(ReferenceType type, string id)
    {
        referenceType = type;
        referenceId = id;
    }

    /// <summary>Player's data for the record, or null if there is none yet.</summary>
    public Data? Data
    {
        get
        {
            data ??= ExtensionsBase.GetData<Data>(referenceType, referenceId);
            if (debug && data is not null) Trace(data);
            return data;
        }
    }

    /// <summary>Configuration record, or null if it does not exist.</summary>
    public ReferenceBase? Reference => reference ??= ExtensionsBase.GetRef<ReferenceBase>(referenceType, referenceId);

    /// <summary>Returns the player's data for the record, or null if it does not exist or has another type.</summary>
    public T? GetData<T>() where T : class => Data as T;

    /// <summary>Returns the configuration record, or null if it does not exist or has another type.</summary>
    public T? GetRef<T>() where T : class => Reference as T;

    /// <summary>Returns the player's collection for the record's type.</summary>
    public T? GetDatas<T>() where T : DataCollection => ExtensionsBase.GetDatas<T>(referenceType);

    /// <summary>Returns all configuration records of the record's type.</summary>
    public T? GetRefs<T>() where T : ReferenceCollection => ExtensionsBase.GetRefs<T>(referenceType);

    void Trace(Data used)
    {
        used.DebugEnabled = true;
        Log.Info($"Data {referenceType} => {referenceId} is used!".Color("green"));
    }
}
