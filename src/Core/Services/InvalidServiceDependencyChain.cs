namespace Core;

/// A service was told of the readiness of another that it does not depend on.
public sealed class InvalidServiceDependencyChain(Type service, Type dependency)
    : Exception($"Invalid dependency chain. {service.FullName} does not depend on the service {dependency.FullName}");
