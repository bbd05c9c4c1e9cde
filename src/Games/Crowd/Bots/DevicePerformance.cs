namespace Vrex.CROWD;

/// <summary>Measures how large a town the device can handle. The result of one match sets the number of strollers in the next.</summary>
public class DevicePerformance : MonoBehaviourBase
{
    const int MiB = 1 << 20;

    /// <summary>Memory in MB that the device needs for the largest town.</summary>
    public int referenceMemoryMax = 3072;

    /// <summary>Processor frequency in MHz that the device needs for the largest town.</summary>
    public int referenceFrequencyCPU = 2048;

    /// <summary>Graphics memory in MB for the largest town. Only logged, because the device's graphics memory is unknown.</summary>
    public int referenceMemoryGPU = 1024;

    /// <summary>Average frames per second that the device needs for the largest town.</summary>
    public int referenceFPS = 40;

    public string dataPerfomanceId = "resources.perfomance";

    /// <summary>Result of the last measured match, from 0 (weakest) to 1 (largest town). Null if nothing is saved.</summary>
    public float? LastResult => Saved is { } saved ? Math.Clamp((float)saved.Value, 0, 1) : null;

    DataResource? Saved => ExtensionsBase.GetData<DataResource>(ReferenceType.Resources, dataPerfomanceId);

    /// <summary>Starts to measure the average frame rate.</summary>
    public void StartMeasuring() => DevelopmentInfo?.StartAVG();

    /// <summary>
    /// Ends the measurement, saves the result and returns it, 0 to 1. The weakest of the measures decides. Graphics memory does not count,
    /// because it is unknown on every device.
    /// </summary>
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

    /// <summary>Returns a measure as a share of the reference, at most 1. An unknown measure counts as 1.</summary>
    float Share(string name, float measure, float reference)
    {
        var share = measure > 0 ? Math.Min(measure / reference, 1) : 1;
        Log.Info(FormattableString.Invariant($"{name}: {measure} / {reference} = {share}"), this);
        return share;
    }
}
