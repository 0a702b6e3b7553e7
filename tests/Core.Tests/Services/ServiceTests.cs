/*
 * Checks how services are installed through ServiceDefinition, wait for their dependencies, signal
 * that they are ready and are torn down. Sandwich writes its callbacks into the shared list _seen,
 * so a test can compare the exact order of events. Bread and Cheese become ready when a test calls
 * Finish, while Sandwich signals ready once it hears that both are. xUnit makes a new instance for
 * each test, so list and definitions start fresh; a test that calls another one as its setup
 * inherits the state and clears the list itself.
 */
using Engine;

namespace Core.Tests.Services;

public class ServiceTests
{
    private readonly List<string> _seen = [];
    private readonly ServiceDefinition<Bread> _bread = new();
    private readonly ServiceDefinition<Cheese> _cheese = new();
    private readonly ServiceDefinition<Sandwich, Bread, Cheese> _sandwich = new();

    [Fact]
    public void A_service_waits_for_its_dependencies_in_whatever_order_they_come()
    {
        // The sandwich is installed while both definitions are still empty. Its init runs only
        // when bread, the last one missing, arrives, and it is not ready before both have
        // finished.
        _sandwich.SetService(new Sandwich(_seen), _bread, _cheese);
        _cheese.SetService(new Cheese());
        _bread.SetService(new Bread());
        Assert.Equal(["init"], _seen);
        Assert.NotNull(_sandwich.Get());
        Assert.True(_sandwich.IsInitialized());
        Assert.False(_sandwich.IsReady());

        _cheese.Get()!.Finish();
        // A second signal from the same service is not passed on again, so cheese stands in the
        // list once.
        _cheese.Get()!.Finish();
        Assert.Equal(["init", "cheese"], _seen);
        _bread.Get()!.Finish();
        Assert.Equal(["init", "cheese", "bread", "all"], _seen);
        Assert.True(_sandwich.IsReady());
        Assert.True(_sandwich.Get()!.IsServiceReady());
    }

    [Fact]
    public void Dependencies_that_are_ready_before_are_told_within_the_installation()
    {
        _bread.SetService(new Bread());
        _cheese.SetService(new Cheese());
        _bread.Get()!.Finish();
        _cheese.Get()!.Finish();
        // Both signals were given before there was a sandwich, so SetService itself has to deliver
        // them, after init.
        _sandwich.SetService(new Sandwich(_seen), _bread, _cheese);
        Assert.Equal(["init", "bread", "cheese", "all"], _seen);
    }

    [Fact]
    public void Everything_can_be_torn_down_and_installed_again()
    {
        for (int run = 0; run < 2; run++)
        {
            Dependencies_that_are_ready_before_are_told_within_the_installation();
            _seen.Clear();
            // The sandwich goes first; if bread were destroyed before it, "no bread" would be in
            // the list as well.
            _sandwich.DestroyService();
            _bread.DestroyService();
            _cheese.DestroyService();
            Assert.Equal(["destroyed"], _seen);
            Assert.Null(_sandwich.Get());
            Assert.False(_sandwich.IsRefValid());
            _seen.Clear();
        }
    }

    [Fact]
    public void Who_depends_on_a_destroyed_service_hears_of_it_and_stays()
    {
        Dependencies_that_are_ready_before_are_told_within_the_installation();
        _seen.Clear();
        _bread.DestroyService();
        Assert.Equal(["no bread"], _seen);
        Assert.True(_sandwich.IsReady());
    }

    [Fact]
    public void A_signal_from_a_stranger_is_refused()
    {
        var otherBread = new ServiceDefinition<Bread>();
        _sandwich.SetService(new Sandwich(_seen), _bread, _cheese);
        _sandwich.DestroyService();
        _bread.SetService(new Bread());
        _bread.Get()!.Finish();      // nobody is there to hear it

        // Bread was a dependency in the first installation, but this one names otherBread instead.
        // A signal from _bread still reaches the sandwich and must end in the error.
        _sandwich.SetService(new Sandwich(_seen), otherBread, _cheese);
        var error = Assert.Throws<InvalidServiceDependencyChain>(_bread.Get()!.Finish);
        Assert.Equal($"Invalid dependency chain. {typeof(Sandwich).FullName} does not depend on the service {typeof(Bread).FullName}", error.Message);
    }

