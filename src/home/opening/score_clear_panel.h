// A panel below the header with the points that the reader got with a character for reading a story. It
// closes after a few seconds, or earlier if the reader taps the heart or the cross, or flicks it up.
#pragma once

#include "home/opening/flicked_panel.h"

struct ScoreNoticeListDto;

class ScoreClearStoryPanel : public FlickedPanel {
public:
    // Shows the points for a story. Returns false if the catalogue doesn't have the story or the character.
    bool SetData(const ScoreNoticeListDto& notice);

    // Hides the panel with a heart effect, after a tap on the heart.
    void PlayHeartGetEffect() { PlayExit("ScoreClearStoryHeartGetEffect"); }
    void PlayClose() { PlayExit("ScoreClearStoryClose"); }  // hides the panel without an effect
    void OnFinished();                                      // deletes the panel when its animation has ended

protected:
    void OnFlick(Vec2 start, float up) override;

private:
    void PlayExit(const std::string& clip);  // hides the panel with this animation

    bool isClosing_ = false;
};
