using System.Collections;
using System.Globalization;
using System.Numerics;
using System.Text.Json;

namespace Engine;

/// <summary>Finds an object or component by its path from the object that the file describes. Returns null when a file is only being checked.</summary>
delegate object? FindInFile(string path, Type type, SourceLocation sourceLocation);

/// <summary>
/// Converts JSON values to the type of a field: numbers, texts, vectors, colours,
/// lists, dictionaries and records. Resources and components are named by their paths.
/// </summary>
static class ContentReader
{
    static readonly JsonDocumentOptions lenient = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    static readonly HashSet<string> reported = [];

    static ContentReader() => Game.Resetting += reported.Clear;

    internal static JsonElement Parse(ContentFile file)
    {
        using var stream = file.Open();
        try { return JsonDocument.Parse(stream, lenient).RootElement; }
        catch (JsonException error) { throw new ContentException(new SourceLocation(file.ToString()), Explain(error)); }
    }

    internal static JsonElement Parse(string text, SourceLocation sourceLocation)
    {
        try { return JsonDocument.Parse(text, lenient).RootElement; }
        catch (JsonException error) { throw new ContentException(sourceLocation, Explain(error)); }
    }

    /// <summary>Logs a mistake in a content file once, although the values of a template are read again for each of its copies.</summary>
    internal static void Report(ContentException error)
    {
        if (!error.IsConsequence && reported.Add(error.Message)) Log.Error(error.Message);
    }

    /// <summary>Returns the exception for a path that leads to no resource, or to one whose file is broken.</summary>
    static ContentException Missing(string path, Type type, SourceLocation sourceLocation, string message) =>
        new(sourceLocation, message) { IsConsequence = Resources.IsBroken(type, path) };

    /// <summary>Returns the message of a JSON error with its line number, counted from 1 as in editors.</summary>
    static string Explain(JsonException error) => $"line {error.LineNumber + 1}: {error.Message.Split(" LineNumber")[0]}";

    /// <summary>Sets the fields and properties of a record from a JSON object. A wrong value is logged, and reading goes on, except in saved data.</summary>
    internal static void Fill(object record, JsonElement json, SourceLocation sourceLocation, FindInFile find)
    {
        foreach (var entry in json.EnumerateObject())
        {
            if (entry.Name == "kind") continue;
            try
            {
                var member = Member.Find(record.GetType(), entry.Name, sourceLocation);
                member.Set(record, Read(entry.Value, member.Type, sourceLocation.Property(entry.Name), find));
            }
            catch (ContentException error) when (!sourceLocation.IsSaved) { Report(error); }
        }
        (record as ILoadListener)?.OnLoaded();
        if (sourceLocation.IsSaved) return;
        foreach (var path in PicturePathAttribute.FindMissing(record))
            if (reported.Add($"{sourceLocation} {path}")) Log.Warning($"{sourceLocation}: there is no picture \"{path}\".", record);
    }