    [Fact]
    public void Services_can_not_wait_for_each_other()
    {
        ServiceDefinition<Chicken, Egg> chicken = new();
        ServiceDefinition<Egg, Chicken> egg = new();
        // Waiting for an egg that is not there yet is allowed; the cycle shows only when the egg
        // is installed and names the chicken in turn.
        chicken.SetService(new Chicken(), egg);
        var error = Assert.Throws<CyclicServiceDependencyException>(() => egg.SetService(new Egg(), chicken));
        Assert.Equal($"The service {typeof(Egg).FullName} was found to be in a dependency cycle with {typeof(Chicken).FullName}", error.Message);
    }

    [Fact]
    public void A_component_service_goes_with_its_object()
    {
        using var host = new Host();
        var shelf = new SceneObject("Shelf").Add<Shelf>();
        var definition = new ServiceDefinition<Shelf>();
        definition.SetService(shelf);
        Assert.True(shelf.IsServiceReady());

        shelf.Object.Destroy();
        // The destroyed object counts as not ready at once, but the definition lets go of it only
        // with the next step, and in between the two readiness checks differ.
        Assert.False(shelf.IsServiceReady());
        Assert.True(shelf.IsNonNullServiceReady());
        host.Step(0.1f);
        Assert.Null(definition.Get());
        Assert.Equal(1, shelf.Destroyed);
    }

    [Fact]
    public void A_component_service_is_destroyed_once()
    {
        using var host = new Host();
        var shelf = new SceneObject("Shelf").Add<Shelf>();
        var definition = new ServiceDefinition<Shelf>();
        definition.SetService(shelf);
        // The service is ended in both ways, one after the other, and OnDestroyService may run for
        // only one of them.
        definition.DestroyService();
        shelf.Object.Destroy();
        host.Step(0.1f);
        Assert.Equal(1, shelf.Destroyed);
    }

    public class Bread : Service
    {
        public override void OnInitService() { }
        public override void OnDestroyService() { }
        public void Finish() => SignalReady();
    }

    public sealed class Cheese : Bread;

    public sealed class Sandwich(List<string> seen) : Service<Bread, Cheese>
    {
        public override void OnInitService(ServiceRef<Bread> t1, ServiceRef<Cheese> t2) => seen.Add("init");
        /// <summary>
        /// Self must still be set while this runs; otherwise the other text lands in the list and
        /// the comparisons fail.
        /// </summary>
        public override void OnDestroyService() => seen.Add(Self is null ? "destroyed too late" : "destroyed");
        protected override void OnDependencyReady(ServiceRef<Bread> t1) => seen.Add("bread");
        protected override void OnDependencyReady(ServiceRef<Cheese> t2) => seen.Add("cheese");
        protected override void OnDependencyUnready(ServiceRef<Bread> t1) => seen.Add("no bread");

        /// <summary>
        /// The sandwich signals ready only from here, so its own readiness follows that of both
        /// dependencies.
        /// </summary>
        public override void OnAllDependenciesReady()
        {
            seen.Add("all");
            SignalReady();
        }
    }

    public sealed class Chicken : Service<Egg>
    {
        public override void OnInitService(ServiceRef<Egg> t1) { }
        public override void OnDestroyService() { }
    }

    public sealed class Egg : Service<Chicken>
    {
        public override void OnInitService(ServiceRef<Chicken> t1) { }
        public override void OnDestroyService() { }
    }

    public sealed class Shelf : ComponentService
    {
        public int Destroyed;
        public override void OnInitService() => SignalReady();
        public override void OnDestroyService() => Destroyed++;
    }
}
