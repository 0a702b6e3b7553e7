using System.Security.Cryptography;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Google.Protobuf;
using Proto;
using Proto.Api.Game;
using Proto.Config.Protoworld;

namespace Game.Backend;

public sealed partial class Player
{
    /// The last static game data, as it was parsed.
    public static string gameCfgPath => GameFiles.PathOf("game-cfg.bin");

    /// None before the first login. Battles look at the same world.
    public GameConfiguration GameConfiguration
    {
        get;
        private set
        {
            field = value;
            Game.Battle.World.Use(value?.World);
        }
    } = null!;
    public DynamicMetaGameSetup MetaGameSetup => GameConfiguration.DynamicMetaGameSetup;

    /// Empty when there is no cache to speak of.
    private static ByteString DigestOfCache()
    {
        try
        {
            using var file = File.OpenRead(gameCfgPath);
            return ByteString.CopyFrom(SHA1.HashData(file));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            EngineConsole.Warning($"failed to read/pass game-cfg: {error}");
            return ByteString.Empty;
        }
    }

    private static GameConfiguration Parse(byte[] bytes)
    {
        var configuration = GameConfiguration.Parser.ParseFrom(bytes);
        return configuration is { World: not null, DynamicMetaGameSetup: not null }
            ? configuration : throw new InvalidDataException("It has no world, or no rules.");
    }

    private void TakeConfiguration(LoginResponse reply)
    {
        GameConfiguration = null!;
        try
        {
            if (reply.GameConfigurationBytes.Length == 0)
            {
                GameConfiguration = Parse(File.ReadAllBytes(gameCfgPath));
                return;
            }
            byte[] bytes = reply.GameConfigurationBytes.ToByteArray();
            try
            {
                byte[] inflated = CompressionTools.Inflate(bytes);
                EngineConsole.Info($"inflated game configuration {bytes.Length} -> {inflated.Length}");
                bytes = inflated;
                reply.GameConfigurationBytes = UnsafeByteOperations.UnsafeWrap(bytes);
            }
            catch (Exception error)
            {
                EngineConsole.Warning($"inflation of game configuration failed, assuming old style uncompressed data: {error}");
            }
            GameConfiguration = Parse(bytes);
            try { GameFiles.Replace(gameCfgPath, bytes); }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                EngineConsole.Warning($"The rules aren't kept for the next start: {error.Message}");
            }
        }
        catch (Exception error)
        {
            throw ErrorBroker.FatalClientError(ErrorBroker.ClientErrorCode.ResourceError, $"Got bad GameConfigurationBytes from server! {error}");
        }
    }

    /// The game's rules, for the data of the last login; none before it.
    public MetaGameTools? MetaGame { get; private set; }

    /// The static data is there: whoever builds on it does so now.
    private void OnConfigurationTaken()
    {
        World.LoadWorld();
        MetaGame = new MetaGameTools(this);
        CardSetup.PreloadPortraits(MetaGame.KnownHeroes);
        Shell.Instance!.Onboarding = new OnboardingFunnel();

        var world = GameConfiguration.World;
        Shell.ClientInterface.SetTutorials(world.Tutorials);
        Shell.ClientInterface.SetReminders(world.Reminders);
        Shell.ClientInterface.SetDialogues(world.Dialogues);
        Shell.ClientInterface.SetInventoryEventListener();
    }
}
