// The page of a novel: one long column of lines. Where it comes to rest, the music of the line in the middle
// plays; at its end the next chapter follows.
#pragma once

#include "platform/ui/texture.h"
#include "reader/page/story_page.h"

class NovelController : public StoryPage {
public:
    void SetStoryDelegates(ScriptEngine::DelegateEngine2Site& engine) override;
    bool Close(const std::shared_ptr<PersonalConfig>& config) override;
    bool Leave() override;

    Ref<Texture> background;

protected:
    void OnStart() override;

private:
    bool KeepsStory() const override { return true; }
    void OnShowNovelBlock(const ScriptEngine::NovelBlockData& block);
    void AddText(const std::string& text, const ScriptEngine::Line& line);
    void AddLine(const std::string& text, const ScriptEngine::Line& line);
    void OnRest();
    void ReadNextChapter();
    void ChangeBGM() const;

    std::map<const Object*, ScriptEngine::Line> music_;  // the lines that have some, by their entries
    std::shared_ptr<PersonalConfig> currentConfig_;      // once the story is over
};
