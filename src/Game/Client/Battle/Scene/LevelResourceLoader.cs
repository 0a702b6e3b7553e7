/*
 * Fills pools and requests character assets for everything in a LevelResourceSet, in one pass
 * inside StartLoading. The status goes from Ready through Loading to Complete or Error; a caller
 * reads the outcome from IsDone and Exception, since StartLoading does not throw for a failed
 * preload.
 */
using Game.Battle;
using Game.Floor;

namespace Game.Client;

/// Makes ready what heroes need who were chosen after the battle was loaded.
public sealed partial class LevelResourceLoader(LevelResourceSet set)
{
    public enum Status { Ready, Loading, Complete, Error }

    private readonly LevelResourceSet _set = set;
    private Status _status;
    private Exception? _exception;

    public bool IsDone => _status is Status.Complete or Status.Error;
    public Exception? Exception => _exception;

    public void StartLoading(ClientLevelScene cls)
    {
        // Only the first call does anything; a later one returns here, after an error too.
        if (_status != Status.Ready) return;
        _status = Status.Loading;
        try
        {
            foreach (var (id, references) in _set.vfxPaths)
            {
                int wanted = ClientLevelScene.GetPooledAssetPreloadCount(references);
                // Tops the pool up to the wanted count: 10 wanted with 4 pooled preloads 6.
                if (PoolManager.Instance?.GetPoolingCount(id, out int pooled) == true && wanted > pooled) ClientLevelScene.Preload(id, wanted - pooled);
            }
            foreach (var (character, variant) in _set.characters) NewCharacterAssets.Instance?.PreloadCharacterResources(character, variant);
            _status = Status.Complete;
        }
        catch (Exception error) { (_status, _exception) = (Status.Error, error); }
    }
}
