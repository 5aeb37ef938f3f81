/*
 * Looks up the engine in a library that is loaded on demand. The result is kept in a static, so a
 * failed lookup isn't repeated, and without an engine both Open functions return null.
 */
#include "platform/media/media_engine.h"

#include "platform/lazy_library.h"

MediaEngine* MediaEngine::Get() {
    static auto* const engine = LazyLibrary::FindObject<MediaEngine>(PIROU_ENGINE, "FindMediaEngine");
    return engine;
}

std::unique_ptr<AudioDecoder> AudioDecoder::Open(std::shared_ptr<const std::string> data) {
    MediaEngine* engine = MediaEngine::Get();
    return engine ? engine->OpenSound(std::move(data)) : nullptr;
}

std::unique_ptr<FilmDecoder> FilmDecoder::Open(std::shared_ptr<const std::string> data, int longestSide) {
    MediaEngine* engine = MediaEngine::Get();
    return engine ? engine->OpenFilm(std::move(data), longestSide) : nullptr;
}
