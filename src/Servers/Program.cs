// Runs the servers with the command line's arguments and returns their exit code.
return Ballclub.Servers.ServerProgram.Run(args);
