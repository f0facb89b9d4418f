#include "games/slots/yarnock2/turn_free_ui.h"

#include "engine/motion/animator.h"
#include "games/slots/yarnock2/rules/records.h"

namespace YK2 {

REGISTER_COMPONENT(YK2_TurnFreeUI)
REGISTER_COMPONENT(YK2_FreeBGM)

constexpr int32_t kFlyChannel = 2, kVoiceChannel = 3;
constexpr Color kMaskClear{0, 0, 0, 0}, kMaskShade{0, 0, 0, 0.75f};

void YK2_TurnFreeUI::reset() {
  stopAll();
  InitPronouncement();
  showLayout(false);
  showMask(kMaskClear);
  m_goMask->setEnabled(false);
}

void YK2_TurnFreeUI::showMask(Color color) {
  tween::killOn(m_goMask);
  tween::killOn(m_goMask->object());
  m_goMask->object().setScale({1, 1, 1});
  m_goMask->color = color;
  m_goMask->setEnabled(true);
}

void YK2_TurnFreeUI::InitPronouncement() {
  cancelInvoke({this, &YK2_TurnFreeUI::InitPronouncement});
  m_goFreeUI->setActive(false);
}

void YK2_TurnFreeUI::PlayInterlude(int32_t hit) {
  showMask(kMaskClear);
  tween::color(m_goMask, kMaskShade, 0.5f);
  m_vecPrWord.at(0)->setActive(hit == YK2_Protocol::MysteryHit);
  m_vecPrWord.at(1)->setActive(hit == YK2_Protocol::ScatterHit);
  m_goFreeUI->setActive(true);
  m_goFreeUI->get<Animator>()->play("TurnToFreeIn");
  m_sklHero->play(0, "Enter", true);
  m_sounds = start(interludeSounds());
}

Routine YK2_TurnFreeUI::interludeSounds() {
  co_await seconds(0.1);
  SndMgr->playOn(kFlyChannel, "SE_MONKEY_FLYOUT");
  SndMgr->playOn(kVoiceChannel, "VOICE_ZANQUI");
  co_await seconds(5.8);
  SndMgr->playOn(kVoiceChannel, "SE_BOARD_IN");
  co_await seconds(3.5);
  SndMgr->playOn(kPromptChannel, "SE_TURN");
}

void YK2_TurnFreeUI::ClosePronouncement() {
  m_sounds.stop();
  for (const int32_t channel : {kFlyChannel, kVoiceChannel, kPromptChannel}) SndMgr->StopSoundByOrder(channel);
  SndMgr->Play("SE_BOARD_OUT");
  m_goFreeUI->get<Animator>()->play("TurnToFree_Out");
  liftMask();
  invoke({this, &YK2_TurnFreeUI::InitPronouncement}, 3);
}

void YK2_TurnFreeUI::liftMask() {
  tween::scale(m_goMask->object(), {1, 0, 1}, 1).onDone({this, [this] { m_goMask->setEnabled(false); }});
}

void YK2_TurnFreeUI::ChangeUI(bool isFree) { start(change(isFree)); }

Routine YK2_TurnFreeUI::change(bool isFree) {
  showMask(m_goMask->enabled() ? m_goMask->color : kMaskClear);
  tween::color(m_goMask, isFree ? Color{0, 0, 0, 1} : Color{}, 0.5f);
  co_await seconds(0.5);
  showLayout(isFree);
  tween::killOn(m_goMask);
  tween::color(m_goMask, isFree ? kMaskShade : Color{1, 1, 1, 0}, isFree ? 1 : 1.5f);
  co_await seconds(1.5);
  if (!isFree) m_goMask->setEnabled(false);
}

void YK2_TurnFreeUI::showLayout(bool isFree) {
  m_goMainGame->setActive(!isFree);
  for (const Ref<Object>& part : m_goFreeGame) part->setActive(isFree);
  m_goWheel->setParent(isFree ? m_goWheelParrent : m_goWheelOri, Keep::Local);
  m_goWheel->setScale(isFree ? Vec3{0.8f, 0.76f, 1} : Vec3{1.09f, 1, 1});
  m_goWheel->setPos({0, isFree ? -50.0f : 10.0f});
}

void YK2_FreeBGM::PlayFreeBGM() {
  m_bMute = SndMgr->GetMusicMute();
  SwitchBattle(false);
  for (const Ref<SoundSource>& track : m_audioFree) {
    track->volume = 0.5f;
    track->play();
  }
}

void YK2_FreeBGM::SwitchBattle(bool bisBattle) {
  m_audioFree[0]->mute = m_bMute || bisBattle;
  m_audioFree[1]->mute = m_bMute || !bisBattle;
}

void YK2_FreeBGM::EndFreeBGM() { m_audioFree[0]->mute = m_audioFree[1]->mute = true; }

}  // namespace YK2
