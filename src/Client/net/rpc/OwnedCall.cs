namespace Arvenhold.Client.Net;

/// <summary>What happens when an owner calls again on a topic before the last call has ended.</summary>
internal enum Rivalry { None, NewestWins, FirstWins }

/// <summary>One call of a <see cref="Caller"/>, which knows at its end whether anybody still wants the outcome.</summary>
internal sealed class OwnedCall(RpcClient client, object owner, string? topic, Selectable? held, bool outlastsDoubleClick)
{
    /// <summary>From a reply until the second click of a double click has passed.</summary>
    public const float SecondsToOutlast = 0.5f;

    private readonly int _logouts = client.Logouts;
    private bool? _isWanted;

    private bool IsCurrent => topic == null || client.OwnedCalls.GetValueOrDefault((owner, topic)) == this;

    public bool TryBegin(Rivalry rivalry)
    {
        if (topic == null)
            return true;
        if (rivalry == Rivalry.FirstWins && client.OwnedCalls.ContainsKey((owner, topic)))
            return false;
        client.OwnedCalls[(owner, topic)] = this;
        held?.IsHeld = true;
        return true;
    }

    /// <summary>A reply that turns out to be unreadable ends its call a second time, as an error.</summary>
    public void End(Action report)
    {
        _isWanted ??= Release();
        if (_isWanted.Value)
            report();
    }

    private bool Release()
    {
        bool isCurrent = IsCurrent;
        if (outlastsDoubleClick)
            client.After(SecondsToOutlast, LetGo);
        else
            LetGo();
        return isCurrent && _logouts == client.Logouts && owner is not EngineObject { IsDestroyed: true };
    }

    private void LetGo()
    {
        held?.IsHeld = false;
        if (topic != null && IsCurrent)
            client.OwnedCalls.Remove((owner, topic));
    }
}
