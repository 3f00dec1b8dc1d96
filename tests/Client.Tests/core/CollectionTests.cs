/*
 * Exercises the caches, queue, sparse arrays and range where their state changes shape: on growth,
 * rounding, reordering, first write and a refused bound. A refused range end is logged, while a
 * bad index or tile size throws.
 */
using ZrCollections;

namespace Arvenhold.Client.Tests.Core;

public sealed class CollectionTests : WorldTest
{
    [Fact]
    public void The_object_cache_is_a_stack_that_grows()
    {
        var cache = new ZrObjectCache<string>();
        for (var i = 1; i <= 17; i++)
            cache.Put($"{i}");
        Assert.Equal((32, "17", "16"), (cache.capacity, cache.Take(), cache.Take()));
        cache.Clear();
        Assert.Null(cache.Take());
    }

    [Fact]
    public void Arrays_come_back_by_their_rounded_length()
    {
        var cache = new ZrObjectArrayCache<int>();
        // The length 97 is rounded up to 100, the next multiple of 4, and the array is cached
        // under that length. The callback fills a newly made array.
        var array = cache.Take(97, fresh => fresh[0] = 1, alignment: 4)!;
        cache.Put(array);
        Assert.Equal((100, 1), (array.Length, array[0]));
        Assert.Same(array, cache.Take(100));
        Assert.NotSame(array, cache.Take(100));
    }

    [Fact]
    public void The_queue_keeps_its_order_when_priorities_change()
    {
        var random = new Random(1);
        var jobs = Enumerable.Range(0, 50).Select(_ => new Job { Priority = random.Next(100) }).ToList();
        var queue = new ZrPriorityQueue<Job>();
        jobs.ForEach(queue.Enqueue);
        jobs[20].Priority = -1;
        // The queue does not notice a changed priority, so the caller must report it: SortUp after
        // lowering, SortDown after raising.
        queue.SortUp(jobs[20]);
        jobs[3].Priority = 200;
        queue.SortDown(jobs[3]);

        Assert.Equal(jobs.Select(job => job.Priority).Order(), jobs.Select(_ => queue.Dequeue()!.Priority).ToList());
        Assert.Null(queue.Dequeue());
    }

    [Fact]
    public void Sparse_arrays_allocate_only_where_they_are_written()
    {
        var segmented = new ZrSegmentedArray<int>(10, 3) { [9] = 7 };
        // Enumeration visits allocated segments only. The segment size 3 becomes 4, so index 9
        // falls second in the segment that starts at 8.
        Assert.Equal([0, 7, 0, 0], segmented);
        Assert.Throws<ArgumentOutOfRangeException>("index", () => segmented[10]);

        var tiled = new ZrTiledArray<int>(5, 2, 11) { [549] = 2, [55] = 1 };
        // Two rows of eleven 5 by 5 tiles give 550 cells. With rows 55 cells wide, index 55 starts
        // the second row and is the sixth cell of the first tile.
        Assert.Equal((550, 1, 0), (tiled.length, tiled[55], tiled[5]));
        Assert.Equal((50, 1, 2), (tiled.Count(), tiled.ElementAt(5), tiled.Last()));
        Assert.Throws<ArgumentOutOfRangeException>("tileSize", () => new ZrTiledArray<int>(0, 0, 1));
    }

    [Fact]
    public void A_range_cannot_be_turned_inside_out()
    {
        var range = new ZrRangeInt(2, 7) { end = 1 };
        AssertLogged("end can not less than start");
        // The refused end leaves 7 in place, and 7 itself belongs to the range.
        Assert.Equal((5, 4, true, false), (range.length, range.Lerp(0.5f), range.Contains(7), range.Contains(8)));
    }

    private sealed class Job : IComparable<Job>
    {
        public int Priority;

        public int CompareTo(Job? other) => Priority - other!.Priority;
    }
}
