/*
 * Builds a character from its type, level and position, on the server and on clients.
 * OnNetworkSetup first notes whether a client controls it; Setup then looks up the definition,
 * creates the components, places the node, shapes the collision and fills the act slots. The
 * server also fills the brains, the special charge, health and armor. Order matters, because later
 * steps read what earlier ones wrote, above all _def, _curVariation and the components.
 * CreateComponents gives the server and a client partly different sets, so a component may be null
 * on one of them.
 */
using Game.Client;
using Proto;

namespace Game.Battle;

/// Makes a character out of a kind, a level and a place. Both copies go through the same steps.
public abstract partial class CharacterGo
{
    private const float MostInitialCriticalHit = 0.8f;      // share of a critical hit that a character may start with

    protected override void OnNetworkSetup()
    {
        _isDebuggingBrain = false;
        // FillBrains, CalculateMaxHitpoints and Setup itself branch on this flag, so it must be
        // known before Setup runs.
        _isPlayerControlled = ClientId != ClientId.Nobody;
    }

    public void Setup(SyncedObjectId owningPlayer, CharacterTypeId typeId, string subtype, CombatMaths.TeamId id, CharacterOriginStructure origin,
        CharacterGo? parentCharacter, CharacterLevel level, float x, float y, int altitude, float a, bool isLeader, float scale,
        TargetFinder.Shape targetFinderShape, GridSpaceOccupancy occupancy, bool overrideHealthBarOffset, float healthBarOffsetOverrideY,
        float timeEvolutionsAlive)
    {
        _logContext = BuildLogContext(_logContext, typeId, SyncedObjectId);
        (_owningPlayer, _typeId, _subType, _teamId, _characterLevel, IsLeader) = (owningPlayer, typeId, subtype, id, level, isLeader);
        // The asset instance must already exist and know this type and subtype: the definition is
        // used without a null check from here on.
        _charAsset = NewCharacterAssets.Instance!.GetCharacterAsset(typeId, true);
        _def = NewCharacterAssets.Instance.GetCharacterDef(typeId, subtype)!;
        // Stays null when no variation is marked as default; FillBrains then adds no
        // BrainTransform.
        _curVariation = Array.Find(_def.CharacterVariations, static variation => variation.IsDefault);

        if (GetOwningPlayer() is { } player)
        {
            // ReevaluateLogicalPose treats this like a combat stance when it picks an end of the
            // walk speed range.
            _alwaysRun = player.HeroesAlwaysRun;
            player.ControlledCharacters.AddCharacter(this);
        }

        var place = new Vector2(x, y);
        // A non-zero occupancy wins over x and y: the position is then worked out from the grid
        // cells.
        if (!occupancy.Equals(GridSpaceOccupancy.Zero))
        {
            Blackboard.InitialGridOccupancy = occupancy;
            place = occupancy.ResolveToWorldSpace(LevelGo!);
        }

        _clientSidePriorityType = CharacterDef.PriorityType.Normal;
        _targetingPriorityGate = new PriorityTypeHighValueGate(CharacterDef.PriorityType.High);
        // The gate collects one entry for each changer. This is the default; the definition's
        // priority follows further down, and SetupEnemy may add the level's.
        _targetingPriorityGate.Open(PriorityChanger.Default, CharacterDef.PriorityType.Normal);

        // Has to precede ShapeCollision, which asks SizeComponent for the radius, and the hit
        // points, which read StatBonusComponent.
        CreateComponents(origin, parentCharacter, scale, altitude, overrideHealthBarOffset, healthBarOffsetOverrideY, timeEvolutionsAlive);
        _targetFinder = new TargetFinder(this, targetFinderShape);
        _specialAbilityBuilder = new AbilityBuilder(GetCharacterDefToBuildSpecialFrom()?.SpecialAbility);

        // The mirror offset is added only when MirrorHeight is not zero.
        _visualOffset = new Vector2(_def.CenterOffsetX, _def.CenterOffsetY + (MirrorHeight != 0 ? _def.MirrorOffsetY : 0));
        PlaceSceneNode(place);
        ShapeCollision(place);

        FillActSlots();
        // Brains are filled on the server alone, after the act slots.
        if (IsServer) FillBrains();

        if (World.GetHeroDef(typeId) is { } hero) _elementalType = hero.ElementalType;
        _alive = AliveState.Alive;
        // A first value only; SetupEnemyProperties later sets it to true.
        Blackboard.DestroyOnDeath = IsServerControlled;
        _targetingPriorityGate.Open(PriorityChanger.CharacterSetup, _def.PriorityTargetingType);
        _attackRecoveryTime = 0;
        _clientSidePriorityType = _def.PriorityTargetingType;
        if (_isPlayerControlled) Blackboard.DefaultFormationBehaviour = Blackboard.FormationBehaviourMode.Catchup;

        float walk = _def.GetWalkSpeed(_curVariation), run = _def.GetRunSpeed(_curVariation);
        // A run speed of zero or less falls back to the walk speed, so walk 2 and run 0 give a
        // range from 2 to 2.
        _walkSpeedAnim = new AnimatedRange(walk, run <= 0 ? walk : run, Easing.SmoothStep, Easing.SmoothStep);
        SelectPose(LogicalPose.Idle, 1, true);
        // All three angles start equal, so there is no turn left to make or to smooth out.
        _serverAngle = _clientAngle = _targetAngle = a;

        // Adds up to 0, 1 or 2: one for each of the two abilities that has ranged combat.
        int shooters = (RegularAttack?.RangedCombat is null ? 0 : 1) + (SpecialAbility?.RangedCombat is null ? 0 : 1);
        if (shooters > 0) LevelGo?.Projectiles.AddPredictedUsage(shooters);

        // Starts the bucket partly full, so that characters of one kind don't all reach their
        // first critical hit after the same number of hits. A dice value of 0.5 gives 0.4, short
        // of the 1 that LogAndCheckForCriticalHit needs.
        if (IsServer && HasRegularAttack()) _criticalHitBucket = Dice.Value * MostInitialCriticalHit;
        _defaultBrain = BrainId.LookForFight;
        ClientLevelScene?.SetCharacterColor(this);

        if (IsServer)
        {
            // Under the rules of heroes the definition's initial charge is not used; if those
            // rules are missing, the charge starts at 0.
            _specialCharger.SetCharge(HasRulesOfHeroes ? Rules.HeroSpecialAbilities?.HeroInitialCharge ?? 0 : _def.InitialChargeFraction);
            // May replace _health with a double precision one, so the capacity is set only after
            // it returns, and the pool is filled only after that.
            CalculateMaxHitpoints(out float maxHitpoints, out _hitpointsDrainSpeed);
            _health.SetNewCapacity(maxHitpoints);
            _health.SetToCapacity();
            RecalculateAndRefillArmor("Setup");
        }
        // Passives come after the pools are set up, so one that changes them finds finished
        // values.
        foreach (var passive in _def.CustomPassiveBonuses) AssignPassive(passive, 1, null);

        (_currentAct, _currentActSlotId, _actChangeVersion) = (null, ActSlotId.None, 0);
        _showHealthBar = true;
        HasRoomBar = false;
        UpdateHealthBar();
    }

