System.Console.WriteLine("Vrex");
