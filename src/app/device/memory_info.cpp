/*
 * Shows the frame rate and the memory in use. On Android RamInfo::Update is scheduled to read the
 * system's report into static numbers, and onUpdate turns them into text while the info is
 * visible. The button stays hidden until the operator's switch has a value.
 */
#include "app/device/memory_info.h"

#include <fstream>

#include "app/main/check_version.h"
#include "engine/service/device.h"

REGISTER_COMPONENT(SystemMemoryInfo)

int32_t RamInfo::GetNumber(std::string_view line) {
  const size_t from = line.find_first_of("0123456789");
  int64_t number = 0;
  // If the digits run to the end, the second search gives npos; the count is then too large and
  // substr clips it. Without a digit the result is 0.
  if (from != line.npos) text::parse(line.substr(from, line.find_first_not_of("0123456789", from) - from), number);
  return int32_t(number);
}

void RamInfo::Update() {
  std::ifstream report(dataPath);
  for (std::string line; std::getline(report, line);) {
    if (line.starts_with("MemTotal: ")) memtotal = GetNumber(line);
    // The colon belongs to the match: the report also has lines such as "Active(anon):".
    if (line.starts_with("Active: ")) active = GetNumber(line);
  }
}

void SystemMemoryInfo::onStart() {
  m_button->setActive(false);
  m_info->setActive(false);
  m_LastUpdateShowTime = Clock::real();
  if (device().platform == Device::Android) invoke(&RamInfo::Update, 0, 1);
}

void SystemMemoryInfo::onUpdate() {
  // Decided once, at the first value that arrives; later changes of the switch are not looked at.
  if (m_isWaiting && !CheckVersion::MemoryViewOpen.empty()) {
    m_isWaiting = false;
    m_button->setActive(CheckVersion::MemoryViewOpen == "1" && device().platform == Device::Android);
  }
  // Stands before the return, so that the rate is already current when the info is opened.
  countFrames();
  if (!m_info->active()) return;
  const int32_t total = RamInfo::memtotal, used = RamInfo::active;
  // Before the first report total is 0, and the rate shows 0.0 instead of a division by zero.
  m_memory->text = text::format("全部記憶體：{0} MB\n已用記憶體：{1} MB\n可用記憶體：{2} MB\n\n記憶體使用率：{3:0.0} %",
                                {total / 1000, used / 1000, (total - used) / 1000, total ? 100.0 * used / total : 0.0});
}

void SystemMemoryInfo::countFrames() {
  constexpr double kEvery = 0.1;
  ++m_FrameUpdate;
  const double passed = Clock::real() - m_LastUpdateShowTime;
  if (passed < kEvery) return;
  // Averaged over the time that really passed: 5 frames in 0.1 seconds give 50.0.
  m_rate->text = text::format("FPS: {0:0.0}", {m_FrameUpdate / passed});
  m_LastUpdateShowTime = Clock::real();
  m_FrameUpdate = 0;
}
