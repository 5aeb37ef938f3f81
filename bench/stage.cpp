// Measures how long a frame of a story takes if it is drawn without a graphics processor, on the screen of a
// large phone.
#include <benchmark/benchmark.h>

#include "platform/draw/canvas.h"
#include "platform/window.h"
#include "sample/packer/package/picture.h"
#include "story/engine/resources/texture_manager.h"
#include "story/engine/site/controller.h"
#include "story/engine/stage/hierarchy_builder.h"
#include "story/engine/stage/story_stage.h"
#include "story/model/units/placements.h"
#include "tests/support/files.h"

namespace ScriptEngine {
namespace {

// Builds a complete story scene in an in-memory window and times single frames of it under
// different loads. Scene sets up the stage, the pictures and the text, and draws until the start
// is over. Each benchmark then changes one thing, such as a letter, a fade or the background, and
// calls Draw. The setup happens before the timed loop, and so does the start of the rain.
constexpr PixelSize SCREEN{1708, 960};
// Three lines of 23 letters make 69 labels.
constexpr int LINES = 3, CELLS = 23;
constexpr Vec2 CELL{20, 24};
const StoryPacker::Picture RAINDROP{"raindrop", StoryPacker::Placement::Particle};

// Does nothing; it only fills the place of the main controller that HierarchyBuilder is given.
class Reader : public Component, public Site::IController {
public:
    void OnEngineAwake() override {}
    void OnEngineStart(const std::shared_ptr<Config>&) override {}
};

// A background, three people, and a text box with a label for each letter, as in the app.
class Scene {
public:
    Scene() {
        Window::OpenInMemory(SCREEN);
        // The text's UIRoot gets the same 800 by 450 units. 1708 / 800 and 960 / 450 both come to
        // about 2.13 pixels per unit, so the layout has nearly the shape of the screen.
        Site::DisplayConfig::Instance() = {.DisplayFit = DisplayFitCode::WIDTH,
                                           .BasicSize = {0, 0, 800, 450}};
        Object* scene = Object::Create("scene");
        // The controller is set before the builder is added, and the stage is looked up only after
        // a tick has let the builder work.
        HierarchyBuilder::SetMainController(scene->Add<Reader>());
        scene->Add<HierarchyBuilder>();
        Frames::Tick();
        stage_ = Object::FindFirst<StoryStage>();
        const auto config = std::make_shared<Config>();
        config->DisplayFit = DisplayFitCode::WIDTH;
        stage_->SetConfig(config);
        ShowPictures();
        AddText();
        // Draws 90 frames untimed, so that work done only at the start doesn't count.
        for (int frame = 0; frame < 90; ++frame) Draw();
        Window::TakeScreenshot();
    }
    ~Scene() { Frames::EndRun(); }

