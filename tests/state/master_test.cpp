/*
 * Loads tables into the catalogue and checks what the accessors of MasterDao then return: which
 * records are found by id, which are listed, and in what order. It also covers how a second reply
 * combines with the data of the first, since the tables persist between the loads of a test.
 * Damaged input is expected to leave a warning, which the tests collect with TakeWarnings, and to
 * spare the valid data around it. The last test runs the whole loading step, including its retry
 * after a failure.
 */
#include "state/master/master_dao.h"

#include <gmock/gmock.h>

#include "core/storage/session_data.h"
#include "platform/device/date_time.h"
#include "state/master/popups.h"
#include "state/master/store_items.h"
#include "state/user/user_dao.h"
#include "tests/support/catalogue.h"
#include "tests/support/run.h"

using namespace Catalogue;
using Json::Array;

class MasterData : public Run {
protected:
    // The stories below refer to these genres by "geid". Genre 2 is found as GENRE_SUB, and
    // stories of genre 3 aren't listed, so the lists of stories depend on this table.
    MasterData() {
        Load({{"m_genre", Array{{{"id", 1}, {"type", 1}, {"sort", 1}},
                                {{"id", 2}, {"type", 2}, {"sort", 2}},
                                {{"id", 3}, {"type", 3}, {"sort", 3}}}}});
    }

    // Reduces a list of records to ids, so that order and duplicates can be compared at once. A
    // record type with a gstoryId yields that, even if it has a titleId too. The choice is made at
    // compile time, because the other member may not exist in the type.
    template <class List>
    static std::vector<int> Ids(const List& list) {
        std::vector<int> ids;
        for (const auto& record : list) {
            if constexpr (requires { record->gstoryId; })
                ids.push_back(record->gstoryId);
            else
                ids.push_back(record->titleId);
        }
        return ids;
    }
    using List = std::vector<int>;
};

TEST_F(MasterData, RepliesWithoutMasterDataChangeNothing) {
    Frames::EndRun();
    // An empty array in place of the tables counts as no master data, just like a missing key. If
    // one of these replies counted as a load, isTimeout() would be false afterwards.
    for (const char* data : {"{}", "[]", "null", R"({"common_master_data": []})"})
        EXPECT_FALSE(MasterDao::CheckCommonMasterData(boost::json::parse(data))) << data;
    EXPECT_TRUE(MasterDao::isTimeout());
}

// The failure of m_chara is reported by the result but doesn't stop the other tables: title 5 is
// there afterwards. An empty list doesn't replace a table either, so the genres of the fixture
// remain.
TEST_F(MasterData, AnInvalidTableDoesNotReplaceTheOldTable) {
    Load({{"m_chara", Array{Chara(1, 1)}}});
    const bool hasFailed = Load({{"m_genre", Array()}, {"m_chara", 5}, {"m_title", Array{Title(5)}}});
    EXPECT_TRUE(hasFailed);
    EXPECT_THAT(TakeWarnings(), testing::ElementsAre(testing::HasSubstr("\"m_chara\" isn't a list")));
    EXPECT_NE(MasterDao::MTitleDao()->GetDto(5), nullptr);
    EXPECT_NE(MasterDao::MCharaDao()->GetDto(1), nullptr);
    EXPECT_FALSE(MasterDao::MGenreDao()->GetDtoList().empty());
}

// A damaged record costs only itself and one warning. Character 3 comes after the broken entry and
// is still read, and the load doesn't count as failed.
TEST_F(MasterData, ABrokenRecordIsSkipped) {
    EXPECT_FALSE(Load({{"m_chara", Array{Chara(2, 1), {{"cid", 4}}, Chara(3, 1)}},
                       {"m_gstory", {{"11", Story(11, 1)}, {"12", Story(12, 1, {{"st", "odd"}})}}}}));
    EXPECT_EQ(TakeWarnings().size(), 2u);
    EXPECT_NE(MasterDao::MCharaDao()->GetDto(3), nullptr);
    EXPECT_EQ(MasterDao::MCharaDao()->GetDto(4), nullptr);
    EXPECT_NE(MasterDao::MGstoryDao()->GetDto(11), nullptr);
    EXPECT_EQ(MasterDao::MGstoryDao()->GetDto(12), nullptr);
}

