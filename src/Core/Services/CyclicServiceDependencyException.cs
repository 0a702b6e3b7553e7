namespace Core;

/// Two services depend on each other, directly or through others.
public sealed class CyclicServiceDependencyException(Type service, Type dependency)
    : Exception($"The service {service.FullName} was found to be in a dependency cycle with {dependency.FullName}");
