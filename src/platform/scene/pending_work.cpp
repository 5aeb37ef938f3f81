/*
 * Counts the existing PendingWork objects under a mutex, and the destructor that brings the count
 * to zero wakes the threads waiting in Await.
 */
#include "platform/scene/pending_work.h"

#include <condition_variable>
#include <mutex>

namespace {

std::mutex mutex;
std::condition_variable allDone;
int underWay = 0;

}  // namespace

PendingWork::PendingWork() {
    std::lock_guard lock(mutex);
    ++underWay;
}

PendingWork::~PendingWork() {
    std::lock_guard lock(mutex);
    if (--underWay == 0) allDone.notify_all();
}

void PendingWork::Await(std::chrono::milliseconds patience) {
    std::unique_lock lock(mutex);
    // Returns at once if the count is already zero.
    allDone.wait_for(lock, patience, [] { return underWay == 0; });
}
