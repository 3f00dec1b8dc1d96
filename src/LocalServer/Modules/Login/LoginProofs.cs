using System.Runtime.CompilerServices;

namespace Arvenhold.LocalServer;

/// <summary>
/// The later steps of a login only name an account or a user id, so the server remembers whose password each connection has
/// just given. That proof is good on that connection alone, for a short while, and for one session or binding.
/// </summary>
public sealed class LoginProofs(TimeProvider time, Refusals texts)
{
    private sealed record Proof(Account Account, DateTimeOffset Given);

    private static readonly TimeSpan Lifetime = TimeSpan.FromMinutes(2);

    private readonly ConditionalWeakTable<IPeer, Proof> _byPeer = [];

    public void Give(Call call, Account account) =>
        _byPeer.AddOrUpdate(call.Peer ?? throw texts.Refuse(call, "notProven"), new Proof(account, time.GetUtcNow()));

    /// <summary>The account that the caller has proven. Without one the call is refused.</summary>
    public Account Of(Call call) =>
        call.Peer != null && _byPeer.TryGetValue(call.Peer, out var proof) && time.GetUtcNow() - proof.Given <= Lifetime
            ? proof.Account
            : throw texts.Refuse(call, "notProven");

    public void UseUp(Call call) => _byPeer.Remove(call.Peer!);
}
