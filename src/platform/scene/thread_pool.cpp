/*
 * Runs work on a fixed set of threads that start when the pool is first used. Run puts work into a
 * queue guarded by a mutex, and idle threads take it from the front. When the pool is destroyed,
 * it finishes the queue before it joins the threads.
 */
#include "platform/scene/thread_pool.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

#include "platform/log.h"
#include "platform/scene/pending_work.h"

namespace {

constexpr std::size_t kThreads = 4;

using Work = std::function<void()>;

class Pool {
public:
    Pool() {
        for (std::size_t i = 0; i < kThreads; ++i) threads_.emplace_back([this] { Serve(); });
    }
    ~Pool() {
        {
            std::lock_guard lock(mutex_);
            ending_ = true;
        }
        changed_.notify_all();
        for (std::thread& thread : threads_) thread.join();
    }
    void Add(Work work) {
        {
            std::lock_guard lock(mutex_);
            waiting_.push_back(std::move(work));
            ++unfinished_;
        }
        changed_.notify_one();
    }
    void WaitUntilIdle() {
        std::unique_lock lock(mutex_);
        idle_.wait(lock, [this] { return unfinished_ == 0; });
    }

private:
    void Serve() {
        std::unique_lock lock(mutex_);
        while (true) {
            changed_.wait(lock, [this] { return ending_ || !waiting_.empty(); });
            // Only reached with an empty queue when the pool is ending, so work still queued at
            // that point gets done first.
            if (waiting_.empty()) return;
            {
                // Destroyed at the end of this block, before the lock is taken again. What the
                // work captured is thus released without the lock, and before WaitUntilIdle can
                // return.
                const Work work = std::move(waiting_.front());
                waiting_.pop_front();
                lock.unlock();
                Log::Guard("worker thread", work);
            }
            lock.lock();
            if (--unfinished_ == 0) idle_.notify_all();
        }
    }

    std::mutex mutex_;
    std::condition_variable changed_, idle_;
    std::deque<Work> waiting_;
    // Queued and running work together; an empty queue alone wouldn't mean idle.
    std::size_t unfinished_ = 0;
    bool ending_ = false;
    std::vector<std::thread> threads_;
};

Pool& GetPool() {
    static Pool pool;
    return pool;
}

}  // namespace

namespace ThreadPool {

void Run(Work work) {
    // The PendingWork exists from this call until the function is destroyed after it has run. It
    // is shared because std::function needs a copyable callable.
    GetPool().Add([work = std::move(work), pending = std::make_shared<PendingWork>()] { work(); });
}

void WaitUntilIdle() { GetPool().WaitUntilIdle(); }

}  // namespace ThreadPool
