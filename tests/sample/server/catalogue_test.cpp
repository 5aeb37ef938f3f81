#include "sample/server/stories/catalogue.h"

#include <gmock/gmock.h>

#include "platform/files/files.h"
#include "platform/log.h"
#include "sample/server/stories/offers.h"
#include "tests/support/files.h"

namespace {

using namespace Sample;
using testing::ElementsAre;
using testing::EndsWith;

class CatalogueTest : public testing::Test {
protected:
    CatalogueTest() {
        listener_ = Log::AddListener([this](Log::Level, std::string_view text) { log_.emplace_back(text); });
    }
    ~CatalogueTest() override { Log::RemoveListener(listener_); }

    void Write(const char* file, const std::string& text) {
        ASSERT_FALSE(Files::Replace(folder_.Path() / file, text));
    }
    static std::string Title(int id, const char* more) {
        return fmt::format(R"({{"titles": [
{{"id": {}, "domain": "d{}", "name": "", "kana": "", "caption": "", "introduction": "", "released": "",
  "character": {{"name": ""}}, {}
  "stories": [{{"id": {}01, "name": "", "detail": "", "message": "", "chapters": [{{"id": {}011, "name": ""}}]}}]}}]}})",
                           id, id, more, id, id);
    }

    std::vector<std::string> log_;
    TemporaryFolder folder_;

private:
    int listener_;
};

constexpr char kColours[] = R"("background_colours": [],)";

TEST_F(CatalogueTest, ABrokenPartCostsTheOthersNothing) {
    Write("1.json", Title(1, kColours));
    Write("2.json", Title(2, ""));
    Write("3.json", Title(3, kColours));
    Write("4.json", "{\n\"titles\": [,]}");
    Write(
        "5.json",
        "{\"offers\": [{\"story\": 101, \"point\": 10},\n{\"point\": 20}, {\"story\": 301, \"point\": 30}]}");
    const Catalogue catalogue(folder_.Path());
    std::vector<int> titles;
    for (const auto& title : catalogue.Titles()) titles.push_back(title.id);
    EXPECT_THAT(titles, ElementsAre(1, 3));
    EXPECT_THAT(log_, ElementsAre(EndsWith("4.json:2: this isn't JSON: syntax error"),
                                  "titles: \"background_colours\" is missing"));
    log_.clear();
    EXPECT_EQ(catalogue.Read<std::vector<Offer>>("offers").size(), 2u);
    EXPECT_THAT(log_, ElementsAre("offers: \"story\" is missing"));
}

// Phones know them.
TEST_F(CatalogueTest, OtherNumbersFollowFromThoseOfTitlesAndChapters) {
    Write("1.json", Title(7, kColours));
    const Catalogue catalogue(folder_.Path());
    const auto chapter = catalogue.FindChapter(7011);
    ASSERT_TRUE(chapter);
    EXPECT_EQ(chapter->story->id, 701);
    EXPECT_EQ(chapter->GetChapter().scenario, 207011);
    EXPECT_EQ(chapter->GetChapter().script, 307011);
    EXPECT_EQ(chapter->title->character.id, 71);
}

}  // namespace
