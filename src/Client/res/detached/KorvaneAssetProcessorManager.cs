namespace Korvane;

public static class KorvaneAssetProcessorManager
{
    private static readonly Dictionary<int, KorvaneAssetProcessor> _processorDic = [];

    static KorvaneAssetProcessorManager()
    {
        var types = World.Current.Options.Assemblies.SelectMany(assembly => assembly.GetTypes());
        foreach (var type in types.Where(type => type.IsSubclassOf(typeof(KorvaneAssetProcessor)) && !type.IsAbstract))
        {
            var processor = (KorvaneAssetProcessor)Activator.CreateInstance(type)!;
            _processorDic[processor.GetTypeHash()] = processor;
        }
    }

    public static void LoadAssets(IEnumerable<KorvaneDetachableAsset> records)
    {
        foreach (var record in records)
        {
            if (_processorDic.TryGetValue(record.processorHash, out var processor))
                processor.OnLoadAsset(record);
            else
                Log.Error($"Not find processor with hash:{record.processorHash} component:{record.component}"
                          + $" asset path:{record.assetsPath}");
        }
    }
}