// The old record is read after its table has been replaced, so a caller may go on using what
// GetDto returned. It keeps the old contents and has to be fetched again to see the new ones.
TEST_F(MasterData, RecordsInUseStayValidWhenTheirTableIsReplaced) {
    Load({{"m_title", Array{Title(1, {{"name", "old"}})}}});
    const auto old = MasterDao::MTitleDao()->GetDto(1);
    Load({{"m_title", Array{Title(1, {{"name", "new"}})}}});
    EXPECT_EQ(old->name, "old");
    EXPECT_EQ(MasterDao::MTitleDao()->GetDto(1)->name, "new");
}

// The limit itself is still valid: data loaded at 09:30:00 is current at 09:45:00 and expired at
// 09:45:01. The clock is set before loading because the age counts from the load. After Reset()
// there is nothing that could expire, so the result is false.
TEST_F(MasterData, ExpiresAfterFifteenMinutes) {
    const DateTime start = *Dates::Parse("2024-05-01 09:30:00");
    Dates::SetNow(start);
    Load({});
    Dates::SetNow(start + std::chrono::minutes(15));
    EXPECT_FALSE(MasterDao::isTimeout());
    Dates::SetNow(start + std::chrono::minutes(15) + std::chrono::seconds(1));
    EXPECT_TRUE(MasterDao::isTimeout());
    MasterDao::Reset();
    EXPECT_FALSE(MasterDao::isTimeout());
}

// If two records share an id, GetDto returns the later one, whereas the list contains both. Title
// 2 is hidden by its common_flag.
TEST_F(MasterData, AHiddenTitleIsFoundByItsIdButNotListed) {
    Load({{"m_title", Array{Title(1, {{"name", "first"}}), Title(2, {{"common_flag", 1}}),
                            Title(1, {{"name", "second"}, {"text_color1", "#ff8800"}})}}});
    const auto titles = MasterDao::MTitleDao();
    EXPECT_EQ(titles->GetDto(1)->name, "second");
    EXPECT_EQ(titles->GetDto(1)->TextColor1Str(), "[ff8800]");
    EXPECT_NE(titles->GetDto(2), nullptr);
    EXPECT_EQ(titles->GetDto(3), nullptr);
    EXPECT_EQ(Ids(titles->GetDtoList()), (List{1, 1}));
}

// A dark text would be unreadable on the default background.
TEST_F(MasterData, TitlesAndLabelsWithoutABackgroundColorAreWhiteOnNavy) {
    // The second text color is valid but dark. It's replaced by white as well, because the navy
    // background is itself only a substitute.
    for (const char* text : {"", "#101030"}) {
        Load({{"m_title", Array{Title(1, {{"bg_color1", ""}, {"text_color1", text}})}},
              {"m_title_introduction_label",
               Array{{{"tid", 1}, {"label", "new"}, {"bg_color", ""}, {"text_color", text}}}}});
        const auto title = MasterDao::MTitleDao()->GetDto(1);
        EXPECT_EQ(title->bgColor1, CairnConfig::COLOR_NAVY);
        EXPECT_EQ(title->textColor1, kWhite);
        const auto label = MasterDao::MTitleIntroductionLabelDao()->GetDto(1);
        EXPECT_EQ(label->bgColor, CairnConfig::COLOR_NAVY);
        EXPECT_EQ(label->textColor, kWhite);
    }
}

