namespace Vrex;

/// <summary>View of a workplace in a room.</summary>
public class WorkSpaceView : MonoBehaviourBase;
