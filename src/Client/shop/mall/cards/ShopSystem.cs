namespace Logic;

/// <summary>Holds a catalogue and a balance for scripts. The mall asks the server for its goods, and uses neither.</summary>
public sealed class ShopSystem
{
    public float RMBMoney { get; set; }

    public List<DataResource.GoodsModel> GoodList { get; } = [];

    public static ShopSystem GetInstance() => GameSession.Single<ShopSystem>();
}
