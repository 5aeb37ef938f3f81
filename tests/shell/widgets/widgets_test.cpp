/*
 * Runs small interface parts frame by frame: a counter, a bouncing button, pictures loaded on
 * demand, banners and a carousel. The picture tests fetch from a local HTTP server with one fast,
 * one slow and one wide picture, then wait until the texture holds a picture before they check
 * sizes. The server fails the first request for a.svg, so tests that don't want the failure set
 * its request counter to 1 first.
 */
#include "core/net/tc_app_config.h"
#include "platform/files/files.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/carousel.h"
#include "shell/widgets/banner_picture.h"
#include "shell/widgets/button_action_manager.h"
#include "shell/widgets/count_up_label.h"
#include "shell/widgets/fade_in.h"
#include "tests/support/files.h"
#include "tests/support/screen.h"
#include "tests/support/test_server.h"

namespace {

// Ticks before it reads, so the first entry is the value after one step and not the starting
// value.
std::vector<int> Count(CountUpLabel& label, int frames) {
    std::vector<int> shown;
    for (int i = 0; i < frames; ++i) {
        Frames::Tick();
        shown.push_back(label.CurrentParam());
    }
    return shown;
}

class Widgets : public Screen {
protected:
    CountUpLabel& AddCounter() {
        auto* counter = Object::Create("Counter", Root())->Add<CountUpLabel>();
        // The label sits on the counter's own object and has to be linked by hand, since no layout
        // does it here.
        counter->paramLabel = counter->Host().Add<Label>();
        return *counter;
    }
};

// Serves pictures. The first request for a.svg fails.
class PictureServer {
public:
    PictureServer() {
        server_->Get("/a.svg", [this](const httplib::Request&, httplib::Response& reply) {
            // The old value of the counter decides: 0 gives status 500, and anything later gives
            // 200. The counter is atomic because httplib runs handlers on its own threads while
            // the test reads it.
            reply.status = requests++ == 0 ? 500 : 200;
            reply.set_content(picture_, "image/png");
        });
        server_->Get("/slow.svg", [](const httplib::Request&, httplib::Response& reply) {
            // The delay lets a request that was made later finish first.
            std::this_thread::sleep_for(std::chrono::milliseconds(100));
            reply.set_content(MakePicture(8, 8), "image/png");
        });
        server_->Get("/wide.png", [](const httplib::Request&, httplib::Response& reply) {
            reply.set_content(MakePicture(50, 28), "image/png");
        });
        Tacet::TcAppConfig::API_DOMAIN = server_.Url("");  // the app reports missing pictures to it
    }
    std::string Url(const char* picture = "/a.svg") const { return server_.Url(picture); }
    std::atomic<int> requests = 0;

private:
    static std::string MakePicture(int width, int height) {
        const TemporaryFolder folder;
        Image(width, height).SavePng(folder.Path() / "a.png");
        // The bytes are read before the folder goes out of scope and takes the file with it.
        return *Files::Read(folder.Path() / "a.png");
    }
    const std::string picture_ = MakePicture(4, 4);
    // Declared last, so it is destroyed first, while the picture and the counter that its handlers
    // use still exist.
    TestServer server_;
};

}  // namespace

TEST_F(Widgets, AnAnimatedCounterStopsAtItsTargetValue) {
    CountUpLabel& counter = AddCounter();
    counter.SetParam(100, true);
    // The steps are 11 wide. The one after 99 is cut to 1, and further frames stay at 100.
    EXPECT_EQ(Count(counter, 11), (std::vector{11, 22, 33, 44, 55, 66, 77, 88, 99, 100, 100}));
    EXPECT_EQ(counter.paramLabel->Text(), "100");
    counter.SetParam(5, false);
    // After one frame the counter shows 4 on its way from 5 to 3. Adding -3 to the target gives 0,
    // while adding it to the visible 4 would stop at 1.
    counter.SetParam(3, true);
    Tick();
    counter.AddParam(-3, true);  // changes the target, not the visible number
    EXPECT_EQ(Count(counter, 5), (std::vector{3, 2, 1, 0, 0}));
}

TEST_F(Widgets, ATappedButtonBouncesBackToItsOriginalSize) {
    Object* object = Object::Create("Button", Root());
    object->Add<Widget>()->SetSize({100, 50});
    // A starting scale other than 1 shows that the bounce is relative: pressed, the button shrinks
    // to 2 * 0.95 = 1.9, and after release it swings past 2.1 before it settles at 2.
    object->SetScale(2);
    object->Add<ButtonActionManager>();
    Wait(0.6f);
    Touches::Press(0, PlaceOf(*object));
    Wait(0.3f);
    EXPECT_NEAR(object->Scale().x, 1.9f, 1e-4);
    Touches::Release(0, PlaceOf(*object));
    Wait(0.15f);
    EXPECT_GT(object->Scale().x, 2.1f);
    Wait(0.2f);
    EXPECT_EQ(object->Scale(), Vec3(2));
}

