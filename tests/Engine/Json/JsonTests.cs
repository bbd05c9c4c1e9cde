/*
 * Pins down the text that Json.Write produces and the types that Json.Read returns: long for whole
 * numbers, double for others, Dictionary for objects and List for arrays. Most tests go through
 * both methods, so a change to one usually needs the other.
 */
using System.Text.Json;

namespace Engine.Tests;

public class JsonTests
{
    /// <summary>
    /// Whole doubles keep ".0", or they would come back as long. 9007199254740993 is 2^53 + 1,
    /// which a double cannot hold, so the value is already ...992 before it is written.
    /// </summary>
    public static TheoryData<object?, string> Values => new()
    {
        { null, "null" },
        { true, "true" },
        { long.MinValue, "-9223372036854775808" },
        { 150.0, "150.0" },
        { -0.1, "-0.1" },
        { 1e15, "1000000000000000.0" },
        { 9007199254740993.0, "9007199254740992.0" },
        { 1e16, "10000000000000000.0" },
        { 1e17, "1E+17" },
        { 5e-324, "5E-324" },
        { double.MaxValue, "1.7976931348623157E+308" },
        { "", "\"\"" },
        { "\"Привет\" \\ <'&/> 中 😀\u00a0\u2028", "\"\\\"Привет\\\" \\\\ <'&/> 中 😀\u00a0\u2028\"" },
        { "\n\t\u0001", "\"\\n\\t\\u0001\"" },
    };

    [Theory]
    [MemberData(nameof(Values))]
    public void AValueIsWrittenAsExpectedAndReadBackUnchanged(object? value, string text)
    {
        Assert.Equal(text, Json.Write(value));
        Assert.Equal(value, Json.Read(text));
    }

    [Fact]
    public void ADocumentKeepsItsOrderAndLayoutWhenReadAndWritten()
    {
        const string text = """
            {
              "items": [
                {
                  "id": "a",
                  "value": 2.0
                },
                []
              ],
              "current": 3,
              "about": {}
            }
            """;
        var document = Assert.IsType<Dictionary<string, object?>>(Json.Read(text));
        Assert.Equal(["items", "current", "about"], document.Keys);
        Assert.IsType<List<object?>>(document["items"]);
        Assert.Equal(text, Json.Write(document));
    }

    [Fact]
    public void ValuesThatJsonCannotExpressAreReplaced()
    {
        object?[] values = [double.NaN, double.PositiveInfinity, 0.1f, 7, "cut \ud83d"];
        // 0.1f returns as the double 0.1, not as the longer number that widening a float gives.
        // Half a surrogate pair becomes U+FFFD.
        Assert.Equal([0.0, 0.0, 0.1, 7L, "cut \ufffd"], Assert.IsType<List<object?>>(Json.Read(Json.Write(values))));
        // Too large for a long, so it is read as a double.
        Assert.Equal(1e30, Json.Read("1000000000000000000000000000000"));
    }

    /// <summary>
    /// ThrowsAny also accepts exceptions derived from JsonException, such as the one thrown by the
    /// System.Text.Json reader.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("{\"a\": 1")]
    [InlineData("{} {}")]
    public void ReadingInvalidJsonThrows(string text) => Assert.ThrowsAny<JsonException>(() => Json.Read(text));
}
