#pragma once

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/seat/slot_seat.h"
#include "games/slots/kestrane/rules/game_data.h"

namespace Kestrane {

class Ksn_ListenFrame;
class Ksn_MsgMgr;
class Ksn_ScatterAnimation;
class Ksn_ShowResult;
class Ksn_WheelMgr;

// The scene's hub: its parts, what the server has said, and what the main game and the free game do alike.
class Ksn_GameManager : public Component {
 public:
  enum Channel : int32_t { kWinChannel = 1, kPanelChannel = 2, kReelChannel = 3, kShowChannel = 4, kCoinChannel = 6 };

  Ref<GameLink> Link;
  Ref<SlotBars> Bars;
  Ref<PX_U_GameDownBar> m_SlotBar;
  Ref<GameSoundMgr> m_AudioMgr;
  Ref<Ksn_WheelMgr> m_WheelMgr;
  Ref<Ksn_ShowResult> m_ShowResult;
  Ref<Ksn_ScatterAnimation> m_scatterAnim;
  Ref<Ksn_ListenFrame> m_ListenMgr;
  Ref<Ksn_MsgMgr> m_MsgMgr;
  std::vector<Ref<Picture>> m_arrSymbol;
  Ksn_GameData data;
  SlotSeat seat{*this};

  // Sends the request, again and again if need be, and ends when its answer is in `data`.
  template <class... A>
  Wait ask(Command type, const A&... content) {
    m_isAnswered = false;
    Link->request(type, Link->count.now, content...);
    return until({this, [this] { return m_isAnswered; }});
  }
  void answered() { m_isAnswered = true; }

  Ref<Picture> ChangeSprite(int32_t symbol) const;  // none for a number that is no symbol
  void showButtons(SlotBars::Status status) const { seat.showButtons(status); }
  void showCredit() { seat.countWins(); }
  bool isHurried() const;  // fast mode, or the player has stopped this spin

  // The sound of a small win, or for a large one that of the win before; gives its length. The music is back after it.
  float playWinSound();
  void CheckCoroutineSoundStop() { cancelInvoke({this, &Ksn_GameManager::restoreMusic}), m_fMusicHeldUntil = 0; }
  bool isMusicHeld() const { return Clock::now() < m_fMusicHeldUntil; }
  static constexpr int32_t kBigWin = 10;  // times the bet
  Routine ShowWin();                      // the shared show, for a win from there on

  FIELDS(Link, Bars, m_SlotBar, m_AudioMgr, m_WheelMgr, m_ShowResult, m_scatterAnim, m_ListenMgr, m_MsgMgr,
         sized(m_arrSymbol, Scatter + 1))

 private:
  void restoreMusic() { m_AudioMgr->SetMusicVolume(1); }
  bool m_isAnswered = false;
  const char* Clip = nullptr;
  double m_fMusicHeldUntil = 0;
};

}  // namespace Kestrane
