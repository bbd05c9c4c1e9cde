namespace Vrex.CROWD;

/// <summary>How much of the largest town the machine manages, as it has shown in the match before.</summary>
public class DevicePerformance : MonoBehaviourBase
{
    const int MiB = 1 << 20;

    /// <summary>What a machine needs for the most people: MB, MHz, MB and frames a second.</summary>
    public int referenceMemoryMax = 3072, referenceFrequencyCPU = 2048, referenceMemoryGPU = 1024, referenceFPS = 40;
    public string dataPerfomanceId = "resources.perfomance";

    /// <summary>From 0 to 1.</summary>
    public float? LastResult => Saved is { } saved ? Math.Clamp((float)saved.Value, 0, 1) : null;

    DataResource? Saved => ExtensionsBase.GetData<DataResource>(ReferenceType.Resources, dataPerfomanceId);

    public void StartMeasuring() => DevelopmentInfo?.StartAVG();

    /// <summary>The weakest measure decides. No machine tells its graphics memory.</summary>
    public float CalculatePerfomance()
    {
        float[] shares =
        [
            Share("RAM", Device.Memory / MiB, referenceMemoryMax), Share("CPU", Device.ProcessorFrequency, referenceFrequencyCPU),
            Share("GPU", 0, referenceMemoryGPU), Share("FPS", DevelopmentInfo?.AvgFPS ?? 0, referenceFPS),
        ];
        DevelopmentInfo?.EndAVG();
        Saved?.Set(shares.Min());
        return shares.Min();
    }

    /// <summary>What the machine does not tell is taken to be enough.</summary>
    float Share(string name, float measure, float reference)
    {
        var share = measure > 0 ? Math.Min(measure / reference, 1) : 1;
        Log.Info(FormattableString.Invariant($"{name}: {measure} / {reference} = {share}"), this);
        return share;
    }
}
