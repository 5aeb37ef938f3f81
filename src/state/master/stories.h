// Stories. Each belongs to a title, is usually about one of its characters, and has chapters.
#pragma once

#include "state/master/config.h"
#include "state/master/master_table.h"

struct MGstoryDto : Json::Record {
    int gstoryId = Optional("gsid");
    int genreId = Optional("geid");
    int storyType = Optional("st");  // its kind, such as a chat or a comic: MGstoryDao::TYPE_...
    int titleId = Optional("tid");
    int charaId = Optional("cid");  // the story's main character
    std::string imgUrl = Optional("img");
    std::string name = Optional("name");
    std::string detail = Optional("detail");
    int dlgroupId = Optional("dlgrid");               // group of downloads with the story's files
    int exchangePoint = Optional("epn");              // points that unlock the whole story
    int saleBeforeExchangePoint = Optional("sbepn");  // the price before the current sale; 0: no sale
    int freeChapterId = Optional("fcid");             // the chapter that is free; 0: none
    int ratingCount = Optional("rc");
    double ratingAverage = Optional("ra");
    bool newStoryFlag = Optional("nflag", AsFlag);
    int allStoryFreeFlag = Optional("asfflg");            // ALL_FREE_STORY_TYPE_..., 0 if it isn't free
    int playLimitStoryFlag = Optional("plsflg");          // 1: its chapters are released over time
    int chapterPlayLimitStoryFlag = Optional("cplsflg");  // 1: each chapter has a release time of its own
    int noSubscriptionExchangeFlag = Optional("nseflg");  // 1: members can't unlock it with story tickets
    int sortNumber = Optional("sort");
    // The price in points before a sale that is only for this reader.
    int baseExchangePoint = Optional("bepn");
    int number = Optional("num");  // 1: begins a new series in the title's list
    std::string jacketUrl = Optional("jacket");
    std::string message = Optional("message");  // a text that is shown with the cover
    int deliveryItemId = Optional("diid");      // an item that the reader also gets by post; 0: none
    std::string link = Optional("link");        // the web page that a story of TYPE_WEB opens
    int lcDiscountRate = Optional("lcdr");      // discount in percent for choices that cost hearts

    static constexpr int ALL_FREE_STORY_TYPE_NORMAL = 1;  // free without watching a video
    static constexpr int ALL_FREE_STORY_TYPE_REWARD = 2;  // free for watching a video

    bool AreAllChaptersFree() const {
        return allStoryFreeFlag == ALL_FREE_STORY_TYPE_NORMAL ||
               allStoryFreeFlag == ALL_FREE_STORY_TYPE_REWARD;
    }
    bool OpensOverTime() const { return playLimitStoryFlag == 1 || chapterPlayLimitStoryFlag == 1; }
    bool HasChoiceSale() const { return playLimitStoryFlag == 1 && lcDiscountRate != 0; }
    std::string ImgUrl() const;
    std::string JacketUrl() const { return MasterDao::SetPathUrl(jacketUrl); }
};

// All stories in the catalogue, also hidden ones.
class MGstoryDao {
public:
    static constexpr int TYPE_PROLOGUE = 1;        // a title's introduction
    static constexpr int TYPE_MAIN = 2;            // a usual story with chapters
    static constexpr int TYPE_COMPLETE = 3;        // a special kind: can't be rated, no buttons in lists
    static constexpr int TYPE_CAPITALIZATION = 4;  // hidden until the reader has bought it
    static constexpr int TYPE_CHAT = 5;
    static constexpr int TYPE_COMIC = 6;
    static constexpr int TYPE_NO_REVIEW = 7;
    static constexpr int TYPE_WEB = 8;  // opens a web page

    // Types of genres.
    static constexpr int GENRE_MAIN = 1;
    static constexpr int GENRE_SUB = 2;        // other stories
    static constexpr int GENRE_INVISIBLE = 3;  // not listed on the title's page

    using List = std::vector<Json::Shared<MGstoryDto>>;

    static MGstoryDao& Singleton();

    // Adds new stories and replaces known ones. Never removes any.
    void setList(const List& stories);

    // Returns the story. Null if it doesn't exist or is hidden from the reader.
    Json::Shared<MGstoryDto> GetDto(int gstoryId) const;
    // Returns the story even if it is hidden, because the server may lead the reader to a hidden story.
    Json::Shared<MGstoryDto> GetAnyDto(int gstoryId) const;
    // These lists are sorted by sort number and leave out hidden stories.
    List GetDtoListTitle(int titleId) const;
    // Stories of the main genre with this character.
    List GetDtoListTitleChara(int titleId, int charaId) const;
    List GetDtoListTitleGenre(int titleId, int genreType) const;
    static List dtoListSort(List dtoList);

private:
    template <class Test>
    List Select(int titleId, Test test) const;

    List stories_;
    NumberIndex byId_, byTitle_;
};
