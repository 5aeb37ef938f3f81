// Below the header: how many points with a character a story has brought. The reader takes them with a tap on
// the heart, or sends the panel away.
#pragma once

#include "home/opening/flicked_panel.h"

struct ScoreNoticeListDto;

class ScoreClearStoryPanel : public FlickedPanel {
public:
    // False for a story or a character that the app doesn't know.
    bool SetData(const ScoreNoticeListDto& notice);

    void PlayHeartGetEffect() { Leave("ScoreClearStoryHeartGetEffect"); }
    void PlayClose() { Leave("ScoreClearStoryClose"); }
    void OnFinished();

protected:
    void OnFlick(Vec2 start, float up) override;

private:
    void Leave(const std::string& clip);

    bool isLeaving_ = false;
};
