namespace Arvenhold.LocalServer;

/// <summary>The deeds that are read off a player instead of being counted.</summary>
public sealed class Attainments(Players players, Peoples peoples, CardCollection collection, Wallet wallet)
{
    public IEnumerable<(Deed Deed, int Reached)> Of(string pid)
    {
        var player = players.Find(pid)!;
        var owned = collection.Owned(pid).ConvertAll(held => held.Card);
        var different = owned.DistinctBy(card => card.PlainId).ToList();
        return
        [
            (Deed.Level, player.Level),
            (Deed.Trophies, player.MostTrophies),
            (Deed.Peoples, peoples.UnlockedBy(pid).Count),
            (Deed.CardsOwned, different.Count),
            (Deed.FoilsOwned, owned.Count(card => card.IsFoil)),
            (Deed.LegendsOwned, different.Count(card => card.Rarity == CardRarity.Orange)),
            (Deed.GoldOwned, wallet.Total(pid, ResType.Gold)),
        ];
    }
}
