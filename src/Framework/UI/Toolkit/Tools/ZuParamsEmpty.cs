namespace ZuTools;

/// <summary>Stands for "no parameters", and becomes an ordinary bag when something is added.</summary>
public class ZuParamsEmpty() : ZuParams(empty: true);
