namespace Ballclub.EventContents;

public enum eEventType { None = -1, Attend = 1, Exchange }

/// <summary>Who may see an event. Players' files have these numbers.</summary>
public enum eUserType { None = -1, Common = 0, NewUser = 1, ReturnUser = 2, DormantUser = 3, AllUser = 100 }
