/*
 * Plays small JSON drawings on a built stage and checks what reaches the screen, how long the
 * story is held up and when the drawing's object goes away. The fixture fills one StoryBody with
 * resources and then builds the stage from it; the tests assign an animation to a single layer and
 * let time pass. Scripts name a drawing with the ending swf, while its resource has the ending
 * bytes.
 */
#include "story/engine/stage/animation_effect.h"

#include "platform/files/files.h"
#include "platform/log.h"
#include "story/engine/site/log.h"
#include "tests/story/engine/stage/stage_run.h"
#include "tests/support/files.h"

namespace ScriptEngine {
namespace {

// A red square that fills the drawing for 100 frames, with a picture over its left half.
constexpr char SQUARE[] = R"({"v":"5.5.7","fr":30,"ip":0,"op":100,"w":200,"h":100,"ddd":0,
"assets":[{"id":"p","w":100,"h":100,"u":"/etc/","p":"NAME","e":0}],"layers":[
{"ddd":0,"ind":1,"ty":2,"refId":"p","sr":1,"ks":{"o":{"a":0,"k":100},"r":{"a":0,"k":0},"p":{"a":0,"k":[0,0,0]},
 "a":{"a":0,"k":[0,0,0]},"s":{"a":0,"k":[100,100,100]}},"ao":0,"ip":0,"op":100,"st":0,"bm":0},
{"ddd":0,"ind":2,"ty":1,"sw":200,"sh":100,"sc":"#ff0000","sr":1,"ks":{"o":{"a":0,"k":100},"r":{"a":0,"k":0},
 "p":{"a":0,"k":[100,50,0]},"a":{"a":0,"k":[100,50,0]},"s":{"a":0,"k":[100,100,100]}},"ao":0,"ip":0,"op":100,
 "st":0,"bm":0}]})";

class StageAnimationTest : public StageRun {
protected:
    // The drawings differ in what can go wrong: the picture of square is among the resources, that
    // of plain is not, and broken ends in the middle of its JSON.
    StageAnimationTest() {
        Add("square.bytes", Data("blue.png"));
        Add("plain.bytes", Data("hostname"));
        Add("broken.bytes", "{\"v\":");
        const TemporaryFolder folder;
        ::Image(100, 100, 0xff0000ff).SavePng(folder.Path() / "blue.png");
        Add("blue.png", *Files::Read(folder.Path() / "blue.png"));
        GetStage().Build(body_);
    }
    // SQUARE must contain NAME: if find returned npos, replace would throw.
    static std::string Data(const std::string& picture) {
        std::string data = SQUARE;
        return data.replace(data.find("NAME"), 4, picture);
    }
    void Add(const std::string& name, std::string data) {
        body_->Resources.Set(name, Resource(name, std::move(data)));
    }
    void Play(const char* uri, AnchorType origin = AnchorType::CENTER) {
        const auto animation = Make<ArticleAnimation>({MakeFix(origin)});
        animation->Uri = uri;
        // One entry per layer; the entries left null have no animation.
        std::array<std::shared_ptr<ArticleAnimation>, CurrentUnits::LAYER_COUNT> layers;
        layers[static_cast<std::size_t>(FarType::BASE_C)] = animation;
        GetStage().AssignStoryArticleAnimation(layers);
        Tick();
    }
    void Stop() {
        GetStage().AssignStoryArticleAnimation(
            std::array<std::shared_ptr<ArticleAnimation>, CurrentUnits::LAYER_COUNT>{});
        Tick(2);
    }

    std::shared_ptr<StoryBody> body_ = std::make_shared<StoryBody>();
};

TEST_F(StageAnimationTest, PlaysAnAnimationThatContainsAPictureOfTheStory) {
    Play("square.swf", AnchorType::LEFT);
    // The drawing's centre is at 350, so 300 lies in the left half, under the picture, and 430 in
    // the uncovered red half.
    const ::Image screen = Picture();
    EXPECT_GT(screen.At(300, 225).blue, 0.9f);  // the animation is 50 pixels to the left of the centre
    EXPECT_GT(screen.At(430, 225).red, 0.9f);
    EXPECT_TRUE(GetStage().IsRunningEffect());
    Tick(20);
    Play("square.swf", AnchorType::LEFT);  // the same animation continues instead of restarting
    Tick(6);
    EXPECT_FALSE(GetStage().IsRunningEffect());
    // The pause ends before the drawing leaves, so the story can go on while it is still on the
    // stage.
    EXPECT_TRUE(Object::Find("square.swf"));
    Stop();
    EXPECT_FALSE(Object::Find("square.swf"));
}

TEST_F(StageAnimationTest, DisappearsWhenTheLoadingPictureIsShown) {
    Play("square.swf");
    GetStage().AssignLoadingImage();
    Tick(2);
    EXPECT_FALSE(Object::Find("square.swf"));
}

TEST_F(StageAnimationTest, DoesNotPauseTheStoryIfTheAnimationCannotBePlayed) {
    Play("plain.swf");
    // The square's centre is now at 400, so its picture would cover 330; red there shows that the
    // square is drawn without it.
    EXPECT_GT(Picture().At(330, 225).red, 0.9f);
    Wait(1.5f);
    Log::TakeInfos();
    // A name in different case or with a path must not find the square, just as a missing resource
    // is not found.
    for (const char* uri : {"broken.swf", "missing.swf", "square.SWF", "../square"}) {
        Play(uri);
        EXPECT_FALSE(GetStage().IsRunningEffect()) << uri;
        EXPECT_FALSE(Object::Find(uri)) << uri;
    }
    const std::string errors = Log::Errors();
    EXPECT_NE(errors.find("broken.swf"), errors.npos);
    EXPECT_NE(errors.find("missing.swf"), errors.npos);
}

}  // namespace
}  // namespace ScriptEngine
