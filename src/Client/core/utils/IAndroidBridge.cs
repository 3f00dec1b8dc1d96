namespace Arvenhold.Client.Core;

/// <summary>What a host on Android gives the channel adapters. Failures on the Java side are thrown to the caller.</summary>
public interface IAndroidBridge
{
    /// <summary>Calls a method of the activity that the client runs in; nothing happens while there is none.</summary>
    void CallActivity(string methodName, object?[] args);

    void CallStatic(string className, string methodName, object?[] args);

    int GetStaticInt(string className, string fieldName);
}
