#include "games/slots/crelix/feature_game.h"

#include "games/slots/crelix/feature_mgr.h"
#include "games/slots/crelix/jp_wheel_mgr.h"
#include "games/slots/crelix/main_game.h"

REGISTER_COMPONENT(Crelix777_FeatureGame)

Ref<Crelix777_FeatureMgr> Crelix777_FeatureGame::nextSlot() const {
  const size_t type = size_t(MainGame->play.m_iState - Crelix777_Protocol::ENUM_GAME_STATE_FEATURE_FIRE);
  return type < MainGame->FeatureMgr.size() ? MainGame->FeatureMgr[type] : nullptr;
}

Wait Crelix777_FeatureGame::hear(const std::string& clip, int index, float more) const {
  MainGame->SndMgr->Play({clip, index});
  return seconds(MainGame->SndMgr->lengthOf({clip, index}) + more);
}

Routine Crelix777_FeatureGame::play() {
  while (const Ref<Crelix777_FeatureMgr> small = nextSlot()) co_await playSlot(small);
  if (MainGame->play.m_iState == Crelix777_Protocol::ENUM_GAME_STATE_CRELIXJP) {
    co_await playWheel();
  } else {
    MainGame->SndMgr->StopMusic();
    co_await hear("SE_F_END");
  }
}

Routine Crelix777_FeatureGame::playSlot(Ref<Crelix777_FeatureMgr> small) {
  using enum Crelix777_Protocol::Command;
  Crelix777_MainGame& game = *MainGame;
  game.SndMgr->Play("SE_F_SCALE_UP");
  co_await small->enter();
  small->logoAni();
  co_await hear("SE_F_LOGO", small->m_iFeatureType);

  small->spin();
  game.ask(FEATURE_SPIN, FEATURE_SPIN, game.counter(), small->m_iFeatureType);
  co_await seconds(1);
  co_await game.answer();
  co_await small->result(m_vecFeatureReelMatrix);
  co_await small->showWin(m_FeatureData, game.play.m_iTotalBet);
  if (m_FeatureData.m_iWinExtraOdds >= 2)
    co_await small->winExtraOdds(m_FeatureData.m_iWinScore);
  else
    co_await seconds(1);

  game.play.m_iTotalWin += m_FeatureData.m_iWinScore;
  game.Bars->bottom().AddWinMoneyNow(m_FeatureData.m_iWinScore);
  game.Bars->count(m_FeatureData.m_iWinScore, Purse::Rolling);
  game.ask(FEATURE_SETTLE, FEATURE_SETTLE, game.counter(), small->m_iFeatureType);
  co_await game.answer();
  co_await seconds(0.5);

  if (game.play.m_iState == Crelix777_Protocol::ENUM_GAME_STATE_CRELIXJP) {
    small->showWheelSymbol(true);
    game.SndMgr->StopMusic();
    co_await hear("SE_F_GET_JP", 0, 0.5f);
    game.SndMgr->PlayBGM("BGM_JP");
  }
  game.SndMgr->Play("SE_F_SCALE_UP");
  co_await small->leave();
}

void Crelix777_FeatureGame::takeFeatureSpin(const Crelix777_FeatureData& data) {
  m_vecFeatureReelMatrix = nextSlot()->faceOf(data);
  m_FeatureData = data;
  MainGame->answered();
}

Routine Crelix777_FeatureGame::playWheel() {
  using enum Crelix777_Protocol::Command;
  Crelix777_MainGame& game = *MainGame;
  JPWheelMgr->setPrize(game.joinData().m_OwnJPOddsInfo, game.play.m_iTotalBet, game.ownJPPersent() != 0);
  if (game.SndMgr->isBGMPlaying()) game.SndMgr->PlayBGM("BGM_JP");
  co_await JPWheelMgr->enter();
  co_await game.Bars->clicked(SlotBars::WAIT_TO_START, &SlotBars::startClicked);
  game.SndMgr->Play("SE_JP_START_BTN");
  game.Bars->SetBtnState(SlotBars::SPIN_UNENABLE);
  m_OwnJPData.reset();
  game.ask(CRELIXJP_SPIN, CRELIXJP_SPIN, game.counter());
  co_await JPWheelMgr->spin({this, [this] { return m_OwnJPData ? m_OwnJPData->m_iWheelStopPlace : -1; }});

  const int32_t win = m_OwnJPData->m_iTotalWinScore;
  game.ask(CRELIXJP_SETTLE, CRELIXJP_SETTLE, game.counter());
  JPWheelMgr->showHighLight();
  game.play.m_iTotalWin += win;
  game.Bars->bottom().AddWinMoney(win);
  game.Bars->count(win, Purse::Rolling);
  game.SndMgr->Play("SE_JP_SPIN_STOP");
  co_await seconds(4);

  Crelix777_FeatureMgr& wild = *game.FeatureMgr.at(Crelix777_Protocol::ENUM_FEATURE_TYPE_WILD);
  wild.addWin(win);
  co_await JPWheelMgr->leave(wild.m_tfWheelObj->worldPos());
  co_await game.answer();
  JPWheelMgr->reset();
}

void Crelix777_FeatureGame::takeWheelSpin(const Crelix777_OwnJPData& data) {
  if (data.m_iWheelStopPlace < 0 || data.m_iWheelStopPlace >= Crelix777_Protocol::kSegments ||
      data.m_iTotalWinScore < 0)
    throw Error("the wheel has no such result");
  m_OwnJPData = data;
}
