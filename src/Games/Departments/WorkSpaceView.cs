namespace Vrex;

/// <summary>Where somebody works in a room.</summary>
public class WorkSpaceView : MonoBehaviourBase;
