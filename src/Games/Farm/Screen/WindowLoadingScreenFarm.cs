namespace Vrex.UI.FARM;

/// <summary>Loading screen of the farm with its progress. It leads to the garden and from there to the start page that the farm has requested.</summary>
public class WindowLoadingScreenFarm : COMMON.WindowLoadingWithCaption;
