namespace Vrex;

/// <summary>A range of which each use draws its own value.</summary>
public class MinMaxRandomize
{
    public float min;
    public float max = 1;

    public MinMaxRandomize() { }

    public MinMaxRandomize(float min, float max) => (this.min, this.max) = (min, max);

    public float Random => float.Lerp(min, max, System.Random.Shared.NextSingle());
}
