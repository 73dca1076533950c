namespace Ballclub.EventContents;

public enum eEventType { None = -1, Attend = 1, Exchange }

/// <summary>Who may see an event.</summary>
public enum eUserType { None = -1, Common, NewUser, ReturnUser, DormantUser, AllUser = 100 }
