using System.Reflection;
using Engine;
using Game.Battle;
using Game.Battle.Definitions;
using Game.Client;
using Proto;

namespace Game.Tests.Battle;

[Collection("Player")]
public class HeroSoundTests
{
    public class Listener : DispatchProxy
    {
        public readonly List<string> Heard = [];

        protected override object? Invoke(MethodInfo? method, object?[]? arguments)
        {
            if (method!.Name == nameof(IAudioWrapper.PostEvent) && arguments![1] is SceneObject source) Heard.Add($"{source.Get<CharacterGo>()?.TypeId} {arguments[0]}");
            return method.ReturnType == typeof(bool) ? true : null;
        }
    }

    public static TheoryData<CharacterTypeId> Heroes => [.. NewCharacterAssets.Import(ContentIndex.Default).AllCharacterAssets.Where(asset => asset.IsHero).Select(asset => asset.typeId)];

    [Theory]
    [MemberData(nameof(Heroes))]
    public void A_special_ability_is_heard(CharacterTypeId who)
    {
        using var stage = new BattleStage([who], [BattleStage.Foe(CharacterTypeId.ShieldlessPig, 4, 5)]).FightByHand();
        var wrapper = DispatchProxy.Create<IAudioWrapper, Listener>();
        AudioWrapper.Instance = wrapper;
        try
        {
            AudioEventHandler.GetOrCreate();
            stage.Join();
            stage.Step(20);
            var heard = ((Listener)(object)wrapper).Heard;
            heard.Clear();
            ((CharacterServerGo)stage.Heroes[0]).TriggerSpecialAbility(AimResult.Create(stage.Foes[0], CatchArea.None), true, false);
            stage.Step(60);
            Assert.Contains(heard, sound => sound.StartsWith(who + " "));
        }
        finally { AudioWrapper.Instance = null; }
    }
}