TEST_F(MasterData, MissingTextColorsAreReadableOnTheirBackground) {
    // Each case gives a background, a text color and the expected result. A missing text color
    // becomes navy on the pale #fff0f4 and white on the dark #402050. A color that the reply does
    // give is kept, as the red on white shows.
    const std::tuple<const char*, const char*, Color> cases[] = {
        {"#fff0f4", "", CairnConfig::COLOR_NAVY}, {"#402050", "", kWhite}, {"#ffffff", "#ff0000", {1, 0, 0}}};
    for (const auto& [background, text, shown] : cases) {
        // The buttons' usual colour, bg_color4, is missing, too.
        Load({{"m_title", Array{Title(1, {{"bg_color1", background},
                                          {"text_color1", text},
                                          {"bg_color2", background},
                                          {"text_color2", text},
                                          {"bg_color4", ""}})}}});
        const auto title = MasterDao::MTitleDao()->GetDto(1);
        EXPECT_EQ(title->textColor1, shown) << background;
        EXPECT_EQ(title->textColor2, shown) << background;
        EXPECT_EQ(title->bgColor4, title->bgColor2) << background;
    }
    // Here the two backgrounds differ. textColor2 becomes navy, which suits the pale bg_color4;
    // chosen by the dark bg_color2 it would be white. So bg_color4 decides if it's present.
    // memberTextColor doesn't follow it and is white.
    Load({{"m_title",
           Array{Title(1, {{"bg_color4", "#fff0f4"}, {"bg_color2", "#402050"}, {"text_color2", ""}})}}});
    EXPECT_EQ(MasterDao::MTitleDao()->GetDto(1)->textColor2, CairnConfig::COLOR_NAVY);
    EXPECT_EQ(MasterDao::MTitleDao()->GetDto(1)->memberTextColor, kWhite);
}

// Story 12 has sort number 1 and comes first; 11 and 13 share number 2 and stay in the order of
// the reply. Story 14 has the invisible genre and 15 an unknown one, so neither is listed, but 15
// can still be found by its id. The list for character 7 leaves out story 12, which belongs to
// genre 2.
TEST_F(MasterData, StoriesAreListedByTheirSortNumbers) {
    const auto stories = MasterDao::MGstoryDao();
    Load({{"m_gstory",
           {{"a", Story(11, 1, {{"sort", 2}, {"cid", 7}})},
            {"b", Story(12, 1, {{"sort", 1}, {"geid", 2}, {"cid", 7}})},
            {"c", Story(13, 1, {{"sort", 2}})},
            {"d", Story(14, 1, {{"geid", 3}})},
            {"e", Story(15, 1, {{"geid", 99}})},
            {"f", Story(16, 2)}}}});
    EXPECT_EQ(Ids(stories->GetDtoListTitle(1)), (List{12, 11, 13}));
    EXPECT_EQ(Ids(stories->GetDtoListTitleChara(1, 7)), (List{11}));
    EXPECT_EQ(Ids(stories->GetDtoListTitleGenre(1, MGstoryDao::GENRE_SUB)), (List{12}));
    EXPECT_EQ(Ids(stories->GetDtoListTitleGenre(1, MGstoryDao::GENRE_INVISIBLE)), List());
    EXPECT_NE(stories->GetDto(15), nullptr);

    // A later reply may contain only some stories. They keep their positions in the list, even if they move
    // to another title.
    Load({{"m_gstory",
           {{"x", Story(11, 1, {{"sort", 2}, {"name", "new"}})}, {"y", Story(12, 2, {{"sort", -1}})}}}});
    EXPECT_EQ(Ids(stories->GetDtoListTitle(1)), (List{11, 13}));
    EXPECT_EQ(Ids(stories->GetDtoListTitle(2)), (List{12, 16}));
    EXPECT_EQ(stories->GetDto(11)->name, "new");
}

// Nothing is loaded again between the two counts, so visibility must be decided at each query and
// not when the tables are read. Links to a hidden story are hidden with it. The link to story 99,
// which isn't in the catalogue, stays out even after the purchase, so the count of links is 1 and
// not 2.
TEST_F(MasterData, HiddenStoriesAppearWhenTheyAreBought) {
    Load({{"m_gstory", {{"a", Story(11, 1, {{"st", MGstoryDao::TYPE_CAPITALIZATION}})}}},
          {"r_gstory_tag", Array{{{"tag", 1}, {"gsid", 11}}, {{"tag", 1}, {"gsid", 99}}}}});
    // The numbers are, in order: whether story 11 is found, the stories of title 1, the links, and
    // the links of story 11.
    const auto count = [] {
        const auto stories = MasterDao::MGstoryDao();
        const auto links = MasterDao::RGstoryTagDao();
        return List{stories->GetDto(11) != nullptr, static_cast<int>(stories->GetDtoListTitle(1).size()),
                    static_cast<int>(links->GetDtoList().size()),
                    static_cast<int>(links->GetDtoListGstory(11).size())};
    };
    EXPECT_EQ(count(), (List{0, 0, 0, 0}));
    EditUser().purchaseGstoryList.Add(11);
    EXPECT_EQ(count(), (List{1, 1, 1, 1}));
}

