using System.Diagnostics;
using Ballclub.Baker;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;

// The build calls this after every change below content/Art.
var watch = Stopwatch.StartNew();
var faults = new List<Fault>();
int made = new Oven(ContentFolder.Path, ContentFolder.Baked).Run(faults);
foreach (var fault in faults) Console.Error.WriteLine($"content/{fault.File}({fault.Line},{fault.Column}): error BAKE: {fault.Text}");
if (made > 0) Console.WriteLine($"baked {made} pieces in {watch.Elapsed.TotalSeconds:f1} s");
return faults.Count > 0 ? 1 : 0;
