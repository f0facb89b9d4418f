#include "games/slots/common/fa/win_mgr.h"

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/fa/lamp_mgr.h"
#include "games/slots/common/fa/wheel_mgr.h"

REGISTER_COMPONENT(FaWinMgr)

Routine FaWinMgr::ShowPanel(int tier, int32_t win) {
  m_iChannel = SndMgr->Play(m_vecSound.at(size_t(tier)));
  if (const Take& take = m_vecTake.at(size_t(tier)); !take.clip.empty()) {
    SndMgr->DelayPlay(take.clip, take.after, false, 0, true, m_iChannel);
    invoke({SndMgr.get(), &GameSoundMgr::StopMusic}, take.after);
  }
  WheelMgr->ShowMaskAll();
  return Show(tier, win);
}

Routine FaWinMgr::ShowAllSameWin(uint8_t winSymbol, int32_t win) {
  m_iVoiceChnl = SndMgr->Play({"VOICE_ALLSAME_WIN", winSymbol});
  LampMgr->Clear(FaLampMgr::Hide);
  for (const Ref<Image>& image : m_imgAllSameWord) image->picture = WheelMgr->picture(winSymbol);
  return ShowPanel(int(m_vecFrom.size()), win);
}

void FaWinMgr::Clear() {
  cancelInvokes();
  SndMgr->StopDelayPlay();
  for (int32_t* channel : {&m_iVoiceChnl, &m_iChannel})
    if (*channel != -1) SndMgr->StopSoundByOrder(std::exchange(*channel, -1));
  WinBanners::Clear();
}
