/*
 * Runs the bonus game as one long routine, from the dark over the reels to the taking of the win.
 * Each step sends a request through Round and waits for the answer; take() and takeMap() hold the
 * photo, tries and stage that the screen shows next. play() loops while the game state is the
 * bonus: pick() waits for a tree and reveals it, then a film is spent or the map changed.
 * m_iCurBonusLevel is the stage last told, m_nowGameLv the one on screen, and they differ until
 * setStageFullMap brings them together.
 */
#include "games/slots/kolvastine/bonus_ctrl.h"

#include <algorithm>

#include "games/slots/kolvastine/bonus_map.h"
#include "games/slots/kolvastine/bonus_panels.h"
#include "games/slots/kolvastine/main_game.h"
#include "games/slots/kolvastine/rules/safari.h"

REGISTER_COMPONENT(Kolvast_BonusCtrl)

using enum Kolvast_Protocol::BonusSymbol;
using enum uncounted::Protocol::Command;
using enum uncounted::Protocol::GameState;
using kolvastine::kMaps;
using kolvastine::kStages;

constexpr float kLeafTime = 0.5f, kDarkTime = 0.2f;

void Kolvast_BonusCtrl::onStart() {
  for (size_t i = 0; i < m_vecMapHnd.size(); ++i) {
    m_vecMapHnd[i]->m_button->click.add({this, [this, i] {
      // The exchange closes the choice with the first click, so a second one can't change the
      // location before it is sent.
      if (std::exchange(m_canPick, false)) m_iSelectLocation = int(i);
    }});
    m_vecMapHnd[i]->shines.add({this, &Kolvast_BonusCtrl::flyShine});
  }
  reset();
}

void Kolvast_BonusCtrl::reset() {
  stopAll();
  m_canPick = false;
  for (const Ref<Object>& part : {m_goBonusAll, m_twBonusStart, m_goFakeFullMap, m_goShine}) part->setActive(false);
  for (const Ref<Kolvast_BonusMapHnd>& stop : m_vecMapHnd) stop->Init();
  moveLeaves(false, 0);
  dim(0, 0);
  // A fade still under way would go on writing the alpha after it is set to 0.
  tween::killOn(m_imgDusk);
  m_imgDusk->color.a = 0;
}

void Kolvast_BonusCtrl::takeMap(int32_t tries, int32_t stage) {
  if (stage < 0 || stage >= kStages) throw Error("there is no such stage");
  // No more tries are kept than there are films: of 7 tries with 5 films 5 remain, and
  // setTimesDecrease then leaves the films alone.
  m_iRemainingBonusTimes = std::clamp(tries, 0, int32_t(m_timesHnd->m_vecTimesHnd.size()));
  m_iCurBonusLevel = stage;
}

void Kolvast_BonusCtrl::take(const pX17_BonusSpinAck& photo) {
  // The photo serves as an index into pictures and odds later, so it is checked before anything is
  // stored.
  if (photo.m_iBonusItem < BONUS_SYMBOL_LION || photo.m_iBonusItem > BONUS_SYMBOL_SPACE)
    throw Error("there is no such photo");
  takeMap(photo.m_iRemainingBonusTimes, photo.m_iCurBonusLevel);
  m_photo = photo;
}

// --- the course

Routine Kolvast_BonusCtrl::play(std::optional<pX17_RecoverData> recovery) {
  // The win of an earlier bonus must not be left in here, as youWin() shows the sum from m_photo.
  m_photo = {};
  Bars->SetBtnState(SlotBars::TAKE_UNENABLE);
  Bars->bottom().SetWinMoneyNow(0);
  m_photoOddsHnd->setPhotoOddsInit(Round->m_gameSetting.m_vecBonusSymbolOdds);
  if (!recovery) {
    co_await tween::fade(m_imgDusk, 1, kLeafTime);
    // The dark passes from one image to the other without a wait between, so the reels don't flash
    // up before the bonus screen is on.
    m_imgDusk->color.a = 0;
    dim(1, 0);
  }
  m_goBonusAll->setActive(true);
  if (recovery) {
    Bars->bottom().SetWinMoneyNow(recovery->m_iBonusWin);
    // Who comes back sees closed leaves at once; they part only when the opened stops have been
    // set up behind them.
    moveLeaves(true, 0);
    dim(1, 0);
    askForMap();
    co_await Round->answer();
    // Tries and stage are read from what takeMap() stored, so this has to follow the answer.
    setStageFullMap(recovery->m_iBonusGameInfo);
    playMusic(m_iCurBonusLevel);
    co_await seconds(0.5);
    moveLeaves(false, kLeafTime);
    dim(0, kLeafTime);
  } else {
    askForMap();
    co_await Round->answer();
    setStageFullMap({});
    co_await showStart();
  }

  while (Round->play.m_iState == GAME_STU_BONUSGAME) {
    // pick() ends only with a chosen stop, so a map whose trees are all opened is replaced first.
    if (!_chkMapCanClick()) co_await changeMap(false);  // who comes back may find it so, too
    co_await pick();
    const bool isCar = m_photo.m_iBonusItem == BONUS_SYMBOL_NEXTSTAGE;
    // The count is already the one after the loss: with 2 left, the film at index 2, the third, is
    // the one that goes.
    if (m_photo.m_iBonusItem == BONUS_SYMBOL_SPACE) co_await m_timesHnd->setTimesDecrease(m_iRemainingBonusTimes);
    // The state is asked again because the answers in pick() may have ended the bonus. On the last
    // stage a car brings no new map.
    if (Round->play.m_iState == GAME_STU_BONUSGAME && isCar && m_nowGameLv < kStages - 1) co_await changeMap(true);
  }
  co_await youWin();
  m_goBonusAll->setActive(false);
}

