using Proto.Api.Game;

namespace Game.Backend;

public sealed partial class Player
{
    /// One try to log in.
    public sealed class LoginReqWrapper : IWait
    {
        public enum EState { GAME_SERVICE_AUTH, LOGIN_SENT, LOGIN_SUCCESS, LOGIN_FAILED }

        public EState State { get; set; }
        public string? DevError { get; set; }
        public ApiCall<LoginRequest, LoginResponse>? Req { get; set; }

        public bool KeepWaiting => State < EState.LOGIN_SUCCESS;
    }
}
