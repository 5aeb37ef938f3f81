// A short film that makes curious about one story, once for each film: then the reader may begin the story,
// or keep it for later.
#pragma once

#include "platform/ui/ui.h"

struct AppealMovieDto;

namespace AppealMovie {

// Fetches the film if it isn't there. Ends when the popup behind it is closed, or at once when there is no
// film to show. After a failure the next visit tries again.
Task<> Play(Component& home);

}  // namespace AppealMovie

class AppealMoviePopup : public Component {
public:
    // `home` reports what the reader does: it outlives the popup.
    void StartTask(Component& home, const AppealMovieDto& movie);

    void PlayStory();
    void InsertStoryFavorite();

private:
    Ref<Component> home_;
    int gstoryId_ = 0, scenarioId_ = 0;
};
