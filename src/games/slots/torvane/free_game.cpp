#include "games/slots/torvane/free_game.h"

#include <algorithm>

#include "games/slots/common/column/msg_mgr.h"
#include "games/slots/common/round/free_counter.h"
#include "games/slots/torvane/long_wild.h"
#include "games/slots/torvane/main_game.h"
#include "games/slots/torvane/rules/wilds.h"
#include "games/slots/torvane/show_result.h"
#include "games/slots/torvane/strike.h"
#include "games/slots/torvane/wheel_mgr.h"

REGISTER_COMPONENT(Torvane_FreeGame)

using torvane::Athena, torvane::Level, torvane::NoLevel, torvane::Vines;

constexpr float kFadeTime = 1;

Torvane_FreeGame::Torvane_FreeGame() {
  rules = {.waitsForStart = false, .bar = SlotBars::START_UNENABLE, .music = "", .bannerWait = 0};
}

void Torvane_FreeGame::onStart() {
  for (const Ref<Object>& wild : m_vecWild) m_vecPlace.push_back(wild->pos());
  reset();
}

void Torvane_FreeGame::reset() {
  Counter->reset();
  hold({});
  m_held.clear();
  m_iFree1WildSpace = -1;
  m_cFreeSelect = NoLevel;
  for (const Ref<Object>& part : {m_goChoose, m_goTrail}) part->setActive(false);
  for (const Ref<Object>& bolt : m_vecLighting) bolt->setActive(false);
  tween::killOn(m_imgDark);
  m_imgDark->color.a = 0;
  for (const Level level : {Vines, Athena}) Results->longWild(level).hide();
  showGround(NoLevel);
  Reels->isFree = false;
}

// --- the choice

Routine Torvane_FreeGame::turnIn() {
  MsgMgr->HideMsg();
  m_cFreeSelect = NoLevel;
  if (!sounds().isBGMPlaying()) sounds().PlayBGM("BGM_MAIN");
  OwnRound->SetMusicWeak(true);
  co_await lightUp();
  co_await choose();
}

void Torvane_FreeGame::onLevel(int32_t level) {
  if (m_cFreeSelect == NoLevel) m_cFreeSelect = Level(level);
}

// The first two wilds shine before the ladies rise.
Routine Torvane_FreeGame::lightUp() {
  constexpr double kLightTime = 1.5;
  const slot::Face face = data().m_vecReelMatrix;
  reels()._SymbolAllSetDark(true);
  for (int entry = 0, lit = 0; entry < slot::kCells && lit < 2; ++entry) {
    const uint8_t symbol = face[size_t(entry)];
    if (symbol != torvane::VINES_WILD && symbol != torvane::ATHENA_WILD) continue;
    ++lit;
    reels().SetSymbolVisible(entry, false);
    wins().cell(entry).Show("cheer", reels().picture(symbol));
  }
  sounds().Play("GOD_IN");
  co_await seconds(kLightTime);
  wins().Clear();
}

Routine Torvane_FreeGame::choose() {
  constexpr float kDark = 0.7f;
  constexpr float kSwellTime = 0.5f;
  constexpr double kTurn = 1.1, kLookTime = 1.5;
  tween::fade(m_imgDark, kDark, kFadeTime);
  const Run growing = start(Results->longWild(Vines).ChangeBig());
  co_await Results->longWild(Athena).ChangeBig();
  if (growing.running()) co_await growing;
  m_goChoose->setActive(true);
  for (Level lit = Athena; m_cFreeSelect == NoLevel; lit = lit == Athena ? Vines : Athena) {
    for (const Level level : {Vines, Athena}) Results->longWild(level).offer(level == lit);
    sounds().Play("SELECT");
    const double until = Clock::now() + kTurn;
    co_await eng::until({this, [this, until] { return m_cFreeSelect != NoLevel || Clock::now() >= until; }});
  }
  m_goChoose->setActive(false);
  sounds().DelayPlay("GOD_BACK", kSwellTime);
  tween::fade(m_imgDark, 0, kFadeTime);
  showGround(m_cFreeSelect);
  Counter->ShowFreeTimes(torvane::kFreeTimes, 0);
  const Run springing = start(Results->longWild(Vines).backNormal());
  co_await Results->longWild(Athena).backNormal();
  if (springing.running()) co_await springing;
  co_await seconds(kLookTime);
}

void Torvane_FreeGame::showGround(Level shown) {
  for (const Level level : {Vines, Athena}) {
    const size_t i = size_t(level - Vines);
    tween::killOn(m_vecBg[i]);
    tween::fade(m_vecBg[i], level == shown ? 1 : 0, kFadeTime);
    m_vecAir[i]->setActive(level == shown);
  }
  if (shown == NoLevel) return;
  sounds().fadeToMusic(shown == Athena ? "ATHENA_BGM" : "VENUS_BGM", kFadeTime, kFadeTime);
  OwnRound->SetMusicWeak(false);
}

Routine Torvane_FreeGame::enter() {
  Reels->isFree = true;
  OwnRound->useStrips(m_cFreeSelect);
  co_return;
}

void Torvane_FreeGame::resume(const torvane::RecoverData& data) {
  m_cFreeSelect = data.m_iFreeSelect == Vines || data.m_iFreeSelect == Athena ? Level(data.m_iFreeSelect) : NoLevel;
  m_iRemainingFreeTimes = data.m_iRemainingFreeTimes;
  m_iFree1WildSpace = data.m_iFree1WildSpace;
  m_vecFree2StopWild = data.m_vecFree2StopWild;
}

