namespace Ballclub;

public sealed partial class NetworkManager
{
    /// <summary>
    /// The state of a connection. Opening it leads from <c>Down</c> to <c>Up</c>, closing it back to <c>Down</c>. After a
    /// pause it goes <c>Up -> Doubted -> Up</c>. If the connection to the game server is lost, the player reconnects:
    /// <c>Broken -> Returning -> Repeating -> Up</c>.
    /// </summary>
    enum LineState
    {
        /// <summary>No connection, or none that the server has accepted.</summary>
        Down,
        /// <summary>Messages arrive as soon as they are sent.</summary>
        Up,
        /// <summary>Messages that arrive may be old, until the server has answered a connection check.</summary>
        Doubted,
        /// <summary>The player sees a notice that the connection is lost. A touch on it starts the reconnect.</summary>
        Broken,
        /// <summary>
        /// The reconnect is under way: the client opens a new connection and proves who the player is. Game messages
        /// wait.
        /// </summary>
        Returning,
        /// <summary>
        /// The server has accepted the player again and repeats messages that may have been lost, until it answers a
        /// connection check.
        /// </summary>
        Repeating,
    }

    /// <summary>Everything about the connection to one server. The address stays when the connection is closed.</summary>
    sealed class Line
    {
        public LineState State { get; private set; }
        public ConnectAddress? Address;

        // --- Of this connection

        public NetworkSocket? Socket;
        public NetworkCallBack.OnConnectResult? Callback;
        public int GameToken;
        public readonly WireBuffer RecvStream = new();
        /// <summary>When the client last began to wait for a sign of life from the server; null once something has arrived.</summary>
        public double? AskedTime;
        /// <summary>When the connection check was sent, by <see cref="Time.RealNow"/>; null if there is none without an answer.</summary>
        public double? CheckTime;

        // --- Of the sign-in, over all its connections

        public ReconnectTicket? Ticket;
        /// <summary>The number of game messages received since the sign-in.</summary>
        public int Received;
        /// <summary>
        /// How many of the next messages were already received on the old connection, as the server repeats whatever may
        /// have been lost. Below 0, some messages are lost for good.
        /// </summary>
        public int Known;
        /// <summary>
        /// Requests without an answer so far, each with the connection that it was sent on and the scene that was open.
        /// </summary>
        public readonly List<(NetworkSocket By, NetworkSend Request, IScene? Scene)> Asked = [];

        // --- What happens to it

        /// <summary>The server has accepted the connection. After a reconnect, the player still has to prove who he is.</summary>
        public void Accepted()
        {
            if (State is LineState.Down or LineState.Broken) State = LineState.Up;
        }

        /// <summary>Messages that arrive may be old, until the next connection check is answered.</summary>
        public void Doubt()
        {
            if (State is LineState.Down or LineState.Up) State = LineState.Doubted;
        }

        /// <summary>A connection check was answered: everything that the server had sent before has arrived.</summary>
        public void Assured()
        {
            CheckTime = null;
            if (State is LineState.Doubted or LineState.Repeating) State = LineState.Up;
        }

        public void Break() => State = LineState.Broken;
        public void Return() => State = LineState.Returning;
        public void TakenBack() => State = LineState.Repeating;

        /// <summary>The reconnect has failed. The player may try again.</summary>
        public void GiveUp()
        {
            if (State == LineState.Returning) State = LineState.Broken;
        }

        public void Close()
        {
            Socket?.Disconnect();
            Socket = null;
            CheckTime = AskedTime = null;
            if (State is not (LineState.Broken or LineState.Returning)) State = LineState.Down;
        }

        /// <summary>Closes the connection and forgets everything about the last sign-in.</summary>
        public void Forget()
        {
            Close();
            (State, Ticket, GameToken, Callback) = (LineState.Down, null, 0, null);
            RecvStream.Rewind();
            Asked.Clear();
        }
    }
}
