// Plays a comic: one long list of pages. Pulling the list past its end asks whether to continue.

#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/files/files.h"
#include "platform/scene/component_types.h"
#include "platform/scene/run_in_background.h"
#include "platform/ui/texture.h"
#include "reader/common/title_pictures.h"
#include "reader/page/page_reader_controller.h"
#include "reader/page/story_page.h"
#include "reader/texts.h"
#include "shell/popups/close_signal.h"
#include "shell/texts/message.h"

using namespace ScriptEngine;
namespace TcPermanentData = Tacet::TcPermanentData;

namespace {

// Stored on the device and compared at each start. With another value here, readers who have seen
// the guide would get it again.
constexpr char kSeen[] = "checked";
constexpr float kPulled = 30;  // units past the end; a shorter pull is ignored

// A page of a comic. Its picture is decoded when the page scrolls into view.
class ComicPage : public Component {
public:
    // Returns the page's height.
    float Set(const std::string& name) {
        // A missing file gives an empty path, then no bytes and no size, which ends in the
        // placeholder.
        file_ = TitlePictures::File(name + "_page.png").value_or("");
        const std::optional<std::string> bytes = file_.empty() ? std::nullopt : Files::Read(file_);
        // The list needs the page's height at once, so only the size is read here and the decoding
        // is left to Load.
        const std::optional<PixelSize> size = bytes ? ::Image::ReadSize(*bytes) : std::nullopt;
        _PageBase->SetShown(!size);
        // A missing page keeps its present height, so it still takes up room in the list. It never
        // starts Load, because the handler below isn't added.
        if (!size) return _Page->Size().y;
        const float width = _Page->Size().x;
        // Keeps the proportions at the page's full width: a picture of 1000 by 2000 on a page 750
        // wide becomes 1500 high. The casts prevent an integer division.
        const float height = width * static_cast<float>(size->height) / static_cast<float>(size->width);
        _Page->SetHeight(height);
        _Page->seen.Add(this, [this] {
            // The flag is never reset, so the picture is loaded once at most, however often the
            // page is seen.
            if (!std::exchange(isLoading_, true)) Start(Load());
        });
        return height;
    }

    Ref<Texture> _Page;
    Ref<Object> _PageBase;  // placeholder for a missing page

private:
    Task<> Load() {
        // Captures a copy of the path instead of `this`, so the background work touches no member
        // of the page.
        const auto decode = [file = file_] {
            const std::optional<std::string> bytes = Files::Read(file);
            return bytes ? Picture::Decode(*bytes) : nullptr;
        };
        const PictureRef picture = co_await RunInBackground(decode);
        _Page->SetPicture(picture);
        // If the file has gone or can't be decoded since Set measured it, the placeholder appears
        // after all.
        _PageBase->SetShown(!picture);
    }

    std::filesystem::path file_;
    bool isLoading_ = false;
};

// Adds the engine's blocks to the list as pages and questions, and watches in each frame for a
// pull past the end. isPossiblePopup_ says whether a pull counts; isScrollReturn_ remembers one
// until the list has come to rest.
class ComicController : public StoryPage {
public:
    void SetStoryDelegates(DelegateEngine2Site& engine) override {
        engine.OnShowChatBlock = [this](const ChatBlockData& block) { OnShowComicPage(block); };
    }

    void onTap() {
        _Guide->SetShown(false);
        _Header->SetShown(!_Header->IsShown());
    }

    void onDragScroll() {
        _Guide->SetShown(false);
        _Header->SetShown(false);
    }

    void Return() { Object::FindFirst<PageReaderController>()->onClickReturnButton(); }  // leaves the story

    Ref<Texture> background;
    Ref<Object> _Guide;  // shown only in the reader's first comic
    Ref<Object> _Header;

protected:
    void OnStart() override {
        const bool isNew = TcPermanentData::GetData(PrefsDataKey::COMIC_STORY_TUTORIAL) != kSeen;
        _Guide->SetShown(isNew);
        // Marked as seen when the guide appears, not when it is dismissed, so leaving the comic
        // immediately also uses it up.
        if (isNew) TcPermanentData::SetData(PrefsDataKey::COMIC_STORY_TUTORIAL, kSeen);
        const int scenario = SessionData::Get<int>(SessionDataKey::SCENARIO_ID);
        // Without a header picture, the background stays as it is.
        if (const PictureRef picture =
                TitlePictures::Load(fmt::format("chatfiction_header_{}.png", scenario)))
            background->SetPicture(picture);
        list->view->dragStarted.Add(this, [this] { onDragScroll(); });
    }

    void OnUpdate() override {
        const ScrollView& view = *list->view;
        // With a MaxOffset of 2000, the offset must exceed 2030. The pull has to be remembered,
        // because the offset may be back in range by the time the list stops.
        if (view.Offset() > view.MaxOffset() + kPulled && isPossiblePopup_) isScrollReturn_ = true;
        // Waits until the list is still, so that the popup doesn't open in the middle of a pull.
        if (!isScrollReturn_ || view.IsMoving()) return;
        isScrollReturn_ = false;
        // Blocks further pulls while the question is open, or each of them would open another
        // popup.
        isPossiblePopup_ = false;
        Start(AskToContinue());
    }

private:
    void OnShowComicPage(const ChatBlockData& block) {
        status_ = Status::playing;
        _Header->SetShown(true);
        // The name of a page's picture is in the line's Speaker. A line may hold a page and a
        // question; the question is then added after the page.
        for (const Line& line : block.Lines) {
            if (line.articleText)
                list->AddSpace(list->Add("Scene/ComicPlay/ComicPage")
                                   .Get<ComicPage>()
                                   ->Set(line.articleText->Speaker.value_or("")));
            if (line.articleSelector) list->Ask(line.articleSelector, block.CallBack_SelectChoice);
        }
        // Comes after the loop, when the heights of the new pages are known.
        list->UpdateScrollRange();
        // A pull counts only after the script's last block, so the reader isn't asked while more
        // pages are to come.
        isPossiblePopup_ = IsScriptOver();
    }

    Task<> AskToContinue() {
        const Choice<bool> goesOn;
        CommonPopupManager::ShowSmallPopupMessage(
            Message::ComicStoryPopup, goesOn.AsCallback(), MessagePopup::DEFAULT_FONT_SIZE,
            {Message::Yes, goesOn.AnswerAction(true), Message::No, CommonPopupManager::ClosePopup});
        const bool isWanted = co_await goesOn.Wait();
        // After a yes, the flag stays false until the next block arrives, so a pull during loading
        // doesn't ask again. Otherwise the reader may pull once more.
        if (isWanted)
            LoadNext();
        else
            isPossiblePopup_ = true;
    }

    bool isPossiblePopup_ = false;
    bool isScrollReturn_ = false;  // the list was pulled past its end
};

// The registered names differ from the members' names, such as "guide" for _Guide. onDragScroll is
// absent because OnStart connects it in code.
const auto controller = ComponentType<ComicController>("ComicController")
                            .Field("list", &ComicController::list)
                            .Field("title", &ComicController::title)
                            .Field("background", &ComicController::background)
                            .Field("guide", &ComicController::_Guide)
                            .Field("header", &ComicController::_Header)
                            .Method("OnTap", &ComicController::onTap)
                            .Method("Return", &ComicController::Return);
const auto page = ComponentType<ComicPage>("ComicPage")
                      .Field("page", &ComicPage::_Page)
                      .Field("missing", &ComicPage::_PageBase);

}  // namespace
