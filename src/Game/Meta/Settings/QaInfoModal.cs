using System.Text;
using Engine.Ui;
using Game.Backend;
using Game.Client;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// Who plays which build on which server, for those who report faults.
[Dialog("Dev/QaInfoModal")]
public sealed class QaInfoModal : Modal
{
    private const float TextHeight = 860;      // logical units
    private const string Unknown = "unknown";

    private LocalizedTextLabel _bodyText = null!;

    public static QaInfoModal Open() => UIModalService.Open<QaInfoModal>();

    protected override void Build()
    {
        var frame = DialogFrame.Build(this);
        frame.Title.SetNonLocalizedText("QA");
        _bodyText = GameKit.Print(Kit.Scroll(frame.AddRoom("Window", TextHeight)).Content!, 24);
        _bodyText.Align = TextAlign.Left;
        frame.AddButton<ScalingButton>("go", key: LocalizationEntries.UI_OK).OnClick.AddListener(OnClosePressed);
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        SetMessage(Describe());
    }

    public QaInfoModal SetMessage(string message)
    {
        _bodyText.SetNonLocalizedText(message);
        return this;
    }

    private string Describe()
    {
        var text = new StringBuilder(MirethalBuildInfo.GetFormattedBuildInfos());
        var (player, account) = (Rozaru.Player.Get(), Rozaru.Orrish.Get());
        Add("Client", Shell.GetLongVersion());
        if (Shell.GetServerVersion() is { Length: > 0 } server) Add("Server", server);
        Add("Current Server", Shell.GetCurrentServerName());
        Add("Current Orrish", Settings.GetOrrishParameters(Rozaru.SaveGame.Get()?.Load().Dev?.OrrishAppId).ClientId);
        if (Player.TempRedirectServerUrl is { Length: > 0 } redirect) Add("Temp Server", redirect);
        Add("Player ID", account?.GetPlayerId() is { Length: > 0 } id ? id : Unknown);
        Add("Display name", player?.DisplayName ?? "");
        Add("Orrish ID", account?.GetCustomerId() is { Length: > 0 } customer ? customer : Unknown);
        foreach (string network in Game.Backend.Sdk.LocalIdentities.NetworksOf(account?.GetPlayerId() ?? ""))
            Add($"  Network {network.Split(':')[0]}", network[(network.IndexOf(':') + 1)..]);
        Add("Current Server URL", Player.EffectiveServerUrl);
        if (MirethalBuildInfo.DefaultGameServerURL is { Length: > 0 } address) Add("BuildInfo Override Server URL", address);
        Add("Default Server URL", Settings.DefaultProdServerUrl);
        Add("Default Orrish", Settings.GetOrrishParameters(null).ClientId);
        Add("Player clock", player?.GetPlayerLocalServerTime() ?? "");
        Add("Player time zone", player is null ? "" : $"UTC {player.PlayerTimeZone.BaseUtcOffset.Hours:+0;-#;+0}h");
        string device = Host.TryPart<IGraphics>(out var graphics) ? $"{(graphics.Memory + 1023) / 1024}GB {graphics.Device}" : Unknown;
        Add("Gfx", $"{device}, {(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes + (1L << 30) - 1) >> 30}GB system RAM");
        if (ClientLevelScene.FindCurrentClientScene()?.GameplayConfig?.ParamsPlacementRpg is { } run && Rozaru.GameData.Get() is { } data)
            Add("Dungeon", data.GetPrintableName((RawAssetId)run.DungeonId2));
        return text.ToString();

        void Add(string name, string value) => text.Append(TextTools.Color(name + ":", "#6fdf6f")).Append(' ').Append(value).Append('\n');
    }

    public override void OnBackPressed() => OnClosePressed();
}