void Torvane_FreeGame::showRecovered() {
  const int32_t played = torvane::kFreeTimes - m_iRemainingFreeTimes;
  data().m_iFreeGameRunCnt = played;
  Reels->isFree = true;
  OwnRound->useStrips(m_cFreeSelect);
  Results->stand(m_cFreeSelect);
  showGround(m_cFreeSelect);
  Counter->ShowFreeTimes(torvane::kFreeTimes, played);
  if (played > 0) keepWilds();
  hold(m_held);
}

// --- a spin

Routine Torvane_FreeGame::beforeSpin() {
  ++data().m_iFreeGameRunCnt;
  hold(m_held);
  co_return;
}

void Torvane_FreeGame::showCount() { Counter->UpdateFreeTimes(data().m_iFreeGameRunCnt, torvane::kFreeTimes); }

void Torvane_FreeGame::onSpin() {
  MsgMgr->HideMsg();
  Results->scrollAway(m_cFreeSelect == Athena ? Vines : Athena);
  Results->longWild(m_cFreeSelect).dance(false);
  SlotFreeGame::onSpin();
}

void Torvane_FreeGame::take(const torvane::FreeSpinAck& ack) {
  m_iRemainingFreeTimes = ack.m_iRemainingFreeTimes;
  m_iFree1WildSpace = ack.m_iFree1WildSpace;
  m_vecFree2StopWild = ack.m_vecFree2StopWild;
}

Routine Torvane_FreeGame::stopReels() {
  const std::set<int> wilds = torvane::single(data().m_vecReelMatrix, m_cFreeSelect, m_iFree1WildSpace);
  if (m_cFreeSelect == Athena)
    co_await strikeDown(wilds);
  else
    co_await climb(*wilds.begin());
  reels().Stop(torvane::below(data().m_vecReelMatrix, wilds));
}

Routine Torvane_FreeGame::strikeDown(std::set<int> wilds) {
  constexpr double kBoltTime = 0.22, kNext = 0.28;
  for (const int entry : wilds) {
    if (m_held.contains(entry)) continue;
    sounds().Play("ATHENA_SOLO");
    m_vecLighting.at(size_t(entry))->setActive(false);
    m_vecLighting[size_t(entry)]->setActive(true);
    Strike->shake(5);
    co_await seconds(kBoltTime);
    showWild(entry, true);
    co_await seconds(kNext);
  }
}

Routine Torvane_FreeGame::climb(int to) {
  constexpr float kClimbTime = 1.5f;
  constexpr float kAppearTime = 0.5f;
  if (m_held.empty()) {
    sounds().Play("VENUS_SOLO", 0.5f);
    showWild(to, true);
    const Ref<Image> image = m_vecWild.at(size_t(to))->first<Image>();
    image->color.a = 0;
    tween::fade(image, 1, kAppearTime);
    m_goTrail->setPos(m_vecPlace.at(size_t(to)));
    m_goTrail->setActive(true);
    co_await seconds(kAppearTime);
    m_goTrail->setActive(false);
    co_return;
  }
  const int from = *m_held.begin();
  if (from == to) co_return;
  sounds().Play("VENUS_MOVE", 0.5f);
  const Ref<Object> wild = m_vecWild.at(size_t(from));
  m_goTrail->setPos(m_vecPlace.at(size_t(from)));
  m_goTrail->setActive(true);
  tween::move(wild, m_vecPlace.at(size_t(to)), kClimbTime).ease(Ease::InOutSine);
  tween::move(m_goTrail, m_vecPlace[size_t(to)], kClimbTime).ease(Ease::InOutSine);
  co_await seconds(kClimbTime);
  m_goTrail->setActive(false);
}

void Torvane_FreeGame::showWild(int entry, bool isShown) {
  const size_t i = size_t(entry);
  tween::killOn(m_vecWild.at(i));
  m_vecWild[i]->setPos(m_vecPlace.at(i));
  const Ref<Image> image = m_vecWild[i]->first<Image>();
  tween::killOn(image);
  image->color.a = 1;
  image->picture = reels().picture(torvane::wildOf(m_cFreeSelect));
  m_vecWild[i]->setActive(isShown);
}

void Torvane_FreeGame::hold(const std::set<int>& wilds) {
  for (int entry = 0; entry < slot::kCells; ++entry) showWild(entry, wilds.contains(entry));
}

// Which of the wilds on the face do not spin next time.
void Torvane_FreeGame::keepWilds() {
  m_held = torvane::single(data().m_vecReelMatrix, m_cFreeSelect, m_iFree1WildSpace);
  if (m_cFreeSelect == Athena)
    std::erase_if(m_held, [this](int entry) {
      return size_t(entry) >= m_vecFree2StopWild.size() || m_vecFree2StopWild[size_t(entry)] == 0;
    });
}

// The reels now show them all themselves.
Routine Torvane_FreeGame::beforeSettle() {
  keepWilds();
  reels().SetEndFace(data().m_vecReelMatrix);
  hold({});
  co_return;
}

Routine Torvane_FreeGame::showWin() { return OwnRound->showFreeWin(); }

// --- and out: the reels stay as they are

Routine Torvane_FreeGame::turnOut() {
  Counter->HideFreeTimes();
  showGround(NoLevel);
  m_held.clear();
  data().m_vecCopyForMainFace = data().m_vecReelMatrix;
  const float fade = data().m_iTotalWin > 0 ? OwnRound->kBannerFade : kFadeTime;
  sounds().fadeToMusic("BGM_MAIN", fade, fade);
  backToMain();
  Reels->isFree = false;
  co_return;
}
