#include "games/fish/common/net/cmd_worker.h"

namespace fish {

bool BD2Plus_SPCmdWorker::Init() {
  if (m_isRunning || !IsEnable) return false;
  if (m_thread.joinable()) m_thread.join();
  Log("Init.");
  m_threadDiedCount = 0;
  m_isRunning = true;
  m_thread = std::thread([this] { run(); });
  return true;
}

bool BD2Plus_SPCmdWorker::AddCommand(const Command& data) {
  if (!IsEnable) return false;
  m_threadDiedCount = 0;
  put(m_dataQueue, data.Clone());
  Init();
  return true;
}

void BD2Plus_SPCmdWorker::run() {
  constexpr int kIdleCycles = 601;
  try {
    while (m_isRunning) {
      if (auto command = take(m_dataQueue)) parse(*command);
      if (++m_threadDiedCount >= kIdleCycles) {
        Log("Thread died.");
        break;
      }
      std::this_thread::sleep_for(std::chrono::milliseconds(30));
    }
  } catch (const std::exception& e) {
    Log(e.what());
  }
  m_isRunning = false;
}

void BD2Plus_SPCmdWorker::parse(Command& command) {
  const auto into = [&]<class List>(std::deque<List>& queue) {
    if (command.ReadInt32() != 0) return;
    List list = command.ReadObject<List>();
    if (!command.underrun()) put(queue, std::move(list));
  };
  if (command.type() == uint8_t(ENUM_S2C_PROTOCOL::BD2PLUS_S2C_BULLET_UPDATE))
    into(m_bulletQueue);
  else if (command.type() == uint8_t(ENUM_S2C_PROTOCOL::BD2PLUS_S2C_BLAST_UPDATE))
    into(m_blastQueue);
  else
    Log("command type error");
}

void BD2Plus_SPCmdWorker::Release() {
  m_isRunning = false;
  if (!m_thread.joinable()) return;
  m_thread.join();
  Log("Release.");
  m_dataQueue.clear();
  m_bulletQueue.clear();
  m_blastQueue.clear();
}

void BD2Plus_SPCmdWorker::Log(std::string_view message) {
  put(m_logQueue, "[BD2Plus_RecvCommandWorker] " + std::string(message));
}

std::deque<std::string> BD2Plus_SPCmdWorker::takeLog() {
  const std::lock_guard guard(m_lock);
  return std::exchange(m_logQueue, {});
}

}  // namespace fish
