using Game.Ui;

namespace Game.Backend;

/// Answers as a games service would, for accounts that developers name.
public sealed class SimulatedGamesPlatform : GamesPlatform
{
    private const string Offline = "offline";

    private string _name = "";

    public override bool IsAvailable => true;
    public override bool IsAuthenticated => _name.Length > 0;
    public override string IdToken => _name;

    public override void SignIn(Action<SignInStatus> ended)
    {
        var status = SignInStatus.Canceled;
        var box = UIModalService.Open<DevInputBoxModal>(systemModal: true).SetMessage("Your account", "Who are you?").SetOkButtonText("Sign in");
        box.SetOnClick(name =>
        {
            if (name.Length == 0) return;
            status = name == Offline ? SignInStatus.InternalError : SignInStatus.Success;
            if (status == SignInStatus.Success) _name = name;
            box.Close();
        });
        box.OnClosedCallback += () => ended(status);
    }

    public override void SignOut() => _name = "";
}
