#pragma once

#include <cstdint>
#include <string>

namespace plexaslib {

// What the installation sets for its players: the currency's sign, the kind of money that the top frame shows, and the
// folders of the help and history pages. From assets/app/setting.xml; without it the defaults hold.
class GameSetting {
 public:
  static int32_t GetDefaultMoneyMode() { return it().m_defaultMoneyMode; }  // 1 or 2
  static void SwitchDefaultMoneyMode();                                     // each login starts with the other one
  static std::string GetCurrentSymbol() { return it().m_CurrencySymbol; }
  static std::string GetPXLogName() { return it().m_PXLogName; }
  static std::string GetPXHelpName() { return it().m_PXHelpName; }
  static void OnConfigLoaded() { it(); }  // reads the file now, and not at the first use

 private:
  GameSetting();
  static GameSetting& it();
  std::string m_CurrencySymbol = "$", m_PXLogName = "PXLog", m_PXHelpName = "PXHelp";
  int32_t m_defaultMoneyMode = 1;
};

}  // namespace plexaslib
