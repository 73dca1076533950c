using Ballclub.Tools;

switch (args)
{
    case ["preview", var name, .. var options]: return MotionPreview.Run(name, options);
    default:
        Console.Error.WriteLine("""
            ./tool preview NAME [--shot FILE]   a motion, or a controller by its path
            """);
        return 2;
}
