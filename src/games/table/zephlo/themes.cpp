#include "games/table/zephlo/themes.h"

#include <algorithm>

#include "app/text/localization_system.h"

REGISTER_COMPONENT(Zephlo_SettingCtrl)
REGISTER_COMPONENT(Zephlo_TableMoveCtrl)
REGISTER_COMPONENT(Zephlo_ThemeMarvoskII)
REGISTER_COMPONENT(Zephlo_ThemeCtrl)

void Zephlo_ThemeCtrl::SetThemeByGameId(int32_t GameId) {
  static constexpr int32_t kWithDealer[] = {3846, 3847, 3848, 3849};
  m_hasDealer = std::ranges::count(kWithDealer, GameId) > 0;
  m_name = m_hasDealer ? "Marvosk II" : "Zephlo";
  if (GameId == 3840 || GameId == 3847) m_name += " A";
  if (GameId == 3841 || GameId == 3848) m_name += " B";
  m_hasDealer ? marvosk->SetTheme() : plain->SetTheme();
}

void Zephlo_SettingCtrl::SetTheme() {
  object().setActive(true);
  if (m_luckyRule) m_luckyRule->setActive(true);
  for (const auto& image : root->below<Image>())
    for (const Swap& swap : swaps)
      if (image->picture == swap.from) image->picture = swap.to;
  for (size_t id = 0; id < board->m_vecBetBtn.size(); ++id) {
    Zephlo_BetBtnHnd& area = board->area<Zephlo_BetBtnHnd>(id);
    area.object().find("Ground")->get<Image>()->color = m_color;
    area.SetOriColor(m_color2, m_color3, m_color4);
  }
}

void Zephlo_TableMoveCtrl::MoveOutPanel() {
  constexpr float kTime = 0.5f;
  m_isOut = !m_isOut;
  SndMgr->Play("_TopBarClickOpen");
  tween::killOn(m_MoveObj);
  tween::move(m_MoveObj, m_isOut ? MoveDir : Vec3{}, kTime).ease(Ease::InOutSine);
  tween::killOn(m_ArrowObj);
  tween::turn(m_ArrowObj, {0, 0, m_isOut ? 0.f : 180.f}, kTime);
  Sequence()
      .then(tween::scale(m_ArrowObj, {0, 0, 1}, kTime / 2))
      .with(tween::fade(m_ArrowName, 0, kTime / 2))
      .call({this,
             [this] {
    m_ArrowName->text = LocalizationSystem::GetLocalizedValue(m_isOut ? "id_dice_board" : "id_dice_dealer");
  }})
      .then(tween::scale(m_ArrowObj, {1, 1, 1}, kTime / 2))
      .with(tween::fade(m_ArrowName, 1, kTime / 2));
  m_LeftBtn->object().setActive(!m_isOut);
  m_RightBtn->object().setActive(m_isOut);
  moved(m_isOut);
}

// --- the dealer's table

void Zephlo_ThemeMarvoskII::SetTheme() {
  Zephlo_SettingCtrl::SetTheme();
  join->dgBetting.add({this, &Zephlo_ThemeMarvoskII::onRecvBetting});
  join->dgBetUpdate.add({this, &Zephlo_ThemeMarvoskII::onRecvBetting});
  join->dgStopBetting.add({this, &Zephlo_ThemeMarvoskII::onRecvStopBetting});
  m_MovePanelSetting->moved.set({this, [this](bool isOut) { topBar->setOddsInfo(!isOut); }});
  m_Dealer->cue.add({this, &Zephlo_ThemeMarvoskII::onCue});
  topBar->m_bUpperResultAlwaysShow = true;
  topBar->m_DiceRoot->alpha = 1;
  _diceController->far = counter;
  _diceController->object().get<Panel>()->depth = 0;  // behind the table
  SndMgr->add(clips);
  SndMgr->DelayPlay("_WelcomeMsg" + text::number(Random::global().range(1, 4)), 1.5f);
}

