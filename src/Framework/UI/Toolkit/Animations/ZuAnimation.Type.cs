namespace ZuTools;

public partial class ZuAnimation
{
    /// <summary>What a row changes.</summary>
    public enum Type { Alpha = 0, Scale = 1, Move = 2, Spin = 3, Color = 4, Size = 5 }
}
