/*
 * Tests how banners are fetched, shown and opened. A local server supplies the banner list and a
 * picture, and a fake link service notes each link that is opened. Both fetching the list and
 * opening a link need a stored user id, so the tests try each of them before and after
 * `BecomeUser`.
 */
#include "core/device/tc_qlink_utility.h"
#include "core/net/tc_app_config.h"
#include "core/storage/tc_permanent_data_core.h"
#include "platform/device/link_service.h"
#include "platform/files/files.h"
#include "tests/support/data_run.h"
#include "tests/support/test_server.h"

namespace {

using namespace Tacet;

class QLinkBannerTest : public DataRun {
protected:
    struct Links : LinkService {
        explicit Links(std::vector<std::string>& opened) : opened(opened) {}
        void OpenStoreLink(const std::string& url, std::string_view platform, std::string_view app,
                           std::string_view user) override {
            opened.push_back(fmt::format("{} {} {} {}", url, platform, app, user));
        }
        // Refers to the list of the fixture, because the service owns this object and the test has
        // no pointer to it.
        std::vector<std::string>& opened;
    };

    QLinkBannerTest() {
        SetService<LinkService>(std::make_unique<Links>(opened_));
        server_->Get("/banners", [this](const httplib::Request& request, httplib::Response& reply) {
            // The target includes the query, which lets a test check the parameters that were
            // sent.
            asked_ = request.target;
            reply.set_content(reply_, "application/json");
        });
        server_->Get("/picture.png", [this](const httplib::Request&, httplib::Response& reply) {
            // Draws the picture on demand, so the test needs no image file. Its uneven size of 3
            // by 2 would reveal swapped sides.
            Image(3, 2).SavePng(Folder() / "picture.png");
            reply.set_content(*Files::Read(Folder() / "picture.png"), "image/png");
        });
        TcAppConfig::AD_BANNER_API = server_.Url("/banners");
    }
    static void BecomeUser() { Core::TcPermanentDataCore::SetData(TcPermanentData::KEY::UID, "reader7"); }
    // Returns the number of banners, or -1 if there is no valid reply.
    int Ask(std::string reply) {
        reply_ = std::move(reply);
        // Passes only `link_id`; the user id is added by `GetBanner`.
        const auto banners = Result(TcQLinkUtility::GetBanner({{"link_id", 5}}));
        return banners ? static_cast<int>(banners->size()) : -1;
    }

    TestServer server_;
    std::string reply_, asked_;
    std::vector<std::string> opened_;
};

TEST_F(QLinkBannerTest, LoadsItsPictureAndOpensItsLink) {
    const TcQLinkBanner banner(server_.Url("/picture.png"), "https://store.example/other");
    banner.Click();
    EXPECT_TRUE(opened_.empty()) << "nobody is registered yet";
    BecomeUser();
    banner.Click();
    EXPECT_EQ(opened_, std::vector<std::string>{"https://store.example/other 9 182 reader7"});
    EXPECT_EQ(Result(banner.GetTexture())->Size(), Vec2(3, 2));

    // A banner with a picture but no link is treated as blank: it shows no texture and a click
    // does nothing.
    const TcQLinkBanner half({{"lead_img_path", server_.Url("/picture.png")}, {"lead_url", nullptr}});
    half.Click();
    EXPECT_EQ(Result(half.GetTexture()), nullptr);
    EXPECT_EQ(opened_.size(), 1U);
}

TEST_F(QLinkBannerTest, ReturnsTheBannersOfAValidReply) {
    EXPECT_EQ(Ask("[]"), -1);
    // The empty target proves that no request was sent, so the -1 doesn't come from a bad reply.
    EXPECT_EQ(asked_, "") << "nobody is registered yet";
    BecomeUser();
    // A single object counts as a list of one, and null as an empty list. One wrong element spoils
    // the whole reply: "[{}, 3]" gives -1, not 1.
    const std::pair<const char*, int> replies[] = {{"[]", 0},       {"[{}, {}]", 2}, {"{}", 1}, {"null", 0},
                                                   {"[{}, 3]", -1}, {"no JSON", -1}, {"", -1}};
    for (const auto& [reply, count] : replies) EXPECT_EQ(Ask(reply), count) << reply;
    EXPECT_EQ(asked_, "/banners?link_id=5&uid=reader7");
}

}  // namespace
