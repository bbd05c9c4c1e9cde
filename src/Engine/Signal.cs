using System.Reflection;
using System.Text.Json;

namespace Engine;

/// <summary>
/// An event that content files can subscribe to, written as "Panel:Window.Close". Listeners from
/// content are called first, then those added by code. Only listeners added by code can be removed.
/// </summary>
public class Signal
{
    Action[] authored = [], added = [];

    public void Add(Action listener) => added = [.. added, listener];
    public void Remove(Action listener) => added = [.. added.Where(other => other != listener)];

    /// <summary>Removes all listeners that were added by code.</summary>
    public void Clear() => added = [];

    /// <summary>Calls all listeners. Listeners added or removed during the call count from the next one on.</summary>
    public void Send()
    {
        Send(authored);
        Send(added);
    }

    static void Send(Action[] listeners)
    {
        foreach (var listener in listeners)
            try { listener(); }
            catch (Exception error) { Log.Error(error, listener.Target); }
    }

    /// <summary>Creates a signal and subscribes the methods that a content file names, either one or a list of them.</summary>
    internal static Signal Read(JsonElement json, Type type, SourceLocation sourceLocation, FindInFile find)
    {
        var signal = (Signal)Activator.CreateInstance(type)!;
        var names = json.ValueKind == JsonValueKind.Array ? json.EnumerateArray().Select(name => name.ToString()) : [json.ToString()];
        foreach (var name in names) signal.Bind(name, sourceLocation, find);
        return signal;
    }

    void Bind(string name, SourceLocation sourceLocation, FindInFile find)
    {
        var colon = name.IndexOf(':');
        var dot = name.LastIndexOf('.');
        if (dot <= colon) throw new ContentException(sourceLocation, $"expected \"Path:Component.Method\", but found \"{name}\".");
        var component = TypeNames.Find(name[(colon + 1)..dot], typeof(Component), sourceLocation);
        if (Method(component, name[(dot + 1)..]) is not { } method) throw new ContentException(sourceLocation, $"{component.Name} has no method \"{name[(dot + 1)..]}\" that fits.");
        if (find(name[..Math.Max(colon, 0)], component, sourceLocation) is { } target) Bind(method, target);
    }

    /// <summary>Returns the method of a component that can be subscribed by this name, or null.</summary>
    protected virtual MethodInfo? Method(Type component, string name) => component.GetMethod(name, []);

    /// <summary>Subscribes a method that a content file names.</summary>
    protected virtual void Bind(MethodInfo method, object target) => authored = [.. authored, method.CreateDelegate<Action>(target)];
}

/// <summary>An event with a value. Listeners that don't need the value can be methods without a parameter.</summary>
public sealed class Signal<T> : Signal
{
    Action<T>[] authored = [], added = [];

    public void Add(Action<T> listener) => added = [.. added, listener];
    public void Remove(Action<T> listener) => added = [.. added.Where(other => other != listener)];

    /// <summary>Removes all listeners that were added by code.</summary>
    public new void Clear()
    {
        base.Clear();
        added = [];
    }

    public void Send(T value)
    {
        base.Send();
        foreach (var listener in authored) Send(listener, value);
        foreach (var listener in added) Send(listener, value);
    }

    static void Send(Action<T> listener, T value)
    {
        try { listener(value); }
        catch (Exception error) { Log.Error(error, listener.Target); }
    }

    protected override MethodInfo? Method(Type component, string name) => component.GetMethod(name, [typeof(T)]) ?? base.Method(component, name);

    protected override void Bind(MethodInfo method, object target)
    {
        if (method.GetParameters().Length == 0) base.Bind(method, target);
        else authored = [.. authored, method.CreateDelegate<Action<T>>(target)];
    }
}
