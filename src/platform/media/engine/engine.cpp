/*
 * Implements MediaEngine by handing the data on to SoundReader and FilmReader.
 */
#include "platform/media/engine/film_reader.h"
#include "platform/media/engine/sound_reader.h"
#include "platform/media/media_engine.h"

namespace {

class Engine final : public MediaEngine {
    std::unique_ptr<AudioDecoder> OpenSound(std::shared_ptr<const std::string> data) override {
        return SoundReader::Open(std::move(data));
    }
    std::unique_ptr<FilmDecoder> OpenFilm(std::shared_ptr<const std::string> data, int longestSide) override {
        return FilmReader::Open(std::move(data), longestSide);
    }
};

}  // namespace

// extern "C" keeps the name unmangled, so dlsym can find it. Each call returns the same static
// object, which callers must not delete.
extern "C" MediaEngine* FindMediaEngine() {
    static Engine engine;
    return &engine;
}
