/*
 * Sets up the documents of a new player. Fill reads the first starting settings of the world, or
 * empty ones if there are none, and makes the inventory, the loadouts, the creation time and the
 * random seed from them. FillParts goes through any protobuf message by its descriptor and puts
 * empty messages where single parts are absent. Fill replaces the whole SnapshotUpdate, so parts
 * made in it beforehand would be lost.
 */
using Google.Protobuf.Reflection;
using Google.Protobuf;
using Proto;
using Proto.ClientStateSnapshot;
using Proto.Config.Protoworld;
using Proto.Player;

namespace LocalBackend;

/// What a player begins with.
internal static class NewPlayer
{
    public static void Fill(Documents documents, RawWorld world, long now)
    {
        var start = world.PlayerStartingSettings.FirstOrDefault() ?? new();
        var inventory = new Inventory
        {
            Player = new() { Level = 1, CurrentIconV2 = start.StartingPlayerIcons.FirstOrDefault(), CurrentIconFrameV2 = start.StartingPlayerIconFrames.FirstOrDefault() },
            Customizations = new() { PlayerIconsV2 = { start.StartingPlayerIcons }, PlayerIconFramesV2 = { start.StartingPlayerIconFrames } },
            TutorialsSeen = ulong.MaxValue,
            Teams = new() { ActiveSlot = SavedLoadout.Types.SavedLoadoutSlot.One },
            NewItems = new(),
        };
        foreach (var hero in start.StartingHeroes.SelectMany(heroes => heroes.Heroes)) inventory.Heroes.Add(new Inventory.Types.Hero { Id = hero, Level = 1, StarRank = 1 });
        foreach (var hero in start.StartingHeroes.SelectMany(heroes => heroes.HeroesNotOwned)) inventory.HeroesNotOwned.Add(hero);
        var spells = start.CommonStartingResources?.SpellIdUnlocks ?? [];
        // Cards are summed over the stacks of the spell: stacks of 10 and 5 make 15 owned, no
        // stack makes 0. The ! holds because spells is empty when there are no common resources.
        foreach (var spell in spells)
            inventory.Spells.Add(new Inventory.Types.Spell { TypeId = spell, Level = 1, CardsOwned = start.CommonStartingResources!.SpellCards.Where(stack => stack.TypeId == spell).Sum(stack => stack.Count) });
        // Each currency of the enum gets an entry, even with a count of 0, because Backend.Add
        // grants nothing for a currency without one.
        foreach (var value in world.Enums.FirstOrDefault(definition => definition.EnumType == (int)Proto.GameData.GameDataEnums.Types.EnumType.Currency)?.Entries ?? [])
        {
            var currency = world.Currencies.FirstOrDefault(record => record.Header.Id == value.AssetId);
            int count = start.CommonStartingResources?.GameCurrencies.Where(stack => stack.CurrencyEnumId == value.Id).Sum(stack => stack.Count) ?? 0;
            inventory.GameCurrencies.Add(new Inventory.Types.GameCurrency
            {
                CurrencyEnumId = value.Id, Count = count, Cap = currency?.InitialCap ?? 0, BaseCap = currency?.InitialCap ?? 0, RefillTimer = now,
            });
        }

        // Slots count from one; the first entry is never used.
        var loadouts = new LoadoutInfo { SavedLoadouts = { new SavedLoadout() } };
        // Teams take the slots from one on, in their order; the loop after this one adds empty
        // loadouts until the index of slot Eight exists.
        foreach (var team in start.StartingHeroes.SelectMany(heroes => heroes.Teams))
            loadouts.SavedLoadouts.Add(new SavedLoadout { Heroes = { team.Heroes.Select(hero => new SavedLoadout.Types.SavedLoadoutHero { HeroId = hero }) }, HeroLeader = team.Heroes.FirstOrDefault(), Spells = { spells } });
        while (loadouts.SavedLoadouts.Count <= (int)SavedLoadout.Types.SavedLoadoutSlot.Eight) loadouts.SavedLoadouts.Add(new SavedLoadout());

        documents.Account.TamperLog = new() { CreatedTime = now };
        documents.State.SnapshotUpdate = new SnapshotUpdate { Inventory = inventory, LoadoutInfo = loadouts };
        documents.Local.DisplayName = "Hero";
        documents.Local.Generator = documents.Local.Seed = BitConverter.ToUInt64(System.Security.Cryptography.RandomNumberGenerator.GetBytes(sizeof(ulong)));
    }

    /// Readers of the documents count on every part, be it empty. Some messages hold themselves: only absent ones down to a depth are made.
    public static void FillParts(IMessage message, int depth)
    {
        foreach (var field in message.Descriptor.Fields.InDeclarationOrder())
        {
            // A member of a real oneof is left alone, since setting it would choose the case, and
            // an empty list needs no message.
            if (field.FieldType != FieldType.Message || field.IsRepeated || field.RealContainingOneof is not null) continue;
            if (field.Accessor.GetValue(message) is not IMessage part)
            {
                part = field.MessageType.Parser.ParseFrom(ByteString.Empty);
                field.Accessor.SetValue(message, part);
            }
            // Parts that were there already are entered too. Depth 1 fills only the message's own
            // parts, depth 2 also the parts of those; the count is what ends the descent into
            // types that contain themselves.
            if (depth > 1) FillParts(part, depth - 1);
        }
    }
}
