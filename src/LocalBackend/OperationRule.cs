using System.Reflection;
using Engine;
using Proto.Api.Game;
using Proto.Config.Protoworld;

namespace LocalBackend;

/// Every operation has a code and a path of its own, and somebody who answers it.
internal sealed class OperationRule : ContentRule
{
    private const string File = "src/Messages/Operations/Operations.cs";

    public override IEnumerable<string> FindFaults(Host host)
    {
        using var nobody = new PlayerStore("");
        var backend = new Backend(nobody, new GameRecords(new RawWorld()));
        var paths = new Dictionary<string, string>();
        var codes = Operations.ReservedCodes.ToDictionary(code => code, _ => "ReservedCodes");
        foreach (var field in typeof(Operations).GetFields(BindingFlags.Public | BindingFlags.Static))
        {
            var operation = (IOperation)field.GetValue(null)!;
            if (!paths.TryAdd(operation.Path, field.Name)) yield return $"{File}: {field.Name} has the path \"{operation.Path}\" of {paths[operation.Path]}.";
            if (!operation.SharesCode && !codes.TryAdd(operation.Code, field.Name))
                yield return $"{File}: {field.Name} has the code \"{operation.Code}\" of {codes[operation.Code]}.";
            if (!IsAnswered(backend, operation))
                yield return $"{File}: nobody answers {field.Name}. A class of src/LocalBackend/Chapters does it with On(Operations.{field.Name}, ...).";
        }
    }

    /// Who would answer finds this request unreadable, so nothing is done.
    private static bool IsAnswered(Backend backend, IOperation operation) => backend.Answer(operation.Path, [0xFF]).Status != 404;
}
