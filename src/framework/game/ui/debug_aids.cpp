/*
 * Collects failures from the log as they are written and rebuilds the label's text from them in
 * each fixed step; a second component clones a console into the scene.
 */
#include "framework/game/ui/debug_aids.h"

#include "app/version.h"

using plexaslib::VersionEx;

void pX_DebugErrorTrace::onCreate() {
  // Leaves before it listens to the log, so a release build collects nothing.
  if (VersionEx::IS_RELEASE_VERSION) return object().setActive(false);
  log::written.add({this, &pX_DebugErrorTrace::hear});
  m_vecErrShowLog.emplace_back("===== GameAwake outLog setted =====");
  if (!m_txtLogTrace) log::write(log::Failure, "pX_DebugErrorTrace: m_txtLogTrace has to be set");
  if (!m_btnClear) return log::write(log::Failure, "pX_DebugErrorTrace: m_btnClear has to be set");
  m_btnClear->click.add({this, &pX_DebugErrorTrace::clearErrLog});
}

void pX_DebugErrorTrace::hear(log::Level level, std::string_view line) {
  constexpr size_t kKept = 5;
  if (level != log::Failure) return;
  // Six lines are kept at most: with six there, the oldest goes before the new one comes.
  if (m_vecErrShowLog.size() > kKept) m_vecErrShowLog.erase(m_vecErrShowLog.begin());
  const Date d = Clock::local(Clock::unixMs());
  m_vecErrShowLog.push_back(text::format("{0}/{1:00}/{2:00} {3:00}:{4:00}:{5:00} {6}",
                                         {d.year, d.month, d.day, d.hour, d.minute, d.second, line}));
}

void pX_DebugErrorTrace::onFixed() {
  constexpr int kLetters = 800;
  if (!m_txtLogTrace) return;
  std::string all;
  // The length is checked before a line is added, so the last one may go beyond 800.
  for (size_t i = m_vecErrShowLog.size(); i-- > 0 && text::units(all) <= kLetters;) all += m_vecErrShowLog[i] + "\n";
  m_txtLogTrace->text = all;
}

void IngameDebugConsoleSwitch::onCreate() {
  if (m_console && !VersionEx::IS_RELEASE_VERSION) m_console->clone(object().parent());
  m_console = nullptr;
}

REGISTER_COMPONENT(pX_DebugErrorTrace)
REGISTER_COMPONENT(IngameDebugConsoleSwitch)
