#include <charconv>

#include "app/version.h"
#include "games/table/zephlo/join.h"

// For testers: asks the server for a throw and a lucky area. A release does not show it.
class Zephlo_CheatPanel : public Component {
 public:
  Ref<Zephlo_Join> join;
  Ref<Object> CheatKeyEntry, CheatKeyPanel;
  Ref<TextField> num, pos;

  void onCheatClick() { CheatKeyPanel->setActive(!CheatKeyPanel->activeSelf()); }
  void onSendCheatKey() { join->Send_CheatKey(valueOf(num->text, 0), valueOf(pos->text, -1)); }
  void onResetCheatNum() { num->text = "000"; }
  void onResetCheatPos() { pos->text = "-1"; }
  FIELDS(join, CheatKeyEntry, CheatKeyPanel, num, pos)
  METHODS(onCheatClick, onSendCheatKey, onResetCheatNum, onResetCheatPos)

 protected:
  void onCreate() override { CheatKeyEntry->setActive(!plexaslib::VersionEx::IS_RELEASE_VERSION); }

 private:
  static int16_t valueOf(const std::string& typed, int16_t otherwise) {
    std::from_chars(typed.data(), typed.data() + typed.size(), otherwise);
    return otherwise;
  }
};

REGISTER_COMPONENT(Zephlo_CheatPanel)
