#include "games/slots/bexalt/bouns_manager.h"

#include <algorithm>

#include "app/text/localization_system.h"
#include "framework/game/core/ratio_ctrl.h"
#include "games/slots/bexalt/main_game.h"

REGISTER_COMPONENT(Bexalt_BounsManager)

using namespace Bexalt_Define;

void Bexalt_BounsManager::ResetBouns() {
  m_Temple->setActive(false);
  m_mainGameRoot->setActive(true);
}

Bexalt_Bouns_GameControl& Bexalt_BounsManager::floor() const {
  return *m_bounsLvControl[std::min(size_t(std::max(m_level, 0)), m_bounsLvControl.size() - 1)];
}

void Bexalt_BounsManager::sound(const char* name, int32_t index) { m_GameManager->SndMgr->Play({name, index}); }

void Bexalt_BounsManager::LoadBounsLevel(int32_t level, const std::vector<int32_t>& pieces) {
  m_level = level;
  m_Temple->setActive(true);
  m_mainGameRoot->setActive(false);
  m_Reward->object().setActive(false);
  m_WinLabel->color.a = 0;
  for (const Ref<Bexalt_Bouns_GameControl>& each : m_bounsLvControl) each->hide();
  floor().LevelBegin(isPassed() ? std::vector<int32_t>{} : pieces);
}

void Bexalt_BounsManager::PlayBGM() {
  m_GameManager->SndMgr->PlayBGM({"BGM_TEMPLE", std::min<int32_t>(m_level, int32_t(m_bounsLvControl.size()) - 1)});
}

Routine Bexalt_BounsManager::play() {
  while (!isPassed()) {
    co_await pick();
    if (m_GameManager->temple.m_iNextGameState != BX_GAME_STATE_SUN_TEMPLE) co_return;
    const int32_t level = m_GameManager->temple.m_iSunTempleLevel;
    if (level == m_level) continue;
    if (level >= int32_t(m_bounsLvControl.size())) {  // the last floor has no gate
      m_level = level;
      break;
    }
    sound("GATE");
    co_await floor().OpenGate();
    LoadBounsLevel(level, {});
    PlayBGM();
  }
  co_await lastReward();
}

void Bexalt_BounsManager::OnSymbolClick(int32_t piece) {
  if (m_iIndexOfSelect < 0 && floor().isClosed(piece)) m_iIndexOfSelect = piece;
}

Routine Bexalt_BounsManager::request(int32_t piece) {
  m_GameManager->ask(Bexalt_Protocol::BX_U2G_SUN_TEMPLE_REQ, Bexalt_Protocol::BX_U2G_SUN_TEMPLE_REQ, piece);
  co_await m_GameManager->answer();
  m_GameManager->ask(Bexalt_Protocol::BX_U2G_SUN_TEMPLE_SETTLE_REQ, Bexalt_Protocol::BX_U2G_SUN_TEMPLE_SETTLE_REQ);
}

Routine Bexalt_BounsManager::pick() {
  m_iIndexOfSelect = -1;
  floor().UnLockAllBtn();
  co_await until({this, [this] { return m_iIndexOfSelect >= 0; }});
  const int32_t piece = m_iIndexOfSelect;
  floor().LockAllBtn();
  sound("PICK", m_level);
  co_await request(piece);

  const pX16_SunTemple found = m_GameManager->temple;
  const bool isOver = found.m_iNextGameState != BX_GAME_STATE_SUN_TEMPLE;
  sound(found.m_iSymbol == SYMBOL_SUNTEMPLE_1_SUN ? "KEY" : isOver ? "EXIT" : "STAR");
  co_await floor().ShowEffect(piece, found.m_iSymbol);
  const std::string words = found.m_iThisWin > 0 ? text::number(inCents(found.m_iThisWin))
                            : isOver             ? LocalizationSystem::GetLocalizedValue("id_word_game_over")
                                                 : "";
  const Vec3 over{0, 140, 0};
  co_await ShowTotalWin(floor().placeOf(piece) + over, words, found.m_iThisWin > 0);
  co_await m_GameManager->answer();  // to the settlement
  m_GameManager->_updUsrMoney();
}

Routine Bexalt_BounsManager::lastReward() {
  co_await request(0);
  constexpr float kToMountain = 2.8f;
  sound("GREAT_SUN");
  m_GameManager->SndMgr->DelayPlay("GOLD_MOUNTAIN", kToMountain);
  m_Reward->object().setActive(true);
  m_Reward->play("Gold");
  co_await seconds(m_Reward->lengthOf("Gold"));
  co_await ShowTotalWin({0, -40, 0}, text::number(inCents(m_GameManager->temple.m_iThisWin)), true);
  co_await m_GameManager->answer();
  m_GameManager->_updUsrMoney();
}

Routine Bexalt_BounsManager::ShowTotalWin(Vec3 from, std::string words, bool flies) {
  constexpr float kRise = 0.3f, kStand = 0.8f, kFly = 0.45f;
  Object& label = m_WinLabel->object();
  m_WinLabel->text = std::move(words);
  label.setPos(from);
  label.setScale({0.3f, 0.3f, 1});
  tween::scale(&label, {1, 1, 1}, kRise).ease(Ease::OutBack);
  tween::fade(m_WinLabel, 1, kRise);
  co_await seconds(kRise + kStand);
  if (!flies) co_return;
  sound("NUMBER_FLIES");
  tween::move(&label, {0, m_fTotalY, 0}, kFly).ease(Ease::InQuad);
  tween::scale(&label, {0.5f, 0.5f, 1}, kFly);
  co_await seconds(kFly);
  m_WinLabel->color.a = 0;
  sound("NUMBER_ADDED");
  m_GameManager->Bars->bottom().SetWinMoneyNow(m_GameManager->temple.m_iTotalWin);
}