TEST_F(Widgets, AFailedPictureIsLoadedAgainWhenItReappears) {
    PictureServer server;
    Object* object = Object::Create("Jacket", Root());
    auto* texture = object->Add<Texture>();
    texture->SetSize({40, 40});
    // Outside the screen, so nothing may be requested yet.
    object->SetPosition(2000, 0);
    Object* sign = Object::Create("Loading", Root());
    sign->Add<Sprite>()->SetPictureName("loading");
    FadeInPicture(*object, server.Url(), sign);
    Wait(0.2f);
    EXPECT_EQ(server.requests, 0);

    object->SetPosition(0, 0);
    EXPECT_TRUE(WaitUntil([&] { return server.requests == 1; }));
    // A second without another request shows that a failure isn't retried while the object stays
    // visible.
    Wait(1);
    EXPECT_EQ(server.requests, 1);
    EXPECT_FALSE(sign->IsShown()) << "the spinner must be hidden after a failure";

    // Hiding and showing the object starts the second attempt, which the server answers with a
    // picture. The loader then removes itself.
    object->SetShown(false);
    object->SetShown(true);
    EXPECT_TRUE(WaitUntil([&] { return texture->GetPicture() != nullptr; }));
    EXPECT_FALSE(object->Get<LazyLoadTexture>());
}

TEST_F(Widgets, TheLastRequestedPictureIsShown) {
    PictureServer server;
    server.requests = 1;
    Object* object = Object::Create("Jacket", Root());
    auto* texture = object->Add<Texture>();
    texture->SetSize({40, 40});
    object->Add<LazyLoadTexture>()->SetUrl(server.Url("/slow.svg"));
    // Lets the slow load begin before its URL is replaced.
    Tick(3);
    object->GetOrAdd<LazyLoadTexture>()->SetUrl(server.Url());
    ASSERT_TRUE(WaitUntil([&] { return texture->GetPicture() != nullptr; }));
    // a.svg is 4 pixels wide, the slow picture 8.
    EXPECT_EQ(texture->GetPicture()->Size(), Vec2(4));
}

TEST_F(Widgets, ABannerShowsAllOfItsPicture) {
    PictureServer server;
    server.requests = 1;
    // The wide picture grows five times, from 50x28 to 250x140. The square one is limited by the
    // same height of 140 and uses the other container, and the container that isn't needed must be
    // hidden.
    const struct {
        const char *picture, *shown, *hidden;
        Vec2 size;
    } cases[] = {{"/wide.png", "Texture", "Texture480Container", {250, 140}},
                 {"/a.svg", "Texture480Container/Texture", "Texture", {140, 140}}};
    for (const auto& [picture, shown, hidden, size] : cases) {
        Object* banner = Layout::Load("Parts/Banner")->Instantiate(Root());
        LoadBannerPicture(*banner, server.Url(picture));
        const auto* texture = banner->Child(shown)->Get<Texture>();
        ASSERT_TRUE(WaitUntil([&] { return texture->GetPicture() != nullptr; }));
        EXPECT_TRUE(texture->IsEnabledAndShown());
        EXPECT_EQ(texture->PictureBounds().width, size.x);
        EXPECT_EQ(texture->PictureBounds().height, size.y);
        EXPECT_FALSE(banner->Child(hidden)->IsShown());
        EXPECT_FALSE(banner->Child("Loading")->IsShown());
        banner->Destroy();
    }
}

// The second picture is square and may load first.
TEST_F(Widgets, ACarouselIsAsTallAsItsFirstPicture) {
    PictureServer server;
    server.requests = 1;
    Object& list = *Object::Create("List", Root());
    auto* table = list.Add<Table>();
    const Object& strip = *Layout::Load("Parts/Carousel")->Instantiate(&list);
    Object& below = *Object::Create("Below", &list);
    below.Add<Widget>()->SetSize({100, 20});
    strip.Get<Carousel>()->Fill(2, [&](Object& banner, std::size_t entry) {
        LoadBannerPicture(banner, server.Url(entry == 0 ? "/wide.png" : "/a.svg"));
    });
    // Places the rows before any picture is there, so that the starting position is a valid one to
    // compare with.
    table->Reposition();
    const float before = below.Position().y;
    const auto* first = strip.Child("BannerGrid/0/Texture")->Get<Texture>();
    const auto* second = strip.Child("BannerGrid/1/Texture480Container/Texture")->Get<Texture>();
    ASSERT_TRUE(WaitUntil([&] { return first->GetPicture() && second->GetPicture(); }));
    // At a width of 420, the 50x28 picture is 235.2 high. The strip starts at 140, so the object
    // below it must move down by 95.2. The square second picture has to fit into the same height.
    const float height = 420 * 28 / 50.0f;
    EXPECT_FLOAT_EQ(first->PictureBounds().height, height);
    EXPECT_FLOAT_EQ(second->PictureBounds().width, height);
    EXPECT_NEAR(before - below.Position().y, height - 140, 0.1f);
}
