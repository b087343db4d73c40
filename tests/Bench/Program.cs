Morvane.Bench.RandomDraws.Print();
