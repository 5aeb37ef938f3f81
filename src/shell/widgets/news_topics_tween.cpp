/*
 * Sets up an endless fade between alpha 1 and 0; ResetAlpha restores both ends after other code
 * has changed them.
 */
#include "shell/widgets/news_topics_tween.h"

#include "platform/scene/component_types.h"

void NewsTopicsTween::OnCreate() {
    timing = {.duration = 0.7f, .curve = Curve::EaseInOut, .style = TweenStyle::PingPong};
    ResetAlpha();
}

void NewsTopicsTween::ResetAlpha() {
    from = 1;
    to = 0;
}

static const auto type = ComponentType<NewsTopicsTween>("NewsTopicsTween").BasedOn<TweenAlpha>();