    /// <summary>
    /// Reads _def, and _setup where there is one; a character without level data passes null for
    /// its summoning setups and spawner.
    /// </summary>
    private void CreateComponents(CharacterOriginStructure origin, CharacterGo? parentCharacter, float scale, int altitude,
        bool overrideHealthBarOffset, float healthBarOffsetOverrideY, float timeEvolutionsAlive)
    {
        Impacts = new ImpactComponent(this);
        Pulls = new PullComponent(this);
        RemoteControl = new RemoteControlComponent(this);
        CombatPositioning = new GridBasedCombatPositioning(this);
        SizeComponent = new SizeComponent(this, scale, overrideHealthBarOffset, healthBarOffsetOverrideY);
        SideEffectComponent = new SideEffectComponent(this);
        ScaffoldComponent = new ScaffoldComponent(this, _def.Scaffold);
        Altitude = new AltitudeComponent(this, altitude);

        // Bonuses live on the server only. Where StatBonusComponent is null, the stat calculations
        // fall back to an empty bonus.
        if (IsServer)
        {
            Harvest = new HarvestComponent(this);
            AttackComponent = new AttackComponent(this);
            // A character id of 0 counts as no evolution, and the component is then not created.
            if (_def.EvolveOnDeath is { CharacterId: not 0 }) EvolveOnDeathComponent = new EvolveComponment(this);
            SummonComponent = new SummonComponent(this, _setup?.summoningSetups, _setup?.characterSpawnerDef);
            StatBonusComponent = new StatBonusComponent(this);
            RandomPowerTriggerComponent = new RandomPowerTriggerComponent(this);
            Timers = new TimersComponent(this, timeEvolutionsAlive);
            CombatCounter = new CombatCounterComponent(this);
            SpawnChain = new SpawnChain(this, origin, parentCharacter);
        }
        else
        {
            SoundsComponent = new SoundsComponent(this);
            VisualTweaks = new VisualTweaksComponent(this);
        }
    }

    /// Each copy puts its node where it shows the character.
    private protected abstract void PlaceSceneNode(Vector2 position);

