#pragma once

#include "games/fish/common/stage/camera_manager.h"
#include "games/fish/common/stage/coordinates.h"
#include "games/fish/common/stage/pool.h"
#include "games/fish/common/ui/player_info.h"

namespace Brindor4 {

using namespace fish;

// On the field: upright for every seat, whichever way its fish swims.
class StaysUpright : public Component {
 public:
  FIELDS(m_Camera)

 protected:
  void onLate() override { object().setWorldTurn(turnBy({0, 0, m_Camera->upright()})); }

 private:
  Ref<BD2Plus_CameraManager> m_Camera;
};

// Flies to a seat, and moves on there when something newer takes its place.
class SeatTitle : public Component {
 public:
  void MoveUp(float by);

 protected:
  Tween fly(Vec2 place, float delay = 0);
  void stay();  // where it is, until it flies again
  void onLate() override;

 private:
  Vec2 m_from, m_place;
  float m_share = 0, m_up = 0, m_goal = 0;  // of its way; how far it has moved on, and will
  Tween m_flight, m_rise;
  bool m_isSeated = false;
};

// What a tuk-tuk is worth: the board goes with it, and then to the seat that has caught it, where it opens and counts
// what the party brings.
class TukTukOddsBoard : public SeatTitle {
 public:
  void Follow(Object& fish);
  void SetOdds(int32_t odds);
  void SetLevel(int32_t level, bool atOnce);
  void SetWin(int32_t win);
  Tween MoveToSeat(Vec2 place);
  bool isFollowing() const { return bool(m_fish); }
  void Open();
  void AddOdds(int32_t added, int32_t odds);
  void AddWin(int32_t win);
  void ScaleOut();  // and it is gone
  FIELDS(m_anim, m_tfScaleCntr, m_txtOdds, m_txtWin, m_txtAddOdds, m_Looks, m_Coordinates)

 protected:
  void onLate() override;

 private:
  void jump(float size, float duration);

  Ref<Image> m_anim;
  Ref<Object> m_tfScaleCntr;
  Ref<Label> m_txtOdds, m_txtWin;
  std::vector<Ref<Label>> m_txtAddOdds;  // take turns
  std::vector<Color> m_Looks;            // by level
  Ref<BD2Plus_Coordinates> m_Coordinates;
  Ref<Object> m_fish;
  Tween m_rolling;
  int32_t m_level = 0, m_win = 0;
  size_t m_added = 0;
};

// The god's greeting: it pops up with the odds, flies to the seat, and opens there to show the win.
class UIQuaxelAward : public SeatTitle {
 public:
  void SwitchAwardLv(int32_t level);  // beyond its looks: the last one
  void Appear(int32_t odds);
  Tween MoveToSeat(UIPlayerInfo&);  // among its banners
  void ShowWin(int32_t win);
  void ToEnd();  // and it is gone
  FIELDS(m_Figure, m_Gods, _txtOdds, _txtWin)

 private:
  Ref<Image> m_Figure;
  std::vector<Ref<Picture>> m_Gods;  // by level
  Ref<Label> _txtOdds, _txtWin;
  Ref<UIPlayerInfo> m_seat;
};

}  // namespace Brindor4
