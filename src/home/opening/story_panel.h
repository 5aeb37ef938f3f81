// A panel above the footer that offers a story. The reader can close it or flick it away.
#pragma once

#include "home/opening/flicked_panel.h"

struct StoryVisit;

struct OfferedStory {
    int gstoryId = 0;
    int scenarioId = 0;
    std::string name;
    std::string picture;  // the picture's address
};

class StoryPanel : public FlickedPanel {
public:
    // `close` is called when the reader closes the panel.
    void SetData(OfferedStory story, std::function<void()> close);

    void OnReadStory();
    void OnCloseButton();

protected:
    void OnDestroy() override;
    virtual void OnStoryStarting(StoryVisit& visit) = 0;
    void OnFlick(Vec2 start, float up) override;

private:
    OfferedStory story_;
    std::function<void()> close_;
    bool isFading_ = false;
};

// Offers to continue the story that the reader read last.
class ContinueStoryPanel : public StoryPanel {
protected:
    void OnStoryStarting(StoryVisit& visit) override;
};

// Offers a free story that was recommended after another story and that the reader hasn't started.
class NextFreeStoryPanel : public StoryPanel {
protected:
    void OnStoryStarting(StoryVisit& visit) override;
};
