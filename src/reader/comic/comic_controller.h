// The pages of a comic, one below the other. Pulling them past their end asks whether to read on.
#pragma once

#include "platform/ui/texture.h"
#include "reader/page/story_page.h"

class ComicController : public StoryPage {
public:
    void SetStoryDelegates(ScriptEngine::DelegateEngine2Site& engine) override;

    void onTap();         // shows the header or hides it
    void onDragScroll();  // hides it
    void Return();        // leaves the story

    Ref<Texture> background;
    Ref<Object> _Guide;  // shown to those who read their first comic
    Ref<Object> _Header;

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    void OnShowComicPage(const ScriptEngine::ChatBlockData& block);
    Task<> AskToContinue();

    bool isPossiblePopup_ = false;
    bool isScrollReturn_ = false;  // the list was pulled past its end
};

// A page: its picture is decoded when it comes into view.
class ComicPage : public Component {
public:
    float Set(const std::string& name);

    Ref<Texture> _Page;
    Ref<Object> _PageBase;  // stands for a page that is missing

private:
    Task<> Load();

    std::filesystem::path file_;
    bool isLoading_ = false;
};
