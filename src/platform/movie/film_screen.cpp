/*
 * Builds a temporary object with its own camera, film and touch area above everything else, and
 * removes it when the film is over. Show owns that object through a local variable, so it also
 * disappears if the waiting task is stopped. The film reports its end to the cover, where Show
 * picks it up.
 */
#include "platform/movie/film_screen.h"

#include "platform/run_state.h"
#include "platform/sound/sound_output.h"
#include "platform/ui/keyboard.h"
#include "platform/ui/ui.h"

namespace {

constexpr char kLayer[] = "Film";
constexpr float kInFront = 1000;   // camera depth: above all other cameras
// A 16:9 film fills a screen of 2.2:1, where it loses 19% of its height. At 2.4:1 it would lose
// 26%, so it gets bars at the sides.
constexpr float kMaxCrop = 0.25f;  // share of a film's height that may be cut off to fill long phones

class FilmCover final : public Component {
public:
    void Play(const std::filesystem::path& file, float volume) { film_->Play(file, volume); }
    bool IsPlaying() const { return film_->IsPlaying(); }
    // Keeps this value if the film never starts, so Show then returns Stopped.
    Film::End end = Film::End::Stopped;

protected:
    void OnCreate() override {
        Host().Add<UIRoot>();
        auto* camera = Host().Add<Camera>();
        camera->SetLayers({kLayer});
        camera->SetDepth(kInFront);
        Object* screen = Object::Create("Film", &Host());
        film_ = screen->Add<Film>();
        film_->maxCrop = kMaxCrop;
        // Waits for the first picture, so a film that can't be played doesn't interrupt other
        // sounds.
        film_->began.Add([] { SoundOutput::PauseOthers(true); });
        film_->ended.Add([this](Film::End how) { end = how; });
        auto* anchors = screen->Add<EdgeAnchors>();
        anchors->left = anchors->bottom = EdgeAnchor{.share = 0};
        anchors->right = anchors->top = EdgeAnchor{.share = 1};
        anchors->Apply();
        screen->Add<TouchArea>()->press.Add([this](const Touch&) { film_->Stop(); });
        Keyboard::KeyPressed().Add(this, [this](::Key key) {
            if (key == ::Key::Back) film_->Stop();
        });
        Host().SetLayer(kLayer, true);
    }
    // Lets the other sounds go on however the film ended, even if the cover is destroyed while it
    // plays.
    void OnDestroy() override { SoundOutput::PauseOthers(false); }

private:
    Ref<Film> film_;
};

RunState<Ref<FilmCover>> cover;

// Covers the screen until the task that holds this object ends.
struct Opened {
    Ref<FilmCover> own = Object::Create("FilmScreen")->Add<FilmCover>();

    Opened() { cover = own; }
    // A copy would destroy the cover while the first owner still uses it.
    Opened(const Opened&) = delete;
    ~Opened() {
        // The cover may be gone already, for example when all objects are destroyed for a restart.
        if (own) own->Host().Destroy();
    }
};

}  // namespace

namespace FilmScreen {

Task<Film::End> Show(std::filesystem::path file, float volume) {
    const Opened opened;
    opened.own->Play(file, volume);
    while (opened.own && opened.own->IsPlaying()) co_await NextFrame{};
    // Film sets isPlaying_ to false and fires ended in the same call, so `end` is up to date when
    // the loop above stops.
    co_return opened.own ? opened.own->end : Film::End::Stopped;
}

bool IsOpen() { return static_cast<bool>(*cover); }

}  // namespace FilmScreen
