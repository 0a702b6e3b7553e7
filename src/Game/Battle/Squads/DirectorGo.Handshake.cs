/*
 * Holds a battle back until the clients it waits for have loaded. The server gives its state the
 * list of clients in OnServerInitComplete, and each CmdReportClientState strikes one off. Update
 * sends CmdReportServerState once the list is empty or the time has run out, and that command
 * makes the clients ready. OnNetworkSetup makes one of the two state objects, by the role of this
 * side, so the other field stays null and the role asserts must come before the state is used.
 */
namespace Game.Battle;

/// Clients report that they have loaded; when the last one has, the server lets them all go.
public sealed partial class DirectorGo
{
    public void OnServerInitComplete(IEnumerable<ClientId> clientsToWaitFor)
    {
        AssertIsServer();
        _serverDirectorState!.OnServerInitComplete(clientsToWaitFor);
        _levelGo = FindFirstSyncedObjectOfType<LevelGo>();
    }

    public void OnClientLoadComplete(ClientId clientId)
    {
        AssertIsClient();
        // The state answers true just for the step out of Initializing, so a second call sends no
        // second report. Nor is one sent if the server's go came first, as the client is Ready by
        // then.
        if (_clientDirectorState!.OnClientLoadComplete()) BuildCommand(CmdReportClientState).WriteInt((int)clientId).Send();
        _levelGo = FindFirstSyncedObjectOfType<LevelGo>();
    }

    protected override void Update()
    {
        // The field is null on a client, so all that follows is the server's work.
        if (_serverDirectorState is not { } state) return;
        state.Update();
        // Asked again each time because the phase can change without a call to the director.
        MatchGameSpeedToPhase();
        // True on a single call, so the command and the phase request below are made once.
        if (!state.ReportAllGo()) return;

        BuildCommand(CmdReportServerState).Send();
        // Moves the match on from Starting. A match in another phase, or a director without a
        // level, gets no request.
        if (_levelGo?.GameMode.LevelPhase is { CurrentPhase: LevelPhase.Phase.Starting } phase) phase.RequestPhase(LevelPhase.Phase.Preparing);
    }

    public override void OnCommand(int cmd, TypedBinaryReader payload)
    {
        switch (cmd)
        {
            case CmdReportClientState:
                AssertIsServer();
                var client = (ClientId)payload.ReadInt();
                // A client may report for itself alone. If client 3 says that client 4 is ready, a
                // warning is logged and 4 stays on the list.
                if (Endpoint is ServerEndpoint { CommandSender: var sender } && sender != client)
                    Log.Director?.Warning($"Client {sender} reported that client {client} is ready", this);
                else _serverDirectorState!.OnReceivedClientReadySignal(client);
                break;
            case CmdReportServerState:
                AssertIsClient();
                _clientDirectorState!.OnServerReady();
                break;
        }
    }

    private sealed class ClientDirectorState(DirectorGo director)
    {
        public enum ClientState { Invalid, Initializing, WaitingForServerGo, Ready }

        private readonly DirectorGo _director = director;
        private ClientState _state = ClientState.Initializing;

        public bool IsReady => _state == ClientState.Ready;

        public bool OnClientLoadComplete()
        {
            Log.Director?.Log($"OnClientLoadComplete, Pre-State={_state}", _director);
            // Loading counts once. A client that is waiting or Ready keeps its state, so a late
            // call can't take it back from Ready.
            if (_state != ClientState.Initializing) return false;
            _state = ClientState.WaitingForServerGo;
            Log.Director?.Log($"OnClientLoadComplete, Post-State={_state}", _director);
            return true;
        }

        /// May come before this client has loaded.
        public void OnServerReady()
        {
            Log.Director?.Log($"OnServerReady, Pre-State={_state}", _director);
            // The go may skip WaitingForServerGo: a client that is still loading turns Ready here,
            // and its later OnClientLoadComplete does nothing.
            if (_state is ClientState.Initializing or ClientState.WaitingForServerGo) _state = ClientState.Ready;
            Log.Director?.Log($"OnServerReady, Post-State={_state}", _director);
        }
    }

    private sealed class ServerDirectorState(DirectorGo director)
    {
        public enum ServerState { Invalid, Initializing, WaitingForClients, Ready }

        private readonly DirectorGo _director = director;
        private readonly List<ClientId> _remainingClients = [];
        private ServerState _serverState = ServerState.Initializing;
        /// <summary>
        /// Falls during WaitingForClients, by the unscaled clock, so a faster game doesn't shorten
        /// the wait.
        /// </summary>
        private float _waitingForClientsTimeout = 999999;       // seconds of real time

        public bool IsReady => _serverState == ServerState.Ready;

        public void OnServerInitComplete(IEnumerable<ClientId> clients)
        {
            // The sequence is walked once and kept, as both the log and the waiting list need it.
            var waitFor = clients.ToList();
            Log.Director?.Log($"OnServerInitComplete, Num clients={waitFor.Count}, Pre-State={_serverState}", _director);
            // The first list counts. A later call must neither add clients to a running wait nor
            // reopen one that has ended.
            if (_serverState == ServerState.Initializing)
            {
                _serverState = ServerState.WaitingForClients;
                _remainingClients.AddRange(waitFor);
            }
            Log.Director?.Log($"OnServerInitComplete, Post-State={_serverState}", _director);
        }

        public void OnReceivedClientReadySignal(ClientId clientId)
        {
            Log.Director?.Log($"OnReceivedClientReadySignal, ClientId={clientId}, State={_serverState}, Num clients not ready={_remainingClients.Count}, Timer={_waitingForClientsTimeout}", _director);
            // Removing an id that isn't on the list does nothing, so a repeated report is
            // harmless. Once the server is ready the list no longer matters.
            if (!IsReady) _remainingClients.Remove(clientId);
        }

        public void Update()
        {
            if (_serverState == ServerState.WaitingForClients) _waitingForClientsTimeout -= Clock.UnscaledDelta;
        }

        /// True once.
        public bool ReportAllGo()
        {
            // Goes on when nobody is left or the time is up. Two clients left with 5 s to go gives
            // false, two left at -0.01 s gives true, and an empty list gives true whatever the
            // timer says.
            if (_serverState != ServerState.WaitingForClients || (_remainingClients.Count > 0 && _waitingForClientsTimeout > 0)) return false;
            Log.Director?.Log($"ReportAllGo reports READY, Num clients not ready={_remainingClients.Count}, Timer={_waitingForClientsTimeout}", _director);
            _serverState = ServerState.Ready;
            return true;
        }
    }
}
