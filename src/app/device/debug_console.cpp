/*
 * Gathers the newest log lines, runs typed commands and opens the console by a pattern of taps.
 * The listeners are added during static initialisation, so lines are collected long before the
 * panel exists, and onUpdate only draws what is there. A typed line goes from submit to Run and on
 * to the registered callback. Log writes to the client's log, from where hearLine brings the line
 * back to the screen.
 */
#include "app/device/debug_console.h"

#include <deque>
#include <map>

#include "app/config/game_config.h"
#include "app/main/check_version.h"
#include "app/text/localization_system.h"
#include "engine/scene/scene.h"

REGISTER_COMPONENT(DebugConsole)
REGISTER_COMPONENT(BtnDebugConsoleHnd)

namespace {

struct ConsoleCommand {
  std::string help;
  DebugConsole::Command run;
};

std::map<std::string, ConsoleCommand>& commands() {
  // Made at first use, so that a registerCommand during static initialisation finds the map ready
  // whatever the order of the files.
  static auto& all = *new std::map<std::string, ConsoleCommand>;
  return all;
}

std::deque<std::string>& consoleLines() {
  static auto& lines = *new std::deque<std::string>;
  return lines;
}

void hearLine(log::Level level, std::string_view line) {
  constexpr size_t kLines = 22;
  constexpr int kLetters = 150;
  const char* color = level == log::Failure ? "[FF7060]" : level == log::Warning ? "[FFD040]" : "[D8D8D8]";
  // Only the first line of an entry is kept, cut to 150, so that one long entry can't push the
  // other 21 off the panel. Without a line break find gives npos and substr takes it all.
  consoleLines().push_back(color + text::part(line.substr(0, line.find('\n')), 0, kLetters) + "[-]");
  if (consoleLines().size() > kLines) consoleLines().pop_front();
}

[[maybe_unused]] const bool g_console = [] {
  log::written.add(&hearLine);
  CheckVersion::openDebugConsole.add([] { DebugConsole::IsOpen(true); });
  DebugConsole::registerCommand("ChangeLanguage", "English=en  Thailand=th  KHM=khm  VN=vn  MM=mm",
                                &LocalizationSystem::ChangeAllLocalizationByString);
  return true;
}();

}  // namespace

void DebugConsole::Log(std::string_view text, MessageType type) {
  log::write(type == WARNING ? log::Warning : type == ERROR ? log::Failure : log::Info, text);
}

void DebugConsole::IsOpen(bool open) {
  // The panel is made at the first opening; closing only hides it, and closing before that does
  // nothing.
  if (open && !s_open) {
    Object& console = scene::use("app/debug_console");
    scene::keep(console);
    s_open = console.get<DebugConsole>();
  }
  if (s_open) s_open->object().setActive(open);
}

void DebugConsole::registerCommand(const std::string& name, const std::string& help, Command run) {
  // A name registered again gets the new help and callback.
  commands()[name] = {help, std::move(run)};
}

void DebugConsole::Run(const std::string& line) {
  // "ChangeLanguage th" gives end 14 and the words "th". For "help" end is 4, the size; the min
  // below keeps 5 out of substr, which would throw, and the words are empty.
  const size_t end = std::min(line.find(' '), line.size());
  const auto command = commands().find(line.substr(0, end));
  // Echoed before the command runs, so that its output stands below it.
  Log("> " + line, INPUT);
  if (command != commands().end()) {
    command->second.run(line.substr(std::min(end + 1, line.size())));
  } else {
    for (const auto& [name, what] : commands()) Log(name + "  " + what.help, OUTPUT);
  }
}

void DebugConsole::submit(const std::string& line) {
  if (line.empty()) return;
  m_field->text.clear();
  Run(line);
}

void DebugConsole::onUpdate() {
  std::string all;
  for (const std::string& line : consoleLines()) all += line + "\n";
  m_lines->text = all;
}

Ref<BtnDebugConsoleHnd> BtnDebugConsoleHnd::Instance() { return scene::one<BtnDebugConsoleHnd>(); }

void BtnDebugConsoleHnd::onShowLog() {
  // Only opening asks for permission; an open console closes in any case.
  DebugConsole::IsOpen(!DebugConsole::IsOpen() && CheckVersion::IsEnableOpenDebugConsole());
}

void BtnDebugConsoleHnd::tap(char area) {
  const std::string order = plexaslib::GameConfig_PX::GetData().find("/GameConfig/ConsoleTaps").text();
  // Also guards back() and order[0] below, which need at least one character.
  if (order.empty()) return;
  if (DebugConsole::IsOpen() && area == order.back()) return DebugConsole::IsOpen(false);
  // A right tap moves on by one. A wrong one starts over, but counts as the first tap if it fits
  // the first place.
  m_iStu = area == order[m_iStu] ? m_iStu + 1 : area == order[0];
  if (m_iStu < order.size()) return;
  // Set back even where the console may not open, as m_iStu must be a valid index into the order
  // at the next tap.
  m_iStu = 0;
  if (CheckVersion::IsEnableOpenDebugConsole()) DebugConsole::IsOpen(true);
}
