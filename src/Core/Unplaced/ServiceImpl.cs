/*
 * For this kind of service the non-null check is the same as plain readiness.
 */
namespace Core;

public abstract partial class ServiceImpl
{
    public bool IsNonNullServiceReady() => IsServiceReady();
}
