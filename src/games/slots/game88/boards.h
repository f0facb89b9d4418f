#pragma once

#include "games/slots/common/boards/board_free_game.h"

namespace QEB_GAME_EX {

class G88_AnimeEvent : public BoardAnimeEvent {
 public:
  void OnFreeGameBoardLoopSound() override { audio::once("Free_BoardAppear"); }
};

class G88_ScaledObj : public Component {  // pulses
 public:
  void ScaledObj();
  void IniScaledObj();

  Vec3 m_vec3IniScale{1, 1, 1}, m_vec3ZeroScale, m_vec3ScaledSize{1.2f, 1.2f, 1.2f};
  FIELDS(m_vec3IniScale, m_vec3ZeroScale, m_vec3ScaledSize)
};

// The parts of a board pop up one after the other. Each may be none.
class G88_FreeGameBroadCtrl : public Component {
 public:
  void FreeBroadShow(bool isRetrigger);
  void InitFreeBroadObj();

  Ref<Object> m_goBg, m_goTitle, m_goSecondTitle, m_goReTriggerTitle, m_goWinAmountTitle, m_goRoratedLightEffect,
      m_goIntroTitle;
  Ref<G88_ScaledObj> m_soYouWinOrRetriggerTimesObjScaled;
  FIELDS(m_goBg, m_goTitle, m_goSecondTitle, m_goReTriggerTitle, m_goWinAmountTitle, m_goRoratedLightEffect,
         m_goIntroTitle, m_soYouWinOrRetriggerTimesObjScaled)
};

}  // namespace QEB_GAME_EX
