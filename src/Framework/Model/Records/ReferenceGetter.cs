namespace Vrex;

/// <summary>Names one record, and what the player has of it. Each is looked up until it is found, then kept.</summary>
public class ReferenceGetter
{
    public ReferenceType referenceType;
    public string referenceId = "";

    /// <summary>Whether every use of the saved item, and every change, is traced in the log.</summary>
    public bool debug;

    Data? data;
    ReferenceBase? reference;

    public ReferenceGetter() { }

    public ReferenceGetter(ReferenceType type, string id)
    {
        referenceType = type;
        referenceId = id;
    }

    public Data? Data
    {
        get
        {
            data ??= ExtensionsBase.GetData<Data>(referenceType, referenceId);
            if (debug && data is not null) Trace(data);
            return data;
        }
    }

    public ReferenceBase? Reference => reference ??= ExtensionsBase.GetRef<ReferenceBase>(referenceType, referenceId);

    public T? GetData<T>() where T : class => Data as T;
    public T? GetRef<T>() where T : class => Reference as T;
    public T? GetDatas<T>() where T : DataCollection => ExtensionsBase.GetDatas<T>(referenceType);
    public T? GetRefs<T>() where T : ReferenceCollection => ExtensionsBase.GetRefs<T>(referenceType);

    void Trace(Data used)
    {
        used.DebugEnabled = true;
        Log.Info($"Data {referenceType} => {referenceId} is used!".Color("green"));
    }
}
