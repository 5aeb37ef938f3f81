// A panel below the header with the points that the reader got with a character for reading a story. It
// closes after a few seconds, or earlier if the reader taps the heart or the cross, or flicks it up.
#pragma once

#include "home/opening/flicked_panel.h"

struct ScoreNoticeListDto;

class ScoreClearStoryPanel : public FlickedPanel {
public:
    // Returns false if the catalogue doesn't have the story or the character.
    bool SetData(const ScoreNoticeListDto& notice);

    void PlayHeartGetEffect() { PlayExit("ScoreClearStoryHeartGetEffect"); }
    void PlayClose() { PlayExit("ScoreClearStoryClose"); }
    void OnFinished();  // deletes the panel when its animation has ended

protected:
    void OnFlick(Vec2 start, float up) override;

private:
    void PlayExit(const std::string& clip);

    bool isClosing_ = false;
};
