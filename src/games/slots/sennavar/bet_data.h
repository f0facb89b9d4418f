#pragma once

#include <map>

#include "engine/motion/animator.h"
#include "games/slots/sennavar/game_manager.h"
#include "platform_slots/core/slot_audio_manager.h"

namespace QEB_GAME_EX {

// Bubbles belong to the line bet at which they came: it puts them aside and brings them back as the bet changes.
class G121_DataManager : public Component {
 public:
  void SaveBetData();
  void ShowBetData();

  bool m_bIsNeedSaveBubble = false;  // the bubbles on the screen have changed

 protected:
  void onCreate() override;

 private:
  void OnStartGame(const StartGameExArgs&);
  void OnChangeBet();

  int64_t m_lCurrentLineBet = 0;
  std::map<int64_t, std::vector<G121_BubbleData>> m_DataDict;
  Subscriptions m_heard;
};

// An anemone over each reel opens from some line bet on, and its reel then spins through a richer strip.
class G121_AnemoneUICtrl : public Component {
 public:
  void Init(std::vector<int64_t> gates, ReelGrid strips, ReelGrid anemoneStrips);
  void ChangeBet(int64_t lineBet);

  float m_TipExistTime = 2;
  Ref<Panel> m_GetTipCanvasGroup;                             // may be none
  std::vector<Ref<Animator>> m_UIAnimeAry, m_AroundLayerAry;  // anemones, "in" and "out"; the glow round a reel, "in"
  FIELDS(m_TipExistTime, m_GetTipCanvasGroup, m_UIAnimeAry, m_AroundLayerAry)

 private:
  void turn(size_t reel, bool open);
  void CheckTipShow();

  std::vector<int64_t> m_dBetGateAry;
  std::vector<bool> m_AnemoneOpened;
  ReelGrid m_OriginWheelData, m_AnemoneWheelData;
};

}  // namespace QEB_GAME_EX