TEST_F(MasterData, GroupsOfFeatureFlagsMissingFromAReplyAreKept) {
    const auto functions = MasterDao::FunctionDao();
    const auto large = [](int id, bool on) {
        return Json::Object{{"m_function_l_id", id}, {"enable_flag", on ? 1 : 0}};
    };
    const auto small = [](int id, int group) {
        return Json::Object{{"m_function_s_id", id}, {"m_function_l_id", group}, {"enable_flag", true}};
    };
    // Without any flags loaded, a feature is off.
    EXPECT_FALSE(functions->isEnableLeadBanner());
    Load({{"m_function_l", Array{large(15, true), large(16, false)}},
          {"m_function_s", Array{small(5, 15), small(6, 15), small(11, 10)}}});
    // The small flags are replaced group by group. Group 15 now consists of flag 5 alone, so flag
    // 6 is off, while group 10 doesn't occur in this reply and keeps its flag 11. Large flag 15 is
    // missing as well and stays on.
    Load({{"m_function_l", Array{large(16, true), large(16, false)}}, {"m_function_s", Array{small(5, 15)}}});
    EXPECT_TRUE(functions->isEnableBeginnerImprovement());
    EXPECT_TRUE(functions->isEnableLeadBanner());  // if two flags have the same number, the first counts
    EXPECT_TRUE(functions->isEnableBeginnerImprovementTutorialPanel());
    EXPECT_FALSE(functions->isEnableBeginnerImprovementChallengeClear());
    EXPECT_TRUE(functions->isEnableNewSubscriptionHighPlan());
}

// Where tags or labels share an id, the first one counts, unlike with titles. A link may name a
// tag that isn't in m_tag: title 1 has two links, though tag 5 is unknown. A null table such as
// m_bundle isn't a failure, and ids may arrive as text, as in "3". isNovel() accepts only the
// number in "ngsid", not the one in "sgsid".
TEST_F(MasterData, FindsTagsLabelsAndBundlesByTheirIds) {
    const auto link = [](int tag, int title) { return Json::Object{{"tag", tag}, {"tid", title}}; };
    const auto label = [](int title, const char* text) {
        return Json::Object{{"tid", title}, {"label", text}, {"bg_color", "red"}, {"text_color", ""}};
    };
    const auto item = [](int bundle, int story) {
        return Json::Object{{"bgiid", 0}, {"bid", bundle}, {"gsid", story}, {"sort", 0}};
    };
    EXPECT_FALSE(
        Load({{"m_title", Array{Title(1)}},
              {"m_tag",
               Array{{{"tag", 4}, {"name", "Love"}, {"sort", 1}}, {{"tag", 4}, {"name", "x"}, {"sort", 1}}}},
              {"r_title_tag", Array{link(4, 1), link(4, 2), link(5, 1)}},
              {"m_novel", Array{{{"ngsid", 7}, {"sgsid", 8}}}},
              {"m_title_introduction_label", Array{label(1, "new"), label(1, "sale")}},
              {"m_bundle", nullptr},
              {"m_bundle_get_item", Array{item(1, 7), item(2, 7), item(1, 8)}},
              {"m_tutorial_title_list", {{"0", {{"m_title_id", "3"}, {"active_scheme_name", "other-app"}}}}},
              {"item_id_custom_low", 31}}));
    EXPECT_EQ(MasterDao::MTagDao()->GetDto(4)->Name(), "#Love");
    EXPECT_EQ(MasterDao::RTitleTagDao()->GetDtoListTitle(1).size(), 2u);
    EXPECT_EQ(MasterDao::RTitleTagDao()->GetDtoListTitle(2).size(), 0u);  // not in the catalogue
    EXPECT_TRUE(MasterDao::MNovelDao()->isNovel(7));
    EXPECT_FALSE(MasterDao::MNovelDao()->isNovel(8));
    EXPECT_EQ(MasterDao::MTitleIntroductionLabelDao()->GetDto(1)->label, "new");
    // GetDtoList takes the number of a bundle and returns its items, here stories 7 and 8.
    // GetDtoBundleList takes a story and returns the items that contain it, here one each from
    // bundles 1 and 2.
    EXPECT_EQ(MasterDao::MBundleGetItemDao()->GetDtoList(1).size(), 2u);
    EXPECT_EQ(Ids(MasterDao::MBundleGetItemDao()->GetDtoBundleList(7)), (List{7, 7}));
    EXPECT_EQ(MasterDao::TitleSchemeList(), (std::map<int, std::string>{{3, "other-app"}}));
    EXPECT_EQ(MasterDao::getCustomLowPlanItemId(), 31);
}

