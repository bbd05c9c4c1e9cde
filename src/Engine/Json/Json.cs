using System.Collections;
using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Engine;

/// <summary>
/// Converts saved values to JSON and back. Objects become dictionaries in the order of the
/// text, arrays lists, whole numbers <see cref="long"/> and others <see cref="double"/>. A
/// double without decimals is written as "1.0", so that it is read as a double again.
/// </summary>
public static class Json
{
    /// <summary>Smallest number that .NET writes with an exponent. Smaller doubles without decimals need an added decimal point.</summary>
    const double FirstWithExponent = 1e17;

    static readonly JsonWriterOptions indented = new() { Indented = true, IndentSize = 2, NewLine = "\n", Encoder = new ReadableEncoder() };

    /// <summary>Converts a value to indented JSON. Supports texts, numbers, booleans, null, lists and dictionaries.</summary>
    public static string Write(object? value) => Write(value, indented);

    /// <summary>Converts a value to JSON in a single line, for files to which lines are appended.</summary>
    public static string WriteLine(object? value) => Write(value, indented with { Indented = false });

    static string Write(object? value, JsonWriterOptions layout)
    {
        using var text = new MemoryStream();
        using (var writer = new Utf8JsonWriter(text, layout)) Write(writer, value);
        return Encoding.UTF8.GetString(text.GetBuffer(), 0, (int)text.Length);
    }

    /// <summary>Converts JSON to a value.</summary>
    public static object? Read(string text)
    {
        var reader = new Utf8JsonReader(Encoding.UTF8.GetBytes(text));
        try
        {
            reader.Read();
            var value = ReadValue(ref reader);
            reader.Read(); // fails if anything follows the value
            return value;
        }
        catch (InvalidOperationException error) { throw new JsonException($"A text holds half a letter. {error.Message}"); }
    }

    static void Write(Utf8JsonWriter writer, object? value)
    {
        switch (value)
        {
            case null: writer.WriteNullValue(); break;
            case string text: writer.WriteStringValue(text); break;
            case bool flag: writer.WriteBooleanValue(flag); break;
            case int number: writer.WriteNumberValue(number); break;
            case long number: writer.WriteNumberValue(number); break;
            case float number: WriteReal(writer, Widened(number)); break;
            case double number: WriteReal(writer, number); break;
            case IReadOnlyDictionary<string, object?> members: WriteObject(writer, members); break;
            case IEnumerable items: WriteArray(writer, items); break;
            default: throw new ArgumentException($"A {value.GetType().Name} cannot be saved");
        }
    }

    static void WriteReal(Utf8JsonWriter writer, double number)
    {
        if (!double.IsFinite(number))
        {
            Log.Warning($"{number} cannot be saved, 0.0 stands in its place");
            number = 0;
        }
        if (double.IsInteger(number) && Math.Abs(number) < FirstWithExponent) writer.WriteNumberValue((long)number + 0.0m);
        else writer.WriteNumberValue(number);
    }

    /// <summary>Converts a float to the double with the same decimal notation: 0.1f becomes 0.1, not 0.10000000149011612.</summary>
    static double Widened(float number) =>
        double.Parse(number.ToString(CultureInfo.InvariantCulture), CultureInfo.InvariantCulture);

    static void WriteObject(Utf8JsonWriter writer, IReadOnlyDictionary<string, object?> members)
    {
        writer.WriteStartObject();
        foreach (var (name, value) in members)
        {
            writer.WritePropertyName(name);
            Write(writer, value);
        }
        writer.WriteEndObject();
    }

    static void WriteArray(Utf8JsonWriter writer, IEnumerable items)
    {
        writer.WriteStartArray();
        foreach (var item in items) Write(writer, item);
        writer.WriteEndArray();
    }

    static object? ReadValue(ref Utf8JsonReader reader) => reader.TokenType switch
    {
        JsonTokenType.StartObject => ReadObject(ref reader),
        JsonTokenType.StartArray => ReadArray(ref reader),
        JsonTokenType.String => reader.GetString(),
        JsonTokenType.Number => ReadNumber(ref reader),
        JsonTokenType.True => true,
        JsonTokenType.False => false,
        _ => null,
    };

    static object ReadNumber(ref Utf8JsonReader reader)
    {
        var isWhole = reader.ValueSpan.IndexOfAny(".eE"u8) < 0;
        if (isWhole && reader.TryGetInt64(out var number)) return number;
        return reader.GetDouble();
    }

    static Dictionary<string, object?> ReadObject(ref Utf8JsonReader reader)
    {
        var members = new Dictionary<string, object?>();
        while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
        {
            var name = reader.GetString()!;
            reader.Read();
            members[name] = ReadValue(ref reader);
        }
        return members;
    }

    static List<object?> ReadArray(ref Utf8JsonReader reader)
    {
        var items = new List<object?>();
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray) items.Add(ReadValue(ref reader));
        return items;
    }
}
