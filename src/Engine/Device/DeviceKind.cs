namespace Engine;

public enum DeviceKind { Desktop, Phone, Browser }
