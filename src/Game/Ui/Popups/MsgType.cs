namespace Ballclub;

/// <summary>The buttons that a message box shows.</summary>
public enum MsgType { Ok, Cancel, OkCancel }

/// <summary>The button that closed a message box.</summary>
public enum MsgID { None, Ok, Cancel }
