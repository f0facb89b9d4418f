#pragma once

#include "framework/game/ui/number_animation.h"
#include "games/arcade/common/climb/board/audio_manager.h"
#include "games/arcade/common/climb/rules/single_protocol.h"
#include "games/arcade/vantero/bet_panels.h"

// What lies over the race: the go call, credit and win, the monkey king's gifts, and the result.
class VTPLUS_MonkeyUICtrl : public Component {
 public:
  using Pictures = std::vector<Ref<Picture>>;
  struct Special {
    Ref<ScaleTween> opening;  // on the panel
    std::vector<Ref<Image>> numbers;
    Pictures pictures;
    int32_t lowest = 1;                        // the number on the first picture
    float slowWait = 0.15f, lastWait = 0.25f;  // for a picture as the spin runs out
    FIELDS(opening, numbers, pictures, lowest, slowWait, lastWait)
  };

  Ref<VTPLUS_BetPanelAllHnd> m_BetPanelAllHnd;
  Ref<climb::AudioManager> m_AudioManager;
  Ref<Object> m_goFollowCamera, m_imgGo, m_goResult, m_goSpecialWin;
  Ref<Label> m_txtOdds;
  std::vector<Ref<Image>> m_vecResultImg;
  Pictures m_vecResultSpr;
  Special m_FreeMonkey, m_Jackpot;
  Vec3 m_FirstPos{0, -140}, m_SecondPos{0, -200};
  Ref<PX_UNumberAnimation> m_uNumberAnimWins, m_uNumberAnimCoins;

  void EnterMain(bool isSpeedMode);
  void showSpecialWin(const climb::Draw&);
  void EndMain(const climb::Draw&, const climb::SettleAck&);
  Routine ResultAnim();
  void ExitMain();
  FIELDS(m_BetPanelAllHnd, m_AudioManager, m_goFollowCamera, m_imgGo, m_goResult, m_goSpecialWin, m_txtOdds,
         sized(m_vecResultImg, 2), sized(m_vecResultSpr, climb::kMonkeys), m_FreeMonkey, m_Jackpot, m_FirstPos,
         m_SecondPos, m_uNumberAnimWins, m_uNumberAnimCoins)

 protected:
  void onUpdate() override;

 private:
  Routine callGo();
  void open(const Special&, const climb::Numbers& results);
  Routine _SpecialWinNumberScroll(const Special&, size_t i, int32_t result);

  bool m_isSpeedMode = false;
};
