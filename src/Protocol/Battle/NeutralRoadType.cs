namespace Arvenhold.Protocol;

/// <summary>The lane of a neutral monster.</summary>
public enum NeutralRoadType { None, Left, Right, Center }
