using System.Globalization;

namespace Vrex;

/// <summary>
/// Writes analytics events to a file on this device, one JSON object per line. Adds no data about the player, and writes nothing
/// until the player has accepted the privacy policy.
/// </summary>
public class AnalyticsFile : AnalyticsBase
{
    const string FileName = "events.jsonl";

    /// <summary>Largest size of the file in bytes. A larger file becomes the old one and replaces the previous old one.</summary>
    public long largestSize = 1 << 20;

    /// <summary>Saved switch that is on once the player has accepted the privacy policy.</summary>
    public ReferenceGetter consent = new(ReferenceType.Bools, "bools.privacyPolicy");

    public override StaticType StaticType => StaticType.AnalyticsFile;

    public override void SendPurchase(IInAppItem item) => SendEvent("transaction", new()
    {
        ["inapp_id"] = item.ID,
        ["currency"] = item.ISO,
        ["price"] = (float)item.LocalizedPrice,
        ["transaction_id"] = item.TransactionID,
    });

    public override void SendADS(string eventName, Dictionary<string, object?> data) => SendEvent(eventName, data);

    public override void SendEvent(string eventName, Dictionary<string, object?> data)
    {
        if (consent.GetData<DataBool>() is not { Value: true }) return;
        Append(Json.WriteLine(new Dictionary<string, object?>
        {
            ["time"] = Clock.Now.ToString("yyyy-MM-ddTHH:mm:ssZ", CultureInfo.InvariantCulture),
            ["event"] = eventName,
            ["data"] = data,
        }));
    }

    void Append(string line)
    {
        var file = new FileInfo(DataFolder.Current.PathOf(FileName));
        try
        {
            if (file.Exists && file.Length > largestSize) File.Move(file.FullName, $"{file.FullName}.old", overwrite: true);
            File.AppendAllText(file.FullName, line + "\n");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"An event is lost. {error.Message}");
        }
    }
}
