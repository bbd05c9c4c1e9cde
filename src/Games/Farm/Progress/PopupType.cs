namespace Vrex.UI.FARM;

/// <summary>Topics of short notices over the garden. First parameter of <see cref="Message.NewPopup"/>.</summary>
public enum PopupType { None = 0, Profits = 1, Interval = 2, Purchase = 3, Box = 4, Gold = 5, Gems = 6, Seeds = 7, TimeWarp = 8, Permanent = 9, Plants = 10 }