void Zephlo_ThemeMarvoskII::rest() {
  stopAll();
  cancelInvokes();
  m_DiceResultFrame->setActive(false);
  m_Dealer->object().get<Panel>()->alpha = 1;
  m_Dealer->rest();
  m_MovePanelSetting->ExtraBtnRight();
  m_MovePanelSetting->object().setActive(false);
}

void Zephlo_ThemeMarvoskII::onRecvBetting() {
  if (isWatching()) return;
  m_MovePanelSetting->object().setActive(true);
  m_MovePanelSetting->setMoveBtns(true);
  if (m_Banner->alpha == 1) tween::fade(m_Banner, 0, 0.5f);
}

void Zephlo_ThemeMarvoskII::onRecvStopBetting() {
  if (isWatching()) return;
  m_MovePanelSetting->setMoveBtns(false);
  m_MovePanelSetting->ExtraBtnLeft();
  m_Banner->alpha = 0;
  invoke({this, [this] { _diceController->moveCamera(_diceController->near, 60, Ease::Linear); }}, 2);
}

void Zephlo_ThemeMarvoskII::bringBoardBack() {
  cancelInvokes();
  m_MovePanelSetting->ExtraBtnRight();
  m_MovePanelSetting->setMoveBtns(true);
}

void Zephlo_ThemeMarvoskII::DealerShake() {
  constexpr int32_t kTimeToShake = 15000;
  bringBoardBack();  // a round that broke off has left it aside
  _diceController->ResetDiceCup();
  join->round.m_iBettingTime < kTimeToShake ? StartCount() : m_Dealer->act("Shake");
}

void Zephlo_ThemeMarvoskII::DealerStopBet() { m_Dealer->act("StopBet"); }

void Zephlo_ThemeMarvoskII::onCue(std::string cue) {
  static const std::map<std::string, int> kVariants{
      {"_diceShake", 5}, {"_PlaceCup", 2}, {"_PlaceLid", 4}, {"_CloseLid", 4}, {"_OpenLid", 4}};
  const std::string variant =
      kVariants.contains(cue) ? text::number(Random::global().range(0, kVariants.at(cue)) + 1) : "";
  if (cue.starts_with('_')) SndMgr->Play(cue + variant);
  if (cue == "_diceShake") _diceController->Shake();
  if (cue == "_placeYourBet") StartCount();
  if (cue == "_noMoreBet") SndMgr->fadeToMusic("BGM_LISTEN", 1, 1);
  if (cue == "_OpenLid") _diceController->open(false);
}

void Zephlo_ThemeMarvoskII::DealerShowResult() {
  SndMgr->SetMusicVolume(0.3f);
  topBar->_showDiceRandom();
  _diceController->StartRolling(join->data.m_DrawingInfo);
  if (isWatching()) {
    _diceController->open(false);
  } else {
    m_Dealer->act("ShowResult");
    SndMgr->Play("_diceShow");
    SndMgr->Play("_TheDiceAre");
  }
  m_show = start(DealerCameraIn(isWatching()));
}

Routine Zephlo_ThemeMarvoskII::DealerCameraIn(bool isQuick) {
  const auto figure = m_Dealer->object().get<Panel>();
  if (!isQuick) co_await seconds(3);
  topBar->_showDiceResult(true);
  co_await seconds(1.5);
  start(LightResult(isQuick ? 3 : 16));
  if (isQuick) co_return;

  _diceController->moveCamera(_diceController->near, 0.5f);
  SndMgr->Play("_CameraIn");
  tween::fade(figure, 0, 0.3f);
  co_await seconds(3);
  _diceController->moveCamera(counter, 1);
  tween::fade(figure, 1, 0.3f);
  co_await seconds(2);
  bringBoardBack();
}

Routine Zephlo_ThemeMarvoskII::LightResult(int times) {
  for (int step = 0; step < 2 * times; ++step) {
    m_DiceResultFrame->setActive(step % 2 == 0);
    co_await seconds(0.2);
  }
}
