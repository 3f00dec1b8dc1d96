namespace Arvenhold.Client.Core;

public static class EnumHelper
{
    public static int Count<T>() where T : struct, Enum => Enum.GetValues<T>().Length;
}
