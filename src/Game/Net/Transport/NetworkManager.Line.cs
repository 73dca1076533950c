namespace Ballclub;

public sealed partial class NetworkManager
{
    /// <summary>
    /// How a line stands. It comes about, <c>Down -> Up</c>, and may be in doubt for a while, <c>Up -> Doubted -> Up</c>. One that is closed is
    /// <c>Down</c> again. When the line to the game server breaks, the player comes back: <c>Broken -> Returning -> Repeating -> Up</c>.
    /// </summary>
    enum LineState
    {
        /// <summary>No connection, or none that the server has accepted.</summary>
        Down,
        /// <summary>What arrives was just said.</summary>
        Up,
        /// <summary>What arrives may have been said long ago, until the server gives the sign that it was asked for.</summary>
        Doubted,
        /// <summary>The player was told of the break. He touches that notice to come back.</summary>
        Broken,
        /// <summary>He has touched it. On a new connection he proves who he is; whatever else he asks for waits.</summary>
        Returning,
        /// <summary>The server has taken him back and says once more what he may have missed, up to its sign.</summary>
        Repeating,
    }

    /// <summary>All that is known of one server; addresses outlive the connections.</summary>
    sealed class Line
    {
        public LineState State { get; private set; }
        public ConnectAddress? Address;

        // --- Of this connection

        public NetworkSocket? Socket;
        public NetworkCallBack.OnConnectResult? Callback;
        public int GameToken;
        public readonly WireBuffer RecvStream = new();
        /// <summary>When the server was spoken to; null once it has said something since.</summary>
        public double? AskedTime;
        /// <summary>When the server was asked whether it is still there, in seconds that the game lived through; null when that is sure.</summary>
        public double? CheckTime;

        // --- Of the sign-in, over all its connections

        public ReconnectTicket? Ticket;
        /// <summary>Game messages received.</summary>
        public int Received;
        /// <summary>So many of the next ones are old: the server repeats what might have been lost. Below 0 some are gone for good.</summary>
        public int Known;
        /// <summary>Requests that have left and have no answer yet, each with its connection and the scene that was there.</summary>
        public readonly List<(NetworkSocket By, NetworkSend Request, IScene? Scene)> Asked = [];

        // --- What happens to it

        /// <summary>The server has accepted this client. A player on his way back still has to prove who he is.</summary>
        public void Accepted()
        {
            if (State is LineState.Down or LineState.Broken) State = LineState.Up;
        }

        /// <summary>What arrives can't be trusted before the next sign.</summary>
        public void Doubt()
        {
            if (State is LineState.Down or LineState.Up) State = LineState.Doubted;
        }

        /// <summary>The server has said all that it had to say before.</summary>
        public void Assured()
        {
            CheckTime = null;
            if (State is LineState.Doubted or LineState.Repeating) State = LineState.Up;
        }

        public void Break() => State = LineState.Broken;
        public void Return() => State = LineState.Returning;
        public void TakenBack() => State = LineState.Repeating;

        /// <summary>The way back has led nowhere; the player may try again.</summary>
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

        /// <summary>Nothing is left of the last sign-in.</summary>
        public void Forget()
        {
            Close();
            (State, Ticket, GameToken, Callback) = (LineState.Down, null, 0, null);
            RecvStream.Rewind();
            Asked.Clear();
        }
    }
}
