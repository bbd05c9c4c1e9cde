using System.Collections;
using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Engine;

/// <summary>
/// The text form of saved values. An object is a dictionary in document order, an array a list, a whole number a
/// <see cref="long"/>; a <see cref="double"/> keeps its decimal point or exponent, so that it comes back as one.
/// </summary>
public static class Json
{
    /// <summary>From here on the runtime writes a double with an exponent; below, a whole one needs its decimal point.</summary>
    const double FirstWithExponent = 1e17;

    static readonly JsonWriterOptions indented = new() { Indented = true, IndentSize = 2, NewLine = "\n", Encoder = new ReadableEncoder() };

    public static string Write(object? value) => Write(value, indented);

    /// <summary>The same in a single line, for files that grow line by line.</summary>
    public static string WriteLine(object? value) => Write(value, indented with { Indented = false });

    static string Write(object? value, JsonWriterOptions layout)
    {
        using var text = new MemoryStream();
        using (var writer = new Utf8JsonWriter(text, layout)) Write(writer, value);
        return Encoding.UTF8.GetString(text.GetBuffer(), 0, (int)text.Length);
    }

    /// <exception cref="JsonException">The text is not JSON; the message names the line.</exception>
    public static object? Read(string text)
    {
        var reader = new Utf8JsonReader(Encoding.UTF8.GetBytes(text));
        try
        {
            reader.Read();
            var value = ReadValue(ref reader);
            reader.Read(); // finds whatever stands behind the value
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

    /// <summary>0.1f is meant as 0.1, not as 0.10000000149011612.</summary>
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
