using System.Net;

namespace Arvenhold.Engine;

/// <summary>
/// The system's proxy, for all addresses but this machine's own. Environments often name a proxy without excepting those: then
/// what must not leave the machine would, and a server on it would never be reached.
/// </summary>
internal sealed class OutwardProxy : IWebProxy
{
    public ICredentials? Credentials
    {
        get => HttpClient.DefaultProxy.Credentials;
        set => throw new NotSupportedException("The system's proxy has its own credentials.");
    }

    public Uri? GetProxy(Uri destination) => destination.IsLoopback ? null : HttpClient.DefaultProxy.GetProxy(destination);

    public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
}
