/*
 * Ready means that `_self` is set and reports itself ready.
 */
namespace Core;

public abstract partial class ComponentServiceImpl
{
    public bool IsNonNullServiceReady() => _self is not null && _self.IsReady();
}
