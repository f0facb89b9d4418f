#pragma once

#include "engine/engine.h"

// The developers' console above every screen: the newest lines of the log, and a field for commands; "help" lists them.
// Players of a release build never get it.
//
//   DebugConsole::registerCommand("spin", "credits", [](const std::string& words) { ... });
class DebugConsole : public Component {
 public:
  enum MessageType : int32_t { NORMAL, WARNING, ERROR, SYSTEM, INPUT, OUTPUT };
  static void Log(std::string_view text, MessageType = NORMAL);  // to the client's log
  static void LogWarning(std::string_view text) { Log(text, WARNING); }
  static void LogError(std::string_view text) { Log(text, ERROR); }

  static bool IsOpen() { return s_open && s_open->object().active(); }
  static void IsOpen(bool open);  // it opens only where CheckVersion::IsEnableOpenDebugConsole
  using Command = Callback<void(const std::string& words)>;  // what stands behind its name
  static void registerCommand(const std::string& name, const std::string& help, Command);
  static void Run(const std::string& line);

  void submit(const std::string& line);
  void close() { IsOpen(false); }
  FIELDS(m_lines, m_field)
  METHODS(submit, close)

 protected:
  void onUpdate() override;

 private:
  static inline Ref<DebugConsole> s_open;
  Ref<Label> m_lines;
  Ref<TextField> m_field;
};

// Opens the console by eight taps on four places of a screen, in the order of the setting ConsoleTaps. Any screen's
// buttons can be such places.
class BtnDebugConsoleHnd : public Component {
 public:
  static Ref<BtnDebugConsoleHnd> Instance();
  void onShowLog();  // a plain switch
  void onShowLog_1() { tap('1'); }
  void onShowLog_2() { tap('2'); }
  void onShowLog_3() { tap('3'); }
  void onShowLog_4() { tap('4'); }
  METHODS(onShowLog, onShowLog_1, onShowLog_2, onShowLog_3, onShowLog_4)

 private:
  void tap(char area);
  size_t m_iStu = 0;  // the right taps so far
};
