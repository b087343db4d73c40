using System.Collections.Concurrent;
using System.Diagnostics;
using System.Reflection;
using Xunit.Runner.Common;
using Xunit.Sdk;
using Xunit.v3;

[assembly: TestFramework(typeof(Morvane.Tests.Game.SideBySide))]
[assembly: Parallelization(Mode = ParallelMode.None)]   // one running scene a process

namespace Morvane.Tests.Game;

/// <summary>
/// This program starts itself once for each core. Each of these helpers goes on with the next class that none has taken, and what it reports is
/// reported as if the tests had run here.
/// </summary>
public sealed class SideBySide : XunitTestFramework {
  /// <summary>Names the folder in which a helper marks the classes that it takes.</summary>
  private const string Variable = "MORVANE_TEST_CLASSES";

  private const string Arguments = "arguments";

  private static readonly string? TakenClasses = ChildProcess.FolderFor(Variable);

  protected override ITestFrameworkExecutor CreateExecutor(Assembly assembly) => new Executor(new XunitTestAssembly(assembly, configFilePath: null));

  private sealed class Executor(IXunitTestAssembly assembly) : XunitTestFrameworkExecutor(assembly) {
    public override async ValueTask RunTestCases(IReadOnlyCollection<IXunitTestCase> tests, IMessageSink sink, ITestFrameworkExecutionOptions options,
        CancellationToken cancellation) => await new Runner().Run(TestAssembly, tests, sink, options, cancellation);
  }

  private sealed class Runner : XunitTestAssemblyRunner {
    private readonly ConcurrentDictionary<string, IXunitTestCase> _unfinished = [];

    protected override async ValueTask<RunSummary> RunTestCollections(XunitTestAssemblyRunnerContext run, Exception? exception) {
      int classes = run.TestCases.Select(test => test.TestCollection).Distinct().Count();
      if (exception != null || classes < 2 || TakenClasses != null || Debugger.IsAttached) return await base.RunTestCollections(run, exception);

      foreach (var test in run.TestCases) _unfinished[test.UniqueID] = test;
      using var folder = new DataFolder();
      var tests = run.TestCases.Select(test => $"-run\n{SerializationHelper.Instance.Serialize(test)}\n");
      folder.Write(Arguments, $"-automated\n{string.Concat(tests)}");
      var helpers = Enumerable.Range(0, Math.Min(classes, Environment.ProcessorCount)).Select(_ => Task.Run(() => Help(run, folder.Path)));
      RunSummary all = default;
      foreach (var one in await Task.WhenAll(helpers)) all.Aggregate(one);
      foreach (var lost in _unfinished.Values.GroupBy(test => test.TestCollection))
        all.Aggregate(await FailTestCollection(run, lost.Key, [.. lost], new InvalidOperationException("Its process ended before this test did.")));
      return all;
    }

    private RunSummary Help(XunitTestAssemblyRunnerContext run, string folder) {
      RunSummary summary = default;
      using var helper = ChildProcess.Start(Variable, folder, "@@", Path.Combine(folder, Arguments));
      using var _ = run.CancellationTokenSource.Token.Register(helper.Kill);
      while (helper.StandardOutput.ReadLine() is { } line) {
        var message = MessageSinkMessageDeserializer.Deserialize(line, null);
        if (message is ITestCaseFinished test) _unfinished.TryRemove(test.TestCaseUniqueID, out IXunitTestCase? _);
        if (message is ITestAssemblyFinished end) summary = new() { Total = end.TestsTotal, Failed = end.TestsFailed, Skipped = end.TestsSkipped };
        if (message is ITestCollectionMessage or IErrorMessage && !run.MessageBus.QueueMessage(message)) run.CancellationTokenSource.Cancel();
      }
      return summary;
    }

    /// <summary>Those with the most tests come first, so that no helper is left alone with a long one.</summary>
    protected override List<(IXunitTestCollection, List<IXunitTestCase>)> OrderTestCollections(XunitTestAssemblyRunnerContext run) =>
      [.. base.OrderTestCollections(run).OrderByDescending(collection => collection.Item2.Count)];

    protected override async ValueTask<RunSummary> RunTestCollection(XunitTestAssemblyRunnerContext run, IXunitTestCollection collection,
        IReadOnlyCollection<IXunitTestCase> tests) =>
      TakenClasses is null || Take(collection) ? await base.RunTestCollection(run, collection, tests) : default;

    private static bool Take(IXunitTestCollection collection) {
      try {
        new FileStream(Path.Combine(TakenClasses!, collection.UniqueID), FileMode.CreateNew).Dispose();
        return true;
      } catch (IOException) {
        return false;
      }
    }
  }
}