void Kolvast_BonusCtrl::askForMap() { Round->request(U2G_BONUSGAME_START_REQ); }

Routine Kolvast_BonusCtrl::showStart() {
  const Ref<SlotBars> bars = Bars;
  m_twBonusStart->setActive(true);
  dim(0.5f, 1);
  playMusic(m_iCurBonusLevel);
  co_await seconds(1);
  co_await bars->clicked(SlotBars::WAIT_TO_START, &SlotBars::startClicked);
  SndMgr->Play("BONUS_START_TAKE_BTN");
  bars->SetBtnState(SlotBars::TAKE_UNENABLE);
  dim(0, 0);
  m_twBonusStart->setActive(false);
}

// While the player thinks, one tree after the other wiggles.
Routine Kolvast_BonusCtrl::pick() {
  constexpr double kIdleTime = 1.5;
  // Cleared before clicks are let in, since the loop below takes a value from 0 up as the choice.
  m_iSelectLocation = -1;
  m_canPick = true;
  // Starting from 0 lets the first tree wiggle at once; the next ones follow every 1.5 seconds.
  for (double next = 0; m_iSelectLocation < 0; co_await frame()) {
    if (Clock::now() < next) continue;
    next = Clock::now() + kIdleTime;
    std::vector<Kolvast_BonusMapHnd*> trees;
    for (const int stop : kolvastine::stopsOf(m_nowGameLv))
      if (!m_vecMapHnd[size_t(stop)]->m_bthisMapIsOver) trees.push_back(&*m_vecMapHnd[size_t(stop)]);
    if (!trees.empty()) trees[size_t(Random::global().range(0, int32_t(trees.size())))]->wiggle();
  }
  Round->pick(m_iSelectLocation);
  // The answer has to be here before reveal(), which shows the photo that take() stored.
  co_await Round->answer();
  co_await reveal();
  Bars->bottom().SetWinMoneyNow(m_photo.m_iAccumulateBonusWin);
  Round->request(U2G_BONUSGAME_SETTLE_REQ);
  co_await Round->answer();
  Round->_updUsrMoney();
}

Routine Kolvast_BonusCtrl::reveal() {
  const int32_t photo = m_photo.m_iBonusItem;
  const Ref<Kolvast_BonusMapHnd> stop = m_vecMapHnd[size_t(m_iSelectLocation)];
  const bool isAnimal = photo < BONUS_SYMBOL_NEXTSTAGE;
  std::string odds;
  if (const std::vector<int32_t>& pays = Round->m_gameSetting.m_vecBonusSymbolOdds; isAnimal)
    odds = "x   " + text::number(size_t(photo) < pays.size() ? pays[size_t(photo)] : 0);
  if (photo == BONUS_SYMBOL_NEXTSTAGE) odds = m_stgAllHnd->oddsOf(m_iCurBonusLevel);
  co_await stop->ClickedMap(photo, odds, m_iCurBonusLevel == kStages - 1);
  if (isAnimal) co_await m_photoOddsHnd->photoOddsFontAni(photo);
}

bool Kolvast_BonusCtrl::_chkMapCanClick() const {
  return std::ranges::any_of(kolvastine::stopsOf(m_nowGameLv),
                             [this](int stop) { return !m_vecMapHnd[size_t(stop)]->m_bthisMapIsOver; });
}

// Behind a curtain of leaves to the next stage; else the same map slides in anew.
Routine Kolvast_BonusCtrl::changeMap(bool isNextStage) {
  constexpr float kSlideTime = 0.8f, kAbove = 500;
  const double began = Clock::now();
  if (isNextStage) {
    moveLeaves(true, kLeafTime);
    dim(1, kDarkTime);
    SndMgr->Play("BONUS_LEAF");
  } else {
    // A picture of the same map slides down from above and covers the old one, so that the stops
    // can be set back unseen.
    m_imgFakeFullMap->picture = m_goFullMap[size_t(m_nowGameLv % kMaps)]->get<Image>()->picture;
    m_goFakeFullMap->setPos({0, kAbove});
    m_goFakeFullMap->setActive(true);
    tween::move(m_goFakeFullMap, {}, kSlideTime).ease(Ease::OutQuad);
  }
  askForMap();
  co_await Round->answer();
  // Waiting for the answer counts towards the shortest time: with leaves, an answer after 0.4
  // seconds leaves 0.6 to wait, one after 2 seconds none. The curtain or the slide is thus
  // complete before the map is exchanged.
  co_await seconds(std::max(began + (isNextStage ? 1 : 1.3) - Clock::now(), 0.0));
  setStageFullMap({});
  m_goFakeFullMap->setActive(false);
  if (!isNextStage) co_return;
  playMusic(m_iCurBonusLevel);
  moveLeaves(false, kLeafTime);
  dim(0, kDarkTime);
}

