using System.Diagnostics;
using Ballclub.Baker;
using Ballclub.Platform.Base;

// The build calls this after every change of the content.
var watch = Stopwatch.StartNew();
var faults = new List<Fault>();
int made = new Oven(ContentFolder.Path, ContentFolder.Baked).Run(faults);
// "./tool check" is built in spite of these mistakes, because it reports them together with all others.
bool isLenient = Environment.GetEnvironmentVariable("BALLCLUB_BAKE") == "lenient";
foreach (var fault in faults.Distinct()) Console.Error.WriteLine($"content/{fault.File}({fault.Line},{fault.Column}): {(isLenient ? "warning" : "error")} BAKE: {fault.Text}");
if (made > 0) Console.WriteLine($"baked {made} pieces in {watch.Elapsed.TotalSeconds:f1} s");
return faults.Count > 0 && !isLenient ? 1 : 0;