// SetDtoList adds to the headers instead of replacing them. Popup 2 keeps "old" from the
// constructor, and popup 1 keeps "new" although "newer" follows in the same list. A popup without
// a header yields null.
TEST_F(MasterData, EachPopupKeepsTheFirstHeaderItReceives) {
    const auto header = [](int popup, const char* label) {
        return std::make_shared<const MMorePopupHeaderDto>(
            MMorePopupHeaderDto{.popupId = popup, .imgUrl = "", .label = label});
    };
    MMorePopupHeaderDao headers({header(2, "old")});
    headers.SetDtoList({header(1, "new"), header(2, "new"), header(1, "newer")});
    EXPECT_EQ(headers.GetDtoList().size(), 2u);
    EXPECT_EQ(headers.GetDtoListLayout(1)->label, "new");
    EXPECT_EQ(headers.GetDtoListLayout(2)->label, "old");
    EXPECT_EQ(headers.GetDtoListLayout(3), nullptr);
}

TEST_F(MasterData, IsLoadedOnlyOnceUnlessLoadingFails) {
    struct Screen : Component {};
    auto* screen = Object::Create("Screen")->Add<Screen>();
    int calls = 0;
    // The body runs only when the task is awaited. That's why calls tells whether Using() really
    // needed the reply: creating the task doesn't count. The lambda must outlive its tasks,
    // because a coroutine reaches the captured variables through the lambda object.
    const auto answer = [&calls](const char* data) -> Task<Json::Tree> {
        ++calls;
        const Json::Tree reply = Json::Parse(data);
        if (reply) MasterDao::CheckCommonMasterData(*reply);  // every call does this with its reply
        co_return reply;
    };
    bool isLoaded = false;
    const auto load = [&](const char* data) -> Task<> { isLoaded = co_await MasterDao::Using(answer(data)); };
    // The result is read right after Start(), which works because nothing in these tasks waits for
    // a later frame.
    const auto loads = [&](const char* data) {
        screen->Start(load(data));
        return isLoaded;
    };

    EXPECT_FALSE(loads(""));  // no reply
    // A reply with an invalid table doesn't count as loaded, so the next attempt calls again. The
    // three calls up to the first success are these two failures and the success itself.
    EXPECT_FALSE(loads(R"({"common_master_data": {"m_title": 5}})"));
    EXPECT_EQ(TakeWarnings().size(), 1u);
    EXPECT_TRUE(loads(R"({"common_master_data": {}, "home_renewal": 1})"));
    EXPECT_TRUE(SessionData::Get<bool>(SessionDataKey::HOME_RENEWAL));
    EXPECT_EQ(calls, 3);
    EXPECT_TRUE(loads(""));
    EXPECT_EQ(calls, 3);  // the catalogue is already loaded
    MasterDao::Reset();
    // After Reset() the call is made again. A reply without common_master_data is enough for
    // success here, and its price list is read. HOME_RENEWAL is false afterwards, although
    // "home_renewal" is true; the number 1 switched it on above.
    EXPECT_TRUE(
        loads(R"({"platform_price_list": [{"product_id": "a", "price": 120}], "home_renewal": true})"));
    EXPECT_FALSE(SessionData::Get<bool>(SessionDataKey::HOME_RENEWAL));
    EXPECT_EQ(PlatformPriceDao::ItemList->at(0).price, 120);
    EXPECT_EQ(calls, 4);
}
