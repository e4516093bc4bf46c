using System.Reflection;
using Xunit.Abstractions;
using Xunit.Sdk;

[assembly: CollectionBehavior(DisableTestParallelization = true)]
[assembly: TestFramework("App.Tests.SharedRun", "App.Tests")]

namespace App.Tests;

/// <summary>
/// Lets several processes share the tests, since there is only one game in each: before a test begins, its process puts the
/// test's name into a file of the folder TEST_CLAIMS, and leaves out what another one has claimed. A finished test leaves its
/// file empty, so that a name which stays tells where a process died. Without the folder all tests run here. What took long goes
/// into the folder TEST_TIMES and begins first in the next run: nobody waits for a last long test then.
/// </summary>
public sealed class SharedRun(IMessageSink messages) : XunitTestFramework(messages)
{
    const decimal LongSeconds = 2;

    static readonly string? Claims = Environment.GetEnvironmentVariable("TEST_CLAIMS");
    static readonly string? Times = Environment.GetEnvironmentVariable("TEST_TIMES");

    protected override ITestFrameworkExecutor CreateExecutor(AssemblyName assembly) =>
        new Executor(assembly, SourceInformationProvider, DiagnosticMessageSink);

    sealed class Executor(AssemblyName assembly, ISourceInformationProvider sources, IMessageSink messages)
        : XunitTestFrameworkExecutor(assembly, sources, messages)
    {
        protected override async void RunTestCases(IEnumerable<IXunitTestCase> tests, IMessageSink results,
            ITestFrameworkExecutionOptions options)
        {
            using var runner = new Runner(TestAssembly, [.. tests.OrderByDescending(LastSeconds)], DiagnosticMessageSink, results,
                options);
            await runner.RunAsync();
        }
    }

    static float LastSeconds(IXunitTestCase test) =>
        Times != null && Path.Combine(Times, test.UniqueID) is var file && File.Exists(file)
            && float.TryParse(File.ReadAllText(file), out var seconds) ? seconds : 0;

    sealed class Runner(ITestAssembly assembly, IEnumerable<IXunitTestCase> tests, IMessageSink messages, IMessageSink results,
        ITestFrameworkExecutionOptions options) : XunitTestAssemblyRunner(assembly, tests, messages, results, options)
    {
        protected override async Task<RunSummary> RunTestCollectionAsync(IMessageBus bus, ITestCollection collection,
            IEnumerable<IXunitTestCase> tests, CancellationTokenSource cancellation)
        {
            if (string.IsNullOrEmpty(Claims))
                return await base.RunTestCollectionAsync(bus, collection, tests, cancellation);

            var sum = new RunSummary();
            foreach (var test in tests)
            {
                var claim = Path.Combine(Claims, test.UniqueID);
                if (!TryClaim(claim, test.DisplayName))
                    continue;
                var run = await base.RunTestCollectionAsync(bus, collection, [test], cancellation);
                sum.Aggregate(run);
                File.WriteAllText(claim, "");
                if (Times != null && run.Time >= LongSeconds)
                    File.WriteAllText(Path.Combine(Times, test.UniqueID), $"{run.Time:0.0}");
            }
            return sum;
        }

        static bool TryClaim(string claim, string name)
        {
            try
            {
                using var file = new StreamWriter(File.Open(claim, FileMode.CreateNew));
                file.WriteLine(name);
                return true;
            }
            catch (IOException) when (File.Exists(claim))
            {
                return false;
            }
        }
    }
}
