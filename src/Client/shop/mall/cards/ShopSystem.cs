namespace Logic;

/// <summary>Holds a catalogue and a balance. For scripts only: the mall asks the server for its goods.</summary>
public sealed class ShopSystem
{
    public float RMBMoney { get; set; }

    public List<DataResource.GoodsModel> GoodList { get; } = [];

    public static ShopSystem GetInstance() => GameSession.Single<ShopSystem>();
}
