/*
 * Keeps an overlay on the screen until the awaited call has ended, with or without an answer.
 */
#include "account/tutorial/ask.h"

#include "shell/calls/reply_intake.h"

Task<Json::Tree> FirstSteps::Ask(std::string path, Fields fields) {
    CallOverlay overlay;
    overlay.Show();
    co_return co_await CommonWebRequest::AsynchronousAPI(std::move(path), std::move(fields));
}
