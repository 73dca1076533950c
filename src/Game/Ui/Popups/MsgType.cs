namespace Ballclub;

/// <summary>Which buttons a box shows.</summary>
public enum MsgType { Ok, Cancel, OkCancel }

/// <summary>Which button closed a box.</summary>
public enum MsgID { None, Ok, Cancel }
