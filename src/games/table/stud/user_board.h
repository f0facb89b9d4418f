#pragma once

#include "games/table/stud/chip_set.h"

namespace stud {

// A seat's player: face, name and money; for a moment what he has just done; and the time that he has left to act. The
// player's own board moves to a place below the table while he is between two hands.
class UserBoardCtl : public Component {
 public:
  void ShowSeatInMode(bool beSeatInMode);
  Routine SwitchSeatInMode();  // to the other place
  Routine RollUpBrinInMoney(int32_t from, int32_t to);
  void LockDefaultMoneyText(bool be) { m_beLockDefaultMoneyText = be; }
  FIELDS(app, sounds, m_index, m_container, m_light, m_face, m_faces, m_nobody, m_title, m_value, m_time, m_swapParent,
         userBoardStateCountdownTime, bringInCountdownTime)

 protected:
  void onCreate() override;
  void onUpdate() override;

 private:
  void paint(int seat);
  void paintMoney(const std::string& name, int seat);
  void say(std::string title, std::string value, Color);
  std::string ownName() const;

  Ref<GameApp> app;
  Ref<GameSoundMgr> sounds;
  int m_index = -1;  // its place
  Ref<Object> m_container, m_light;
  Ref<Image> m_face, m_time;
  std::vector<Ref<Picture>> m_faces;
  Ref<Picture> m_nobody;  // until the table says who the player is
  Ref<Label> m_title, m_value;
  Ref<Object> m_swapParent, m_originPrent;
  Vec3 m_home, m_titleAt;
  float userBoardStateCountdownTime = 2, bringInCountdownTime = 0.8f, m_stateBackCountdown = 0;
  int m_preAction = -1;
  bool m_beSeatInMode = false, m_beLockDefaultMoneyText = false;
  CountedLabel m_count;
};

}  // namespace stud
