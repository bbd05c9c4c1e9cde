namespace Vrex;

/// <summary>Somebody who can work in the office.</summary>
public class ReferenceWorker : Reference;