    // Shows one more letter per call. The call that shows the 69th hides them all again, so the
    // frames go from 1 to 68 letters, then to an empty box, and start over.
    void Type() {
        letters_[at_]->SetShown(true);
        at_ = (at_ + 1) % letters_.size();
        if (at_ == 0) {
            for (const Ref<Object>& letter : letters_) letter->SetShown(false);
        }
    }
    void Fade() {
        const auto camera = std::make_shared<ArticleCamera>();
        const auto act = std::make_shared<ActEffect>();
        act->Camera = CameraEffectType::FADE_IN;
        camera->UnitsAdd(act);
        // Starts a fade only when none is running. A new one in every frame would keep the effect
        // at its beginning.
        if (!stage_->IsRunningEffect()) stage_->AssignStoryActEffect(camera, false);
    }
    // Makes the next frame redraw the whole stage.
    void Move() {
        Object* background = Object::Find("background");
        // Switches between the scales 1 and 1.01, so that the background differs from the previous
        // frame each time.
        background->SetScale(background->Scale() == Vec3(1) ? 1.01f : 1);
    }
    void Rain() {
        const auto act = std::make_shared<ActParticles>();
        act->Type = ParticleType::RAIN;
        act->Far = TinyFarType::FRONT;
        act->Volume = 90;
        act->Speed = 0.5f;
        act->Size = 0.3f;
        const auto image = std::make_shared<ArticleImage>();
        image->Name = RAINDROP.FileName();
        image->UnitsAdd(act);
        stage_->AssignStoryActParticles(image);
        // Gives the drops 60 frames to spread before the timing starts.
        for (int frame = 0; frame < 60; ++frame) Draw();
    }
    // The screenshot belongs to the frame, so its cost is part of every measurement.
    static void Draw() {
        Frames::Tick();
        Window::TakeScreenshot();
    }

private:
    void ShowPictures() {
        using StoryPacker::Placement;
        const auto story = std::make_shared<StoryBody>();
        StoryPacker::PictureMaker maker(SourceFolder() / "sample/content/stories/pictures");
        // One slot per layer; those that aren't filled below stay null.
        std::array<std::shared_ptr<ArticleImage>, CurrentUnits::LAYER_COUNT> images;
        const auto add = [&](FarType layer, const char* drawing, Placement shape, AnchorType origin) {
            const StoryPacker::Picture picture{drawing, shape};
            // The file name links the two: the picture is stored under it, and the image refers to
            // it by Name.
            story->Resources.Set(picture.FileName(), {picture.FileName(), *maker.Make(picture)});
            const auto fix = std::make_shared<ActFix>();
            fix->Origin = origin;
            fix->HeightScale = 1;
            const auto image = std::make_shared<ArticleImage>();
            image->Name = picture.FileName();
            image->UnitsAdd(fix);
            images[static_cast<std::size_t>(layer)] = image;
        };
        add(FarType::BACKGROUND, "bookshop", Placement::Background, AnchorType::CENTER);
        add(FarType::BASE_L, "ren", Placement::Person, AnchorType::LEFT);
        add(FarType::BASE_C, "mio", Placement::Person, AnchorType::CENTER);
        add(FarType::BASE_R, "kashiwagi", Placement::Person, AnchorType::RIGHT);
        // Rain uses this picture later. It has to be in the story before TextureManager gets the
        // story below.
        story->Resources.Set(RAINDROP.FileName(), {RAINDROP.FileName(), *maker.Make(RAINDROP)});
        TextureManager::Build(story);
        stage_->AssignStoryArticleImages(images);
    }

    void AddText() {
        Object* root = Object::Create("UIRoot");
        root->Add<UIRoot>()->SetDesignSize({800, 450});
        Object::Create("camera", root)->Add<Camera>()->SetDepth(100);
        Object* box = Object::Create("box", root);
        box->SetPosition(0, -156);
        box->Add<Panel>();
        auto* board = box->Add<Sprite>();
        board->SetPictureName("text-box");
        board->SetSize({540, 110});
        for (int i = 0; i < LINES * CELLS; ++i) {
            Object* letter = Object::Create("letter", box);
            // Centres the grid on the box: columns run from -11 to 11 and rows from 1 to -1.
            // Letter 25 is in column 2 of the second line, so it stands at (2 - 11) * 20 = -180
            // and 0.
            letter->SetPosition(static_cast<float>(i % CELLS - CELLS / 2) * CELL.x,
                                static_cast<float>(1 - i / CELLS) * CELL.y);
            auto* label = letter->Add<Label>();
            label->SetText("閉店の時間は、とっくに過ぎて");
            // Cuts one of nine characters of three bytes each: letter 10 starts at byte 3 and gets
            // the second. Other text must keep both numbers, or the cut could split a character.
            label->SetText(std::string("閉店時間過灯消来気").substr(i % 9 * 3, 3));
            label->SetFontSize(21);
            label->SetOutline(*Color::Parse("0e1438"));
            letter->SetShown(false);
            letters_.emplace_back(letter);
        }
    }

    Ref<StoryStage> stage_;
    std::vector<Ref<Object>> letters_;
    // The next letter to show, from 0 to 68.
    std::size_t at_ = 0;
};

void FrameWhileTyping(benchmark::State& state) {
    Scene scene;
    for (auto _ : state) {
        scene.Type();
        scene.Draw();
    }
}
BENCHMARK(FrameWhileTyping)->Unit(benchmark::kMillisecond);

void FrameDuringFade(benchmark::State& state) {
    Scene scene;
    for (auto _ : state) {
        scene.Fade();
        scene.Draw();
    }
}
BENCHMARK(FrameDuringFade)->Unit(benchmark::kMillisecond);

void FrameInHeavyRain(benchmark::State& state) {
    Scene scene;
    // Called once, before the loop, so that the loop measures rain that is already falling.
    scene.Rain();
    for (auto _ : state) scene.Draw();
}
BENCHMARK(FrameInHeavyRain)->Unit(benchmark::kMillisecond);

void FrameWhileTheBackgroundMoves(benchmark::State& state) {
    Scene scene;
    for (auto _ : state) {
        scene.Move();
        scene.Draw();
    }
}
BENCHMARK(FrameWhileTheBackgroundMoves)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace ScriptEngine
