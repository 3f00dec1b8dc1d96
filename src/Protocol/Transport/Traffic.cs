namespace Arvenhold.Protocol;

/// <summary>How many frames one end of a connection has sent, and how many it has received and dealt with.</summary>
/// <param name="Port">The client's port, by which both ends know the connection.</param>
public readonly record struct Traffic(int Port, long Sent, long Received);
