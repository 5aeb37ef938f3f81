#include "platform/terminal.h"

#include <fcntl.h>
#include <unistd.h>

#include <csignal>
#include <cstdio>

namespace {

// Writes the line in one call, because several threads may print. Doesn't use fmt::print, which throws if the
// output is closed.
void Say(std::FILE* output, std::string_view line) {
    const std::string text = fmt::format("{}\n", line);
    std::ignore = std::fwrite(text.data(), 1, text.size(), output);
    std::ignore = std::fflush(output);
}

}  // namespace

void Terminal::OpenMissingStreams() {
    std::signal(SIGPIPE, SIG_IGN);
    int file = 0;
    while (file >= 0 && file <= STDERR_FILENO) file = open("/dev/null", O_RDWR);
    close(file);
}

void Terminal::IgnoreHangUp() { std::signal(SIGHUP, SIG_IGN); }

void Terminal::Print(std::string_view line) { Say(stdout, line); }
void Terminal::PrintError(std::string_view line) { Say(stderr, line); }
