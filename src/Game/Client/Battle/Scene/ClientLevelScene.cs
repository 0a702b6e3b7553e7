using Game.Battle.Definitions;
using Game.Battle.Levels;
using Game.Battle.Network;
using Proto;
using Proto.Config.Protoworld;
using Game.Battle;

namespace Game.Client;

/// The battle as this player sees it: connects, loads, mirrors what the server says, and shows it.
[UpdateOrder(-800)]
public sealed partial class ClientLevelScene : SceneRoot, ILevelScene, INetClientEndpointDelegate
{
    private static ClientLevelScene? _instance;

    private StartArgs? _startArgs;
    private ILevelLoader? _nextLevelLoader;
    private ClientEndpoint? _netClient;
    private bool _asyncInitDone;
    private TickManager _tickManager = null!;
    private SyncedObjectPool _syncedObjectPool = null!;

    public static ClientLevelScene? FindCurrentClientScene() => _instance;

    public GameplayConfig GameplayConfig => _startArgs?.GameplayConfig ?? new GameplayConfig();
    public GameConfigurationForBattleServer GameConfigurationForBattleServer { get; } = new() { SparseGameConfiguration = Rozaru.Player.Get()?.GameConfiguration };
    public Transform RootTransform => Transform;
    public Camera? Camera => null;
    public GameRegistry Registry { get; } = new();
    public GameModeBase GameMode => LevelGo.GameMode;
    public GameplayEvents GameplayEvents => throw new NotSupportedException("Only the server has battle events.");
    public LevelGo LevelGo { get; private set; } = null!;
    public AStar Pathfinder => LevelGo.PathFinder;
    public SyncedObjectPool SyncedObjectPool => _syncedObjectPool;
    public DirectorGo Director { get; private set; } = null!;
    public LevelSlingshot? Slingshot => null;
    public string MatchId => _startArgs?.MatchId ?? "";
    public bool IsRemoteServer => false;
    public bool IsEmbeddedServer => true;

    public PlayerGo? LocalPlayer { get; private set; }
    public ClientId LocalPlayerClientId => _netClient?.ClientId ?? ClientId.Nobody;
    public bool IsObserver => _netClient?.IsObserver ?? false;
    public bool IsCurrentClientScene = true;
    public EffectPool? Effects => null;
    public Transform EffectParent => Transform;
    public LevelUiMaster? LevelUi => null;
    public BottomLayoutDef? GetBottomLayoutDef => null;
    public LevelUiEvents? UiEvents => null;
    public LevelSkeletalAnimations? SkeletalAnimations => null;
    public LevelTutorialRunner? LevelTutorialRunner => null;
    public LevelResourceLoader? ActiveResourceLoader => null;
    public Shock? Shock => null;
    public ILevelBackdrop? Backdrop { get; set; }
    public Dictionary<SpellTypeId, int> SpellsUsed { get; } = [];

    public ClientLevelFlow? ClientFlow => null;
        public bool InteractionsEnabled() => true;
    public void DisconnectFromServer() { }
    public Transform GetProjectileParent() => Transform;
    public void CleanupAfterGameplayContinue() { }
    public void ResetLevelResourceLoader() { }
    public void LoadLevelResourcesAsync(LevelResourceSet set) { }
    public void AddPredictedSpellUsage(SpellTypeId spellId, int targetCount) { }
    public void AddPredictedSpellUsage(NewSpellAsset spell) { }
    public VfxPlayArgs CreateVfxPlayArgs(ClientId initiatingClient) => new() { InitiatingClient = initiatingClient, LocalClient = LocalPlayerClientId };
    public void ShowRemoteEmote(EmoteId emote) { }
    public Vector2 ScreenToRootPoint(Vector2 screenPos) => screenPos;
    public bool IsScreenPointInMapArea(Vector2 screenPos) => true;

    public void DisplayDamageText(CharacterGo character, int value, CharacterGo.UiOwnerAttitude uiOwnerAttitude, CharacterGo.DamageTextType dtt) { }
    public void DisplayStatBonusText(CharacterGo character, StatBonusComponent.StatBonusParcel parcel) { }
    public void DisplaySideEffectText(CharacterGo character, CombatMaths.SideEffectId sideEffectId) { }
    public void DisplaySideEffectImmuneText(CharacterGo character, CombatMaths.SideEffectId sideEffectId) { }
    public void DisplayCritResistantText(CharacterGo character) { }
    public void DisplayCritImmuneText(CharacterGo character) { }
    public void SetCharacterColor(CharacterGo character) { }
    public void FlashDeathOverlay() { }
    public void DisplayLevelTriggerTitle(TriggerEffect effect) { }
    public void ClearAllTriggerEffects() { }
}
