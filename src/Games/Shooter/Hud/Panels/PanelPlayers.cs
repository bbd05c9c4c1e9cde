namespace Vrex.UI;

/// <summary>Marks the panel on which the players of a match are listed.</summary>
public class PanelPlayers : UIBase;
