namespace Game.Meta;

/// A team that somebody shares.
public sealed class ChatLoadoutMessage : ChatMessage
{
    private LoadoutView _loadoutView = null!;
    private string _sharingPlayerName = "";

    public static ChatLoadoutMessage Create(Transform parent)
    {
        var box = Engine.Ui.UiRectPlacing.AddRect(parent, "Team");
        box.SizeDelta = new Vector2(560, 200);
        return box.Object.Add<ChatLoadoutMessage>(made => made._loadoutView = box.Object.Add<LoadoutView>());
    }

    public override void PatchPlayer(ChatPlayerInfo newInfo)
    {
        if (_describedPlayers.ContainsKey(newInfo.id)) _sharingPlayerName = newInfo.displayName;
    }
}