    /// <summary>
    /// Needs _def and SizeComponent. Collision is enabled last, once position, team and both radii
    /// are set.
    /// </summary>
    private void ShapeCollision(Vector2 position)
    {
        _collision.Position = _serverPosition = position;
        _collision.Team = CombatMaths.ExpandToTrueTeam(_teamId);
        _collision.CollisionSort = _def.CollisionCategory;
        PathfinderPreferredDist = SizeComponent.PathfinderSizeLookup[_def.Size];

        float radius = SizeComponent.GetCharacterAreaRadius(), least = LevelGo.EnvironmentCollisionSizeAvg;
        // A negative fraction means that the definition sets none, and the default for the
        // archetype applies.
        float fraction = _def.FriendlyCollisionSizeFraction >= 0 ? _def.FriendlyCollisionSizeFraction : DefaultFriendlyCollisionSizeFraction[ArcheType];
        _collision.Radius = radius;
        // The fraction moves the friendly radius between the environment size and the full radius:
        // with radius 1, least 0.4 and fraction 0.5 it is 0.4 + 0.5 * 0.6 = 0.7. Fraction 0 gives
        // 0.4 and fraction 1 the full radius.
        _collision.FriendlyRadius = least + Maths.Clamp01(fraction) * (radius - least);
        EnableCollision(true);
    }

    /// <summary>
    /// Slots for optional abilities are left untouched when the definition lacks them, so whoever
    /// starts an act must allow for an empty slot.
    /// </summary>
    private void FillActSlots()
    {
        _actSlots[ActSlotId.Idle] = new IdleAct(this);
        // Filled by SetupEnemyProperties, which knows the arrival behaviour.
        _actSlots[ActSlotId.Arrival] = null;
        _actSlots[ActSlotId.DeathAct] = new DeathAct(this);
        _actSlots[ActSlotId.Reaction] = new ImpactAct(this);
        _actSlots[ActSlotId.MiniCut] = new MiniCutAct(this);
        _actSlots[ActSlotId.Emote] = new EmoteAct(this);
        _actSlots[ActSlotId.PickUp] = new PickUpAct(this);
        _actSlots[ActSlotId.Falling] = new FallingAct(this);
        if (_def.Slingshot is { } slingshot) _actSlots[ActSlotId.Slingshot] = new SlingshotActV2(this, slingshot);
        if (SpecialAbility is { } special) _actSlots[ActSlotId.SpecialAbility] = CreateActFromAbility(special, Combat.PowerTags.SpecialAbility);
        if (_def.OnDeathAbility is { } onDeath) _actSlots[ActSlotId.OnDeathAbility] = CreateActFromAbility(onDeath, Combat.PowerTags.None);
        if (ArcheType == ArcheType.Character) _actSlots[ActSlotId.GridBasedMovement] = new GridBasedMovementAct(this);
        if (_def.TeleportAbility is { } teleport) _actSlots[ActSlotId.Teleport] = CreateActFromAbility(teleport, Combat.PowerTags.None);
        if (_def.Actions is not null) CreateGenericActsFromActions();

        if (_def.RegularAttack is { } attack)
        {
            // The id is looked up in lower case. A clash is only reported: the act for the regular
            // attack is still created below.
            if (_curVariation is not null && _actions?.ContainsKey(_curVariation.RegularAttackId.ToLowerInvariant()) == true)
                Log.Characters?.ReportError("Regular attack already defined! Variations are going to override it", this);
            _actSlots[ActSlotId.RegularAttack] = CreateActFromAbility(attack, Combat.PowerTags.RegularAttack);
        }
        SetupVariationActions();
    }

    private void FillBrains()
    {
        _resolveBrainPriority = PickDefaultBrainResolutionStrategy();
        // Indexed by brain id. An id that gets no brain below stays null.
        _brains = new BrainBase?[(int)BrainId.LENGTH];

        Add(new BrainArrival(this));
        Add(PickAppropriateFightingBrain());
        Add(new BrainDead(this));
        Add(new BrainExternalInfluence(this));
        Add(new BrainPassiveFighting(this));
        Add(new BrainTurnip(this));
        Add(new BrainMiniCutActor(this));
        Add(new BrainDebug(this));
        Add(new BrainFalling(this));
        Add(new BrainLookForFight(this));
        Add(new BrainAmbientAnimations(this));
        // The brains above exist for both kinds of character, among them PassiveFighting and
        // Turnip, which SetupEnemy may choose as default. Those below depend on who controls it,
        // so a default brain has to suit its side.
        if (_isPlayerControlled)
        {
            Add(new BrainTravelling(this));
            Add(new BrainHoldPosition(this));
            Add(new BrainDefendPosition(this));
            Add(new BrainStandOff(this));
        }
        else
        {
            Add(new BrainSleeping(this));
            Add(new BrainSeek(this));
            Add(new BrainGuard(this));
            Add(new BrainStroll(this));
            Add(new BrainChaseDanglingEnemy(this));
        }
        if (_isPlayerControlled || _def.Slingshot is not null)      // an opponent's heroes fly, too
        {
            Add(new BrainPickUp(this));
            Add(new BrainSlingshot(this));
        }
        if (HasSpecialAbility()) Add(new BrainSpecialAbility(this));
        if (_curVariation is not null) Add(new BrainTransform(this));

        // A second brain with the same id replaces the first.
        void Add(BrainBase brain) => _brains[(int)brain.Id] = brain;
    }
}