    /// <summary>Converts a JSON value to a type. Throws a <see cref="ContentException"/> if it doesn't fit.</summary>
    internal static object? Read(JsonElement json, Type type, SourceLocation sourceLocation, FindInFile find)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (json.ValueKind == JsonValueKind.Null) return null;
        if (type == typeof(object)) return ReadLoose(json);
        if (type == typeof(string)) return json.ValueKind == JsonValueKind.String ? json.GetString() : throw Expected("a text", json, sourceLocation);
        if (type == typeof(bool)) return json.ValueKind is JsonValueKind.True or JsonValueKind.False ? json.GetBoolean() : throw Expected("true or false", json, sourceLocation);
        if (type.IsEnum) return ReadEnum(json, type, sourceLocation);
        if (type.IsPrimitive) return ReadNumber(json, type, sourceLocation);
        if (type == typeof(Color)) return Color.TryParse(json.ToString(), out var color) ? color : throw Expected("a colour such as \"#2c93f4\"", json, sourceLocation);
        if (type == typeof(Vector2) && ReadNumbers(json, 2, sourceLocation) is [var x, var y]) return new Vector2(x, y);
        if (type == typeof(Vector3) && ReadNumbers(json, 3, sourceLocation, least: 2) is [var a, var b, var c]) return new Vector3(a, b, c);
        if (type == typeof(Vector4) && ReadNumbers(json, 4, sourceLocation, least: 2) is [var p, var q, var r, var s]) return new Vector4(p, q, r, s);
        if (type == typeof(Margins) && ReadMargins(json, sourceLocation) is var margins) return margins;
        if (type == typeof(LayerMask)) return Layers.ReadSet(json, sourceLocation);
        if (type == typeof(Material) && Color.TryParse(json.ToString(), out var team)) return new Material { Color = team };
        if (type.IsAssignableTo(typeof(Signal))) return Signal.Read(json, type, sourceLocation, find);
        if (type == typeof(SceneObject) || type.IsAssignableTo(typeof(Component)) || type == typeof(Transform)) return find(Text(json, sourceLocation), type, sourceLocation);
        if (Resources.CanLoad(type))
            return Resources.Load(type, Text(json, sourceLocation)) ?? throw Missing(json.ToString(), type, sourceLocation, $"there is no {type.Name} \"{json}\" ({Resources.ExtensionsOf(type)}).");
        if (type.IsInterface && !type.IsGenericType && json.ValueKind == JsonValueKind.String) return find(json.GetString()!, type, sourceLocation);
        if (json.ValueKind == JsonValueKind.String) return ReadFile(json.GetString()!, type, sourceLocation);
        if (type.IsArray || type.IsAssignableTo(typeof(IList))) return ReadList(json, type, sourceLocation, find);
        if (type.IsAssignableTo(typeof(IDictionary))) return ReadMap(json, type, sourceLocation, find);
        return ReadRecord(json, type, sourceLocation, find);
    }

    /// <summary>Whether all copies of a template can share a value of this type, because it is unchangeable.</summary>
    internal static bool IsShared(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        return type.IsPrimitive || type.IsEnum || type == typeof(string) || type == typeof(Vector2) || type == typeof(Vector3) || type == typeof(Vector4)
            || type == typeof(Color) || type == typeof(Margins) || type == typeof(LayerMask) || Resources.CanLoad(type);
    }

    static object ReadRecord(JsonElement json, Type type, SourceLocation sourceLocation, FindInFile find)
    {
        if (json.ValueKind != JsonValueKind.Object) throw Expected($"a {type.Name}", json, sourceLocation);
        if (json.TryGetProperty("kind", out var kind)) type = TypeNames.Find(Text(kind, sourceLocation), type, sourceLocation);
        if (type.IsAbstract) throw new ContentException(sourceLocation, $"say which kind of {type.Name}: \"kind\": ...");
        var record = Activator.CreateInstance(type)!;
        Fill(record, json, sourceLocation, find);
        return record;
    }

    /// <summary>Reads a list or record from a content file of its own. It can't refer to objects of the file that names it.</summary>
    static object? ReadFile(string path, Type type, SourceLocation sourceLocation)
    {
        var data = Resources.Load<ContentData>(path) ?? throw Missing(path, typeof(ContentData), sourceLocation, $"there is no file \"{path}.json\".");
        return Read(data.Json, type, data.Location, (_, wanted, at) => throw new ContentException(at, $"a {wanted.Name} can't be named here."));
    }

    static object ReadList(JsonElement json, Type type, SourceLocation sourceLocation, FindInFile find)
    {
        if (json.ValueKind != JsonValueKind.Array) throw Expected("a list", json, sourceLocation);
        var of = type.IsArray ? type.GetElementType()! : type.GetInterfaces().First(face => face.IsGenericType && face.GetGenericTypeDefinition() == typeof(IList<>)).GetGenericArguments()[0];
        var list = type.IsArray ? (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(of))! : (IList)Activator.CreateInstance(type)!;
        var index = 0;
        foreach (var item in json.EnumerateArray())
            try { list.Add(Read(item, of, sourceLocation.Item(index++), find)); }
            catch (ContentException error) when (!sourceLocation.IsSaved) { Report(error); }
        if (!type.IsArray) return list;
        var array = Array.CreateInstance(of, list.Count);
        list.CopyTo(array, 0);
        return array;
    }

    static object ReadMap(JsonElement json, Type type, SourceLocation sourceLocation, FindInFile find)
    {
        if (json.ValueKind != JsonValueKind.Object) throw Expected("a map", json, sourceLocation);
        var map = (IDictionary)Activator.CreateInstance(type)!;
        var of = type.GetGenericArguments();
        foreach (var entry in json.EnumerateObject())
            try { map[Key(entry.Name, of[0], sourceLocation)] = Read(entry.Value, of[1], sourceLocation.Property(entry.Name), find); }
            catch (ContentException error) { Report(error); }
        return map;
    }

    static object Key(string name, Type type, SourceLocation sourceLocation) =>
        type == typeof(string) ? name
        : type.IsEnum && Enum.TryParse(type, name, out var member) ? member!
        : type == typeof(int) && int.TryParse(name, CultureInfo.InvariantCulture, out var number) ? number
        : throw new ContentException(sourceLocation, $"\"{name}\" is no {type.Name}.");

    static object ReadEnum(JsonElement json, Type type, SourceLocation sourceLocation) =>
        json.ValueKind == JsonValueKind.String && Enum.TryParse(type, json.GetString(), out var member) && !int.TryParse(json.GetString(), out _) ? member!
        : sourceLocation.IsSaved && json.ValueKind == JsonValueKind.Number && json.TryGetInt32(out var number) ? Enum.ToObject(type, number)
        : throw Expected($"one of {string.Join(", ", Enum.GetNames(type))}", json, sourceLocation);

    static object ReadNumber(JsonElement json, Type type, SourceLocation sourceLocation)
    {
        if (type == typeof(int) && json.ValueKind == JsonValueKind.String)
            return RecipeIds.Find(json.GetString()!) ?? throw Expected("a number, or a recipe that Sounds.json or Effects.json gives one", json, sourceLocation);
        if (json.ValueKind != JsonValueKind.Number) throw Expected("a number", json, sourceLocation);
        try
        {
            return type == typeof(float) ? json.GetSingle()
                : type == typeof(double) ? json.GetDouble()
                : Convert.ChangeType(json.GetInt64(), type, CultureInfo.InvariantCulture);
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            throw Expected($"a whole number that fits a {type.Name}", json, sourceLocation);
        }
    }

    /// <summary>Reads an array of numbers. A single number is repeated for all; missing ones are 0.</summary>
    /// <param name="least">The smallest allowed count; null if none can be missing.</param>
    static float[] ReadNumbers(JsonElement json, int count, SourceLocation sourceLocation, int? least = null)
    {
        if (json.ValueKind == JsonValueKind.Number) return [.. Enumerable.Repeat(json.GetSingle(), count)];
        if (json.ValueKind != JsonValueKind.Array || json.EnumerateArray().Any(number => number.ValueKind != JsonValueKind.Number)) throw Expected($"{count} numbers", json, sourceLocation);
        float[] numbers = [.. json.EnumerateArray().Select(number => number.GetSingle())];
        if (numbers.Length > count || numbers.Length < (least ?? count)) throw Expected($"{count} numbers", json, sourceLocation);
        Array.Resize(ref numbers, count);
        return numbers;
    }

    /// <summary>Reads margins: [left, top, right, bottom], one number for all sides, true for margins of 0, or false for null.</summary>
    static Margins? ReadMargins(JsonElement json, SourceLocation sourceLocation)
    {
        if (json.ValueKind == JsonValueKind.True) return default(Margins);
        if (json.ValueKind == JsonValueKind.False) return null;
        return ReadNumbers(json, 4, sourceLocation) is [var left, var top, var right, var bottom] ? new(left, top, right, bottom) : null;
    }

    /// <summary>Reads a value for a field of type object. Whole numbers become long, others double.</summary>
    static object? ReadLoose(JsonElement json) => json.ValueKind switch
    {
        JsonValueKind.String => json.GetString(),
        JsonValueKind.True => true,
        JsonValueKind.False => false,
        JsonValueKind.Number => json.TryGetInt64(out var whole) ? whole : json.GetDouble(),
        JsonValueKind.Array => json.EnumerateArray().Select(ReadLoose).ToList(),
        JsonValueKind.Object => json.EnumerateObject().ToDictionary(entry => entry.Name, entry => ReadLoose(entry.Value)),
        _ => null,
    };

    static string Text(JsonElement json, SourceLocation sourceLocation) => json.ValueKind == JsonValueKind.String ? json.GetString()! : throw Expected("a path or name", json, sourceLocation);

    static ContentException Expected(string what, JsonElement found, SourceLocation sourceLocation)
    {
        var text = found.GetRawText();
        return new(sourceLocation, $"expected {what}, but found {(text.Length > 60 ? text[..60] + "..." : text)}.");
    }
}

/// <summary>A record that computes further values after it was read from a content file.</summary>
public interface ILoadListener
{
    /// <summary>Called after all fields were read.</summary>
    void OnLoaded();
}
