// Tiles in rows of one, two or three. Each opens a list of stories or a page.

#include "home/blocks/block_parts.h"
#include "home/blocks/taps.h"
#include "home/screen/home_screen.h"
#include "home/seemore/see_more.h"
#include "home/texts.h"
#include "interfaces/home.h"
#include "platform/enum_names.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "shell/calls/event_log.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"

#include <boost/algorithm/string/erase.hpp>

namespace {

// The server's numbers for a tile's action. The numbers from 2 to WEB_VIEW are the same as in
// BannerActions::Action.
enum TileAction { SEE_MORE = 1, WEB_VIEW = 6, SCENE, PROMOTION_SUMMARY };

// The BannerActions::Action for a tile's action; 0 for none.
int BannerActionOf(int tileAction) {
    // SCENE and PROMOTION_SUMMARY are translated by name, because the two sets of numbers only
    // agree up to WEB_VIEW.
    if (tileAction == SCENE) return BannerActions::SCENE;
    if (tileAction == PROMOTION_SUMMARY && HomeScreen::IsRenewed()) return BannerActions::PROMOTION_SUMMARY;
    // For example, 1 gives 0, 2 to 6 stay as they are, and 9 gives 0. PROMOTION_SUMMARY also ends
    // here with 0 if the home isn't renewed.
    return tileAction > SEE_MORE && tileAction <= WEB_VIEW ? tileAction : 0;
}

// Returns the vote's screen that a tile opens, if any. Unlike banners, tiles open it even if the home's data
// contain no vote.
std::optional<SceneName> SceneOfVote(int tileAction, const std::string& data) {
    // The data must match the name of the scene exactly. Any other scene returns nothing and is
    // left to BannerActions.
    if (tileAction != SCENE) return std::nullopt;
    if (data == EnumName(SceneName::VoteRankingScene)) return SceneName::VoteRankingScene;
    if (data == EnumName(SceneName::VoteOfficeScene)) return SceneName::VoteOfficeScene;
    return std::nullopt;
}

// Removes line breaks without adding a space: "New\nstories" becomes "Newstories".
std::string OnOneLine(std::string label) {
    boost::algorithm::erase_all(label, "\r");
    boost::algorithm::erase_all(label, "\n");
    return label;
}

// Builds one row per feature line and one tile per group in it. A tile's items are looked up by
// its group id while it is built and travel with its tap handler, so a tap needs no further
// lookup.
class FeatureContainer : public IHomeBanner {
public:
    Task<> Fill(HomeBlockContent content) override {
        // Kept for ShowPopupSeeMore, which names the header in the event log.
        headerLabel_ = content.layout->displayLabel;
        FillHeader(Host(), *content.layout);
        // The number of the line isn't needed here: rows are made in the order of the container.
        // featureItems must be set if there are any lines.
        for (const auto& [number, tiles] : content.featureLines)
            SetColumnsLayout(tiles, *content.featureItems);
        Get<Table>()->Reposition();
        co_return;
    }

private:
    void SetColumnsLayout(const MFeatureGroupDao::Tiles& tiles, const MFeatureListDao& items) {
        // The number of tiles chooses the row's template. Anything other than one or two uses the
        // shape for three.
        const char* shape = tiles.size() == 1   ? "Panel1Base"
                            : tiles.size() == 2 ? "Panel2Base"
                                                : "Panel3Base";
        Object& line = *Host().Child(shape)->Get<Template>()->Make(&Host());
        // The row's template contains another one for its tiles, which serves all tiles of the
        // row.
        const auto* base = line.First<Template>();
        for (const auto& tile : tiles)
            SetElement(*base->Make(&line), tile, items.GetGroupIdDtoList(tile->groupId));
        line.Get<Grid>()->Reposition();
    }

    void SetElement(Object& place, const Json::Shared<MFeatureGroupDto>& tile, MFeatureListDao::Items items) {
        if (const std::string url = tile->ImageFileName(); !url.empty())
            FadeInPicture(*place.Child("BgTexture"), url);
        // If the tile has no usable background colour, one that contrasts with characterColor
        // takes its place. The labels' colour is then chosen against the result, so the background
        // must be settled first.
        const Color background = ColorOr(tile->backgroundColor, ContrastTo(tile->characterColor));
        place.Get<Widget>()->SetColor(background);
        SetText(place, "Text", tile->displayLabel);
        SetText(place, "TapLabel", Message::FeatureTap);
        for (const char* label : {"Text", "TapLabel"})
            place.Child(label)->Get<Widget>()->SetColor(TextColorOn(background, tile->characterColor));
        SetShown(place, "TapLabel", !items.empty());
        // A tile without items stays visible but can't be tapped. ShowPopupSeeMore relies on this
        // when it reads the first item.
        if (items.empty()) return;
        auto* item = place.Add<HomeLayoutBannerItem>();
        item->Init(tile, E_HomeLayoutType::featureStoryLayoutType);
        // The list is moved into the handler, so items must not be used in this method after this
        // line.
        place.Get<Button>()->tap.Add(
            [this, item, items = std::move(items)] { ShowPopupSeeMore(*item, items); });
    }

    void ShowPopupSeeMore(const HomeLayoutBannerItem& item, const MFeatureListDao::Items& items) {
        const auto tile = item.Record<MFeatureGroupDto>();
        // Set before anything opens, so that the route is in place for what the reader does next.
        EventLogDao::SetBannerRoute(headerLabel_, tile->ImageFileName());
        HomeTaps::CallTapJoy(*this, _homeLayoutDto, item);
        // For everything except the list of stories, only the first item's data counts.
        const std::string& data = items.front()->actionData;
        // The vote's scenes are checked before the banner actions, because BannerActionOf also
        // accepts SCENE and would treat them as a banner does.
        if (tile->featureType == SEE_MORE)
            SeeMore::ShowSeeMoreFeaturePopup(items, OnOneLine(tile->displayLabel), tile->popupId);
        else if (const auto scene = SceneOfVote(tile->featureType, data))
            CommonSceneManager::Go(*scene);
        else
            BannerActions::RunAction(*this, BannerActionOf(tile->featureType), data,
                                     EventLogConfig::ROUTE_BANNER);
    }

    std::string headerLabel_;
};

const auto type = ComponentType<FeatureContainer>("FeatureContainer");

}  // namespace
