Console.WriteLine("Morvane Slots");
