namespace Vrex;

/// <summary>Remembers which page is shown and which was shown before.</summary>
public interface IGameStateHandler : IStatic
{
    bool IsLogin { get; set; }
    Page CurrentPage { get; set; }
    Page LastPage { get; set; }
}
