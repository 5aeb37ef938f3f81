// Plays a short film that advertises a story, once for each film. Afterwards, a popup offers to start or
// bookmark the story.
#pragma once

#include "platform/ui/ui.h"

struct AppealMovieDto;

namespace AppealMovie {

// Downloads the film if necessary. Ends when the popup is closed, or immediately if there is no film to show.
// After a failure, the next visit tries again.
Task<> Play(Component& home);

}  // namespace AppealMovie

class AppealMoviePopup : public Component {
public:
    // Offers the story of a film that has just ended. `home` sends the log calls, as it outlives the popup.
    void StartTask(Component& home, const AppealMovieDto& movie);

    void PlayStory();
    void InsertStoryFavorite();

private:
    Ref<Component> home_;
    int gstoryId_ = 0, scenarioId_ = 0;
};
