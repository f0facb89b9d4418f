#pragma once

#include "games/table/common/roulette_table/ball_paths.h"
#include "games/table/common/roulette_table/bet_btn_mgr.h"
#include "games/table/common/roulette_table/result_view_hnd.h"

// The wheel. It slides in over the table with the player's numbers lit, the ball circles, comes down along a recorded
// path into the drawn pocket, and the number is shown.
class RL_RouletteCtrl : public Component {
 public:
  static constexpr float DEF_WAIT_TO_SHOW_RESULT_TIME = 1, DEF_SHOW_RESULT_TO_END_TIME = 0.5f;

  Ref<Object> m_goRouletteCntr;
  Ref<Object> m_tfBallCntr;  // turns with the pockets, and against them by the drawn number's angle
  Ref<Image> m_sptBall;
  Ref<Panel> m_panelBk, TopBarCntrPanel;
  std::vector<Ref<Object>> m_vecCntrBetLight;  // by number
  Ref<RL_ResultViewHnd> ResultViewHnd;
  Ref<RL_BetBtnMgr> BetBtnMgr;
  Ref<RL_SoundMgr> SndMgr;
  float DEF_ROULETTE_SHOW_TIME = 0.6f, DEF_ROULETTE_OUT_TIME = 0.6f;

  void showIn();  // nothing while it is there
  Routine Stop(roulette_table::Draw);
  void showOut();
  void clear();
  FIELDS(m_goRouletteCntr, m_tfBallCntr, m_sptBall, m_panelBk, TopBarCntrPanel, sized(m_vecCntrBetLight, 37),
         ResultViewHnd, BetBtnMgr, SndMgr, DEF_ROULETTE_SHOW_TIME, DEF_ROULETTE_OUT_TIME)

 protected:
  void onStart() override;
  void onFixed() override;

 private:
  void showBetLight();
  void Spin();
  void put(const RL_BallPathData&);
  Routine drop(const RL_XmlData::Path*);
  void _onOutBk();

  RL_XmlData m_paths;
  Vec3 m_v3OutPos;
  bool m_isCircling = false;
  size_t m_iCount = 0;  // the next point of the circle
};
