// The page of a chat: a line more with each tap. It remembers how far the reader has got.
#pragma once

#include "platform/ui/texture.h"
#include "reader/page/story_page.h"

class ChatController : public StoryPage {
public:
    void SetStoryDelegates(ScriptEngine::DelegateEngine2Site& engine) override;
    void OnAfterLoadScript() override;
    std::string NextStart() const override;
    void OnTapAnyWhere();

    Ref<Texture> background, header;
    Ref<Object> hint;  // that a tap goes on

protected:
    void OnStart() override;

private:
    void OnShowChatBlock(const ScriptEngine::ChatBlockData& block);
    void Restore();
    bool ShowNext();  // false: the block has no more
    void ShowLine(std::size_t index);
    float AddItem(const ScriptEngine::ArticleText& text, const std::vector<std::string>& pictures);
    void Remember(std::size_t index) const;
    void ReachedLast();

    ScriptEngine::ChatBlockData CurrentBlock_;
    std::size_t LINE_INDEX_ = 0;  // of the next line
    int blocks_ = 0;              // of the script, that have come
    int showCount_ = 0;           // lines since the list was cleared
    bool isSpace_ = false;        // the last entry was narration
};
