/*
 * Lets callers ask whether a service is ready.
 */
namespace Core;

public partial interface IServiceBase
{
    bool IsServiceReady();
    bool IsNonNullServiceReady();
}
