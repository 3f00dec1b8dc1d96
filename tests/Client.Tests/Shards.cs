/*
 * Hooks into xunit so that several processes can divide one suite between them. The assembly
 * attribute names the framework, which supplies an executor that filters the test cases before the
 * base class runs them.
 */
using System.Reflection;
using Xunit.Abstractions;
using Xunit.Sdk;

[assembly: TestFramework("Arvenhold.Client.Tests.Shards", "Arvenhold.Client.Tests")]

namespace Arvenhold.Client.Tests;

/// <summary>With TEST_SHARD=2/4 in the environment, this process runs the second of every four test cases.</summary>
public sealed class Shards(IMessageSink diagnostics) : XunitTestFramework(diagnostics)
{
    protected override ITestFrameworkExecutor CreateExecutor(AssemblyName assemblyName) =>
        new Executor(assemblyName, SourceInformationProvider, DiagnosticMessageSink);

    private sealed class Executor(AssemblyName assemblyName, ISourceInformationProvider sources, IMessageSink diagnostics)
        : XunitTestFrameworkExecutor(assemblyName, sources, diagnostics)
    {
        protected override void RunTestCases(
            IEnumerable<IXunitTestCase> testCases, IMessageSink messages, ITestFrameworkExecutionOptions options)
        {
            // Only a value with exactly one slash selects a share; without it every case runs.
            if (Environment.GetEnvironmentVariable("TEST_SHARD")?.Split('/') is [var own, var all])
            {
                // Each process sorts for itself, so the order must be the same everywhere;
                // UniqueID separates equal names. With 2/4, index 5 gives 5 % 4 + 1 = 2 and runs
                // here.
                testCases = testCases.OrderBy(test => test.DisplayName, StringComparer.Ordinal).ThenBy(test => test.UniqueID)
                    .Where((_, index) => index % int.Parse(all) + 1 == int.Parse(own));
            }
            base.RunTestCases([.. testCases], messages, options);
        }
    }
}
