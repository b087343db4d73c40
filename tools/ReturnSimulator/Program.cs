using Morvane.Tools.ReturnSimulator;

// Measures how the machines treat their players over a long time. Arguments are the ids of machines and settings as
// SlotTestSettings and SlotLogTestNew name them:   SlotDefSizzling SlotDefBooks MoreIterations=true StartLevel=30 MaxThreads=4

SlotLogTestNew test;
try {
  test = Arguments.Parse(args);
} catch (ArgumentException error) {
  Console.Error.WriteLine(error.Message);
  return 2;
}
test.RunTest();
while (!test.IsReady) test.Update();
return test.HasFailed ? 1 : 0;
