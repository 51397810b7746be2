using Gatehouse.Engine;
using Gatehouse.Engine.Files;
using Gatehouse.KilledWriter;

// Saves one state after the other until somebody kills it, and says which one is complete.
using var preferences = new Preferences(new PlayerFolder(args[0]), new ApplicationLife());
for (var state = 1; ; state++)
{
    WholeFile.Write(Trial.SaveIn(args[0]), Trial.StateText(state));
    preferences.Set(Trial.Preference, state);
    preferences.Save();
    Console.WriteLine(state);
}
