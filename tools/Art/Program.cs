/*
 * Runs the workshops named on the command line, or all of them, found by reflection, so a new
 * subclass needs only a parameterless constructor. Those that use other work run last, whatever
 * the order of the arguments.
 */
using Arvenhold.Art;

var workshops = typeof(Workshop).Assembly.GetTypes()
    .Where(type => type.IsSubclassOf(typeof(Workshop)) && !type.IsAbstract)
    .Select(type => (Workshop)Activator.CreateInstance(type)!)
    .OrderBy(workshop => workshop.UsesOtherWork).ThenBy(workshop => workshop.Name)
    .ToList();

var chosen = args is ["all"] ? workshops : workshops.Where(workshop => args.Contains(workshop.Name)).ToList();
// Fewer matches than arguments means an unknown or repeated name; nothing is made then.
if (chosen.Count == 0 || chosen.Count < args.Length)
{
    Console.WriteLine("Makes the game's art again. Name what to make, or \"all\":");
    foreach (var workshop in workshops)
        Console.WriteLine($"  {workshop.Name,-19}{workshop.Summary}");
    return args.Length == 0 ? 0 : 2;
}

try
{
    var assets = AssetFolder.Find();
    foreach (var workshop in chosen)
        workshop.Make(assets);
    return 0;
}
catch (WorkshopException failure)
{
    Console.Error.WriteLine(failure.Message);
    return 1;
}
