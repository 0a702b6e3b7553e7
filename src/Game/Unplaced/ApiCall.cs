/*
 * Gives the base class's request its concrete type through a cast.
 */
namespace Game.Backend;

public sealed partial class ApiCall<TReq, TResp>
{
    public new TReq Request => (TReq)base.Request;
}
