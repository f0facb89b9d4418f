#include "games/slots/fernwick_plus/bg_change_mgr.h"

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/fernwick_plus/fade.h"

REGISTER_COMPONENT(FRWP_BgChangeMgr)

using fernwick_plus::fade;

constexpr float kReelFade = 0.5f;
constexpr int32_t kShakeChannel = 1;

void FRWP_BgChangeMgr::PlayBgChange(BgIndex look, bool bRightNow) {
  if (bRightNow) {
    m_change.stop();
    for (const Ref<Panel>& effect : m_vecAnimToSunSetEffect) fade(effect, 0, 0);
    tween::killOn(m_imgReelBg2);
    m_imgReelBg2->color.a = look == SUNSET ? 1 : 0;
    m_iNowBGIndex = look;
    m_animatorBG->play(look == SUNSET ? "Evening_Loop" : "Morning_Loop");
  } else if (!GetNowIsChanging() && look != m_iNowBGIndex) {
    m_change = start(look == SUNSET ? toSunset() : toDaylight());
  }
}

Routine FRWP_BgChangeMgr::toSunset() {
  constexpr double kUntilSky = 0.5, kFlare = 0.7;
  tween::fade(m_imgReelBg2, 1, kReelFade).ease(Ease::InCubic);
  m_aniShake->play("Shake");
  SndMgr->playOn(kShakeChannel, "ToSunSetShake");
  for (const Ref<Panel>& effect : m_vecAnimToSunSetEffect) fade(effect, 1, 0.2f);
  co_await seconds(kUntilSky);
  m_animatorBG->play("Morning_Transition");
  co_await seconds(kFlare);
  SndMgr->StopSoundByOrder(kShakeChannel);
  for (const Ref<Panel>& effect : m_vecAnimToSunSetEffect) fade(effect, 0, 1);
  co_await seconds(m_animatorBG->lengthOf("Morning_Transition") - kFlare);
  complete(SUNSET);
}

Routine FRWP_BgChangeMgr::toDaylight() {
  tween::fade(m_imgReelBg2, 0, kReelFade).ease(Ease::InCubic);
  m_animatorBG->play("Evening_Transition");
  co_await seconds(m_animatorBG->lengthOf("Evening_Transition"));
  complete(DAYLIGHT);
}

void FRWP_BgChangeMgr::complete(BgIndex look) {
  m_iNowBGIndex = look;
  m_animatorBG->play(look == SUNSET ? "Evening_Loop" : "Morning_Loop");
  SndMgr->PlayBGM(music());
}
