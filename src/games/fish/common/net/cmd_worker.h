#pragma once

#include <atomic>
#include <deque>
#include <mutex>
#include <thread>

#include "games/fish/common/rules/records.h"
#include "net/wire/command.h"

namespace fish {

// Parses the two most frequent commands, the others' shots and hits, on a thread of its own: one in 30 ms. The thread
// begins with the first command and ends after a while without any. All calls are the main thread's.
class BD2Plus_SPCmdWorker {
 public:
  using Command = Va2::Common::Command;
  bool IsEnable = true;

  ~BD2Plus_SPCmdWorker() { Release(); }
  bool Init();                      // false: it runs already, or is not enabled
  bool AddCommand(const Command&);  // false: it is not enabled
  std::optional<std::vector<BulletInfo>> GetBulletInfo() { return take(m_bulletQueue); }
  std::optional<std::vector<BlastResultInfo>> GetBlastInfo() { return take(m_blastQueue); }
  std::deque<std::string> takeLog();
  void Release();

 private:
  void run();
  void parse(Command&);
  void Log(std::string_view message);
  template <class T>
  std::optional<T> take(std::deque<T>& queue) {
    const std::lock_guard guard(m_lock);
    if (queue.empty()) return {};
    std::optional<T> oldest = std::move(queue.front());
    queue.pop_front();
    return oldest;
  }
  template <class T>
  void put(std::deque<T>& queue, T item) {
    const std::lock_guard guard(m_lock);
    queue.push_back(std::move(item));
  }

  std::thread m_thread;
  std::atomic<bool> m_isRunning = false;
  std::atomic<int> m_threadDiedCount = 0;
  std::mutex m_lock;
  std::deque<Command> m_dataQueue;
  std::deque<std::vector<BulletInfo>> m_bulletQueue;
  std::deque<std::vector<BlastResultInfo>> m_blastQueue;
  std::deque<std::string> m_logQueue;
};

}  // namespace fish
