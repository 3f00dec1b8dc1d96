namespace Arvenhold.Client.Res;

public enum ZrBundleType { None, Full, Split, Mini }
