namespace Vrex;

/// <summary>When the UI hub swaps the part that is on screen.</summary>
public enum UIInstantiateMode { None = 0, SceneLoading = 1, PageChanging = 2 }
