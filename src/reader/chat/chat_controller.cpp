// Plays a chat story: each tap adds a line. Saves how far the reader has got.

#include "core/json/number.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/scene/component_types.h"
#include "platform/ui/texture.h"
#include "reader/chat/chat_items.h"
#include "reader/common/title_pictures.h"
#include "reader/page/story_page.h"
#include "reader/texts.h"

using namespace ScriptEngine;
using namespace SessionDataKey;
namespace TcPermanentData = Tacet::TcPermanentData;

namespace {

constexpr float kAfterNarration = 70;  // extra units between narration and the next speech

std::string TextOf(const OptionalText& text) { return text.value_or(""); }
std::string ScenarioText() { return std::to_string(SessionData::Get<int>(SCENARIO_ID)); }

class ChatController : public StoryPage {
public:
    void SetStoryDelegates(DelegateEngine2Site& engine) override {
        engine.OnShowChatBlock = [this](const ChatBlockData& block) { OnShowChatBlock(block); };
    }

    void OnAfterLoadScript() override {
        StoryPage::OnAfterLoadScript();
        shownBlocks_ = 0;
        showCount_ = 0;
        wasNarration_ = false;
    }

    std::string ContinueText() const override {
        return shownBlocks_ > 1 ? Message::ChatGoesOnAtQuestion : Message::ChatGoesOnHere;
    }

    void OnTapAnyWhere() {
        if (status_ != Status::playing || list->IsAsking()) return;
        if (!ShowNext()) ReachedLast();
    }

    Ref<Texture> background, header;
    Ref<Object> hint;

protected:
    void OnStart() override {
        const auto load = [](const char* name, int id) {
            return TitlePictures::Load(fmt::format("chatfiction_{}_{}.png", name, id));
        };
        if (const PictureRef picture = load("background", SessionData::Get<int>(GSTORY_ID)))
            background->SetPicture(picture);
        if (const PictureRef picture = load("header", SessionData::Get<int>(SCENARIO_ID)))
            header->SetPicture(picture);
    }

private:
    void OnShowChatBlock(const ChatBlockData& block) {
        status_ = Status::playing;
        currentBlock_ = block;
        lineIndex_ = 0;
        ++shownBlocks_;
        // The saved position is always in the first block of a script.
        if (SessionData::Get<bool>(CHAT_STORY_RESTART_FLAG) && shownBlocks_ == 1)
            Restore();
        else
            ShowNext();
    }

    void Restore() {
        SessionData::Set(CHAT_STORY_RESTART_FLAG, false);
        const int last = Json::Number(TcPermanentData::GetData(PrefsDataKey::CHAT_STORY_COMMENT_COUNT));
        while (lineIndex_ <= static_cast<std::size_t>(std::max(last, 0)) && ShowNext()) continue;
        // Replay the music of the last line shown.
        if (lineIndex_ > 1) PlayMusic(currentBlock_.Lines[lineIndex_ - 1]);
    }

    // Returns false if the block has no more lines. Skips lines that have neither a text nor a question.
    bool ShowNext() {
        const auto& lines = currentBlock_.Lines;
        while (lineIndex_ < lines.size()) {
            const Line& line = lines[lineIndex_++];
            if (!line.articleText && !line.articleSelector) continue;
            ShowLine(lineIndex_ - 1);
            return true;
        }
        return false;
    }

    void ShowLine(std::size_t index) {
        const Line& line = currentBlock_.Lines[index];
        if (line.articleText)
            list->AddSpace(AddItem(*line.articleText, currentBlock_.Images[index].imageName));
        if (showCount_++ == 0) PlayMusic(line);
        if (line.articleSelector) list->Ask(line.articleSelector, currentBlock_.CallBack_SelectChoice);
        hint->SetShown(!line.articleSelector);
        list->UpdateScrollRange();
        list->view->ScrollToShare(1);  // immediately, because a tap on a gliding list only stops it
        Remember(index);
    }

    float AddItem(const ArticleText& text, const std::vector<std::string>& pictures) {
        const std::string speaker = TextOf(text.Speaker), message = TextOf(text.Message);
        const ChatMessageKind kind = KindOf(message);
        const bool isNarration = kind == ChatMessageKind::Narration;
        if (wasNarration_ && !isNarration) list->AddSpace(kAfterNarration);
        wasNarration_ = isNarration;
        switch (kind) {
            case ChatMessageKind::Speech:
                return list->Add("Scene/ChatPlay/ChatSerifu")
                    .Get<ChatFukidashi>()
                    ->Set(speaker, message, ChatPictures(pictures));
            case ChatMessageKind::Thought:
                return list->Add("Scene/ChatPlay/ChatCloud").Get<ChatCloud>()->Set(message);
            case ChatMessageKind::Stamp:
                return list->Add("Scene/ChatPlay/ChatStamp").Get<ChatStamp>()->Set(speaker, message);
            case ChatMessageKind::Narration:
                break;
        }
        return list->Add("Scene/ChatPlay/ChatNormal").Get<ChatNormalLine>()->Set(message);
    }

    // Saves the position only up to the first question, since the answers aren't saved. All chats share one
    // saved position, so a chat that was only opened doesn't overwrite it.
    void Remember(std::size_t index) const {
        if (shownBlocks_ > 1) return;
        const bool isTapped = showCount_ > 1;
        if (isTapped) TcPermanentData::SetData(PrefsDataKey::CHAT_STORY_SCENARIO_ID, ScenarioText());
        if (TcPermanentData::GetData(PrefsDataKey::CHAT_STORY_SCENARIO_ID) == ScenarioText())
            TcPermanentData::SetData(PrefsDataKey::CHAT_STORY_COMMENT_COUNT, std::to_string(index));
    }

    void ReachedLast() {
        if (!IsScriptOver()) return;
        TcPermanentData::Delete(PrefsDataKey::CHAT_STORY_SCENARIO_ID);
        LoadNext();
    }

    ChatBlockData currentBlock_;
    std::size_t lineIndex_ = 0;  // of the next line
    int shownBlocks_ = 0;        // of this script
    int showCount_ = 0;          // lines shown since the list was cleared
    bool wasNarration_ = false;
};

const auto type = ComponentType<ChatController>("ChatController")
                      .Field("list", &ChatController::list)
                      .Field("title", &ChatController::title)
                      .Field("background", &ChatController::background)
                      .Field("header", &ChatController::header)
                      .Field("hint", &ChatController::hint)
                      .Method("OnTapAnyWhere", &ChatController::OnTapAnyWhere);

}  // namespace
