#pragma once

#include <string>
#include <string_view>

namespace plexaslib {

// What the player chose for the ears. Volumes go from 0 to 1.
struct OptionItem {
  float m_fMusicVolume = 0.5f, m_fSoundVolume = 0.5f;
  bool m_bMusicMute = false, m_bSoundMute = false;
  bool abc = false;  // kept in the file for clients that read it
};

// The player's options, kept in the file option.cfg. Change them in place, then save.
//
//   OptionSetting::GetOptionItem().m_bMusicMute = true;
//   OptionSetting::SaveOption();
class OptionSetting {
 public:
  static OptionItem& GetOptionItem();
  static void SaveOption();  // what can't be written is lost, with a line in the log

  // The file's form: one object in the binary object format [MS-NRBF].
  static std::string write(const OptionItem&);
  static OptionItem read(std::string_view bytes);  // throws on everything else
};

}  // namespace plexaslib
