#include "games/table/baccarat/message_ctrl.h"

#include "app/text/localization_system.h"
#include "games/table/baccarat/rules/coup.h"

REGISTER_COMPONENT(Baccarat_MessageCtrl)

using namespace baccarat;

void Baccarat_MessageCtrl::putBanner(std::string words, float scale, float y) {
  tween::killOn(m_MessageHintRootGobj);
  m_MessageHintRootGobj->object().setScale({scale, scale, 1});
  m_MessageHintRootGobj->object().setPos({0, y, 0});
  m_MessageText->text = std::move(words);
}

void Baccarat_MessageCtrl::ShowMessageHint(std::string strMessage, bool bChange) {
  m_isStanding = false;
  putBanner(std::move(strMessage), bChange ? 0.6f : 1, bChange ? -60 : 0);
  m_MessageHintRootGobj->alpha = 0;
  Sequence()
      .then(tween::fade(m_MessageHintRootGobj, 1, 0.25f))
      .wait(1.3f)
      .then(tween::fade(m_MessageHintRootGobj, 0, 0.45f));
}

void Baccarat_MessageCtrl::PlaceBetMsgCtrl(bool blShow) {
  if (std::exchange(m_isStanding, blShow) == blShow) return;
  // Between the dealer and the fields.
  putBanner(LocalizationSystem::GetLocalizedValue("id_round_place_bets"), 0.6f, -122);
  tween::fade(m_MessageHintRootGobj, blShow ? 1 : 0, 1);
}

void Baccarat_MessageCtrl::showWin(int64_t totalBet, int64_t totalWin) {
  const WinLevel level = winLevelOf(totalBet, totalWin);
  if (level == WinLevel::None) return;
  if (level == WinLevel::Small) {
    audio->speak(Audio::YouWin);
    return ShowMessageHint(text::format(LocalizationSystem::GetLocalizedValue("id_round_you_win"), {totalWin}));
  }
  const auto tier = size_t(level);
  if (level >= WinLevel::Big) audio->play(Audio::WinSoundIndex(tier - 1));
  audio->speak(Audio::VoiceSoundIndex(Audio::YouWin + tier));
  if (level >= WinLevel::Mega) audio->play(Audio::SprayGold, Audio::MoreEffects);
  winDisplay->ShowMoneyRoll(tier, totalWin, {.coins = level >= WinLevel::Mega, .flowers = level == WinLevel::Super});
}

void Baccarat_MessageCtrl::stopShowers() {
  audio->stopSoundLocal(Audio::MoreEffects);
  winDisplay->m_WinCoin->setActive(false);
  winDisplay->m_PaperFlowerGobj->setActive(false);
}