Routine Kolvast_BonusCtrl::youWin() {
  const Ref<SlotBars> bars = Bars;
  SndMgr->StopSound();
  SndMgr->PlayBGM("BGM_YOU_WIN_LOOP");
  co_await Round->WinMgr->Show(0, m_photo.m_iAccumulateBonusWin);
  co_await bars->clicked(SlotBars::WAIT_TO_TAKE, &SlotBars::takeClicked);
  SndMgr->StopMusic();
  SndMgr->Play("BONUS_START_TAKE_BTN");
  bars->SetBtnState(SlotBars::TAKE_UNENABLE);
  Round->_updUsrMoney();
  co_await seconds(1);
}

// --- the screen

void Kolvast_BonusCtrl::setStageFullMap(const std::vector<pX17_BonusItem>& opened) {
  m_nowGameLv = m_iCurBonusLevel;
  const int map = m_nowGameLv % kMaps;
  m_timesHnd->setInitShow(m_iRemainingBonusTimes);
  // The stage panel stores the odds here, and oddsOf() below reads them, so the order matters.
  m_stgAllHnd->goStage(m_nowGameLv, Round->m_gameSetting.m_vecBonusLevelOdds);
  for (int i = 0; i < kMaps; ++i) m_goFullMap[size_t(i)]->setActive(i == map);
  // All stops are emptied, also those that this stage doesn't use; only its own get a tree or a
  // photo afterwards.
  for (const Ref<Kolvast_BonusMapHnd>& stop : m_vecMapHnd) stop->Init();
  for (const int stop : kolvastine::stopsOf(m_nowGameLv)) {
    // With an empty list every stop of the stage counts as unopened, which is how a fresh map is
    // planted.
    const int32_t photo =
        size_t(stop) < opened.size() ? opened[size_t(stop)].m_iItemIndex : Kolvast_Protocol::kUnopened;
    if (photo < BONUS_SYMBOL_LION || photo > BONUS_SYMBOL_SPACE)
      m_vecMapHnd[size_t(stop)]->plant(map);
    else
      m_vecMapHnd[size_t(stop)]->showOpened(photo, m_stgAllHnd->oddsOf(m_nowGameLv));
  }
}

void Kolvast_BonusCtrl::moveLeaves(bool isClosed, float secs) {
  const std::vector<Vec2>& places = isClosed ? m_vecLeafIn : m_vecLeafOut;
  for (size_t i = 0; i < m_twpLeaf.size(); ++i) {
    const Vec3 to{places.at(i).x, places.at(i).y};
    tween::killOn(m_twpLeaf[i]);
    // Without a duration the leaves are placed directly; the old tween is gone by then and can't
    // pull them back.
    secs > 0 ? void(tween::move(m_twpLeaf[i], to, secs).ease(Ease::InOutSine)) : m_twpLeaf[i]->setPos(to);
  }
}

void Kolvast_BonusCtrl::dim(float alpha, float secs) {
  tween::killOn(m_tweenBK);
  if (secs > 0)
    tween::fade(m_tweenBK, alpha, secs);
  else
    m_tweenBK->color.a = alpha;
}

void Kolvast_BonusCtrl::flyShine() {
  // ClickedMap sends its light for animals and cars only, so an empty photo isn't looked up among
  // the panels.
  const Object& to = m_photo.m_iBonusItem == BONUS_SYMBOL_NEXTSTAGE
                         ? m_stgAllHnd->slotOf(m_iCurBonusLevel)
                         : *m_photoOddsHnd->m_vecPhoto.at(size_t(m_photo.m_iBonusItem));
  // The stop and the light may have different parents, so the start is turned from world into
  // local coordinates.
  m_goShine->setPos(m_goShine->parent()->toLocal(m_vecMapHnd[size_t(m_iSelectLocation)]->object().worldPos()));
  m_goShine->setActive(true);
  tween::moveWorld(m_goShine, to.worldPos(), 0.45f).ease(Ease::InQuad).onDone({this, [this] {
    m_goShine->setActive(false);
  }});
}

void Kolvast_BonusCtrl::playMusic(int32_t stage) { SndMgr->PlayBGM({"BONUS_BGM", stage}); }
