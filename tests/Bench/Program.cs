using Morvane.Bench;

Tables.Print();   // first, while nothing of the game is loaded yet
RandomDraws.Print();
