namespace Vrex;

/// <summary>Has a name for log lines.</summary>
public interface IDescribed
{
    string Description { get; set; }
}
