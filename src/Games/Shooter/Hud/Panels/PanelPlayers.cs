namespace Vrex.UI;

/// <summary>Marker for the panel that lists the players of a match.</summary>
public class PanelPlayers : UIBase;
