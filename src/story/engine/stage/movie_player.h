// Plays a story's movies on a layer of the stage. This device has no player for them yet: a movie is over in
// the frame after it was asked for, and the story goes on.
#pragma once

#include "platform/scene/component.h"
#include "story/model/units/articles.h"

namespace ScriptEngine {

class MoviePlayer : public Component {
public:
    void Play(const std::shared_ptr<ArticleMovie>& movie, const std::function<void()>& done);  // null stops

private:
    TaskHandle playing_;
};

}  // namespace ScriptEngine
