/*
 * Plays the four prize shows: a music box cycling through colours, a figure cycling through
 * animals under lightning, signs with the extra odds, and the drum that counts out free runs. Each
 * is a routine that advances by fixed steps or waits, partly with timers or further routines
 * beside it. ClearResource ends the routines and timers before it hides the parts, as they could
 * otherwise show them again.
 */
#include "games/arcade/common/animal_ring/stage/prizes.h"

#include <algorithm>

REGISTER_COMPONENT(animal_ring::ColorGame)
REGISTER_COMPONENT(animal_ring::AnimalGame)
REGISTER_COMPONENT(animal_ring::ExtraOddsControl)
REGISTER_COMPONENT(animal_ring::FreeGame)

namespace animal_ring {
namespace {

int oneOfThree() { return Random::global().range(0, 3); }
void turnRound(Object& object, float degrees) { object.setTurn(object.turn() * turnBy({0, degrees, 0})); }

}  // namespace

void PrizeShow::ClearResource() {
  stopAll();
  cancelInvokes();
  root->setActive(false);
}

// --- the colour prize

Routine ColorGame::cycle(int winColor) {
  constexpr float kFirstColorTime = 0.2f, m_fDestoryStartTime = 3, kTurn = -7.5f, kFade = 0.01f;
  const int CRedTable[] = {
      COLOR_YELLOW, COLOR_GREEN,  COLOR_RED,   COLOR_YELLOW, COLOR_GREEN,
      COLOR_RED,    COLOR_YELLOW, COLOR_GREEN, COLOR_YELLOW, isColor(winColor) ? winColor : COLOR_RED};
  MoveLevel.assign(NoteList.size(), 0);
  for (const Ref<Image>& note : NoteList) note->setEnabled(true);
  NatureLines->setActive(true);
  root->setActive(true);
  const double began = Clock::now();
  float lasts = 0;
  for (const int color : CRedTable) {
    // Each colour lasts 0.2 seconds longer than the one before, from 0.2 up to 2, which makes 11
    // seconds for the ten.
    for (float left = lasts += kFirstColorTime; left > 0; left -= Clock::fixedDt) {
      raiseNotes(Clock::now() - began >= m_fDestoryStartTime);
      SetMusicColor(color);
      turnRound(*MusicBoxGroup, kTurn);
      co_await fixedStep();
    }
  }
  NatureLines->setActive(false);
  // This loop has no end of its own and runs until the routine is stopped. Notes no longer rise;
  // their levels only grow, which fades each one out within 50 steps.
  for (;; co_await fixedStep()) {
    for (float& level : MoveLevel) level += kFade;
    SetMusicColor(CRedTable[std::size(CRedTable) - 1]);
  }
}

void ColorGame::raiseNotes(bool mayVanish) {
  // One speed for each note, so NoteList may hold at most 31.
  constexpr int MusicSpeed[] = {1, 2, 3, 4, 2, 1, 2, 3, 4, 2, 1, 2, 3, 4, 2, 1,
                                2, 3, 4, 2, 1, 2, 3, 1, 2, 1, 2, 3, 3, 1, 2};
  constexpr float kRise = 0.003f, kTop = 0.5f;
  for (size_t i = 0; i < NoteList.size(); ++i) {
    // A note of speed 4 reaches the top in 42 steps, one of speed 1 in 167. It then starts again
    // from below, and once vanishing is allowed it has one chance in three to go out until the
    // next show.
    if ((MoveLevel[i] += float(MusicSpeed[i]) * kRise) >= kTop) {
      MoveLevel[i] = 0;
      if (mayVanish && oneOfThree() == 1) NoteList[i]->setEnabled(false);
    }
    NoteList[i]->object().setPos({0, MoveLevel[i] * m_fRise});
  }
}

void ColorGame::SetMusicColor(int color) {
  for (const Ref<Image>& box : m_vecBox) box->color = hueOf(color);
  for (size_t i = 0; i < NoteList.size(); ++i) {
    NoteList[i]->color = hueOf(color);
    // The alpha reaches 0 at level 0.5, the top of the rise. The bound matters in the closing
    // fade, where levels grow beyond that.
    NoteList[i]->color.a = std::max(1 - 2 * MoveLevel[i], 0.f);
  }
}

// --- the animal prize

Routine AnimalGame::RunAnimalGame(int animal) {
  constexpr int kStrikeRounds = 20;
  constexpr float kRingWait = 3;
  for (const Ref<Clips>& bolt : m_vecBolt) bolt->object().setActive(false);
  // The rounds start about a second apart for 20 seconds, longer than the animals cycle; those
  // that come after m_strikes is cleared do nothing.
  for (int round = 0; round < kStrikeRounds; ++round)
    invoke({this, &AnimalGame::RandStartAnimation}, round + 0.2 * Random::global().range(1, 3));
  // The cycle goes on by itself, so the caller gets control back after 3 seconds while the figures
  // still change.
  start(cycle(animal));
  co_await seconds(kRingWait);
}

Routine AnimalGame::cycle(int winAnimal) {
  constexpr int L = ANIMAL_LION, Z = ANIMAL_ZEBRA, P = ANIMAL_PENGUIN, S = ANIMAL_SQUIRREL;
  constexpr float kShowTime = 0.1f, kTurn = 30, kCallAfter = 1, kLightTime = 14;
  const int CAnimalTable[] = {P, L, S, P, Z, L, L, P, S, Z, P, L, S, P, Z, winAnimal};
  m_strikes = true;
  LightningObjectList.clear();
  OfLight_1->setActive(true), OfLight_2->setActive(false), root->setActive(true);
  for (size_t show = 0; show < std::size(CAnimalTable); ++show) {
    showFigure(*m_AnimalGame_Show, numbered(m_vecAnimal, CAnimalTable[show]));
    // The first two figures last 0.2 seconds and each later one 0.1 longer, up to 1.6 for the
    // winner, 13.7 seconds together.
    for (float left = kShowTime * float(std::max<size_t>(show, 1) + 1); left > 0; left -= Clock::fixedDt) {
      turnRound(*Animal_Award, kTurn);
      co_await fixedStep();
    }
  }
  m_strikes = false;
  // Brings the award back to its base direction, whatever angle the spinning has reached.
  Animal_Award->setAngles({});
  m_AnimalGame_Show->play(0, "Dance", true);
  OfLight_1->setActive(false), OfLight_2->setActive(true);
  co_await seconds(kCallAfter);
  SndMgr->SayAnimalWin(winAnimal);
  co_await seconds(kLightTime - kCallAfter);
  OfLight_2->setActive(false);
}

void AnimalGame::RandStartAnimation() {
  // Bolts come in groups of three, and a group strikes one time in three. The list must hold whole
  // groups, because at() throws for a bolt beyond its end.
  for (size_t first = 0; m_strikes && first < m_vecBolt.size(); first += 3) {
    if (oneOfThree() != 1) continue;
    const int pattern = oneOfThree();
    if (pattern == 0) queueBolt(first, 0.2f), queueBolt(first + 1, 0.3f);
    if (pattern == 1) queueBolt(first + 1, 0.8f), queueBolt(first + 2, 0.4f);
    if (pattern == 2) queueBolt(first + 2, 0.5f);
  }
}

// The timer doesn't carry its bolt: each one that fires takes the front of the queue. The delays
// set when a bolt strikes, the queue sets which.
void AnimalGame::queueBolt(size_t bolt, float delay) {
  LightningObjectList.push_back(m_vecBolt.at(bolt));
  invoke({this, &AnimalGame::InvokeShowLightning}, delay);
}

void AnimalGame::InvokeShowLightning() {
  SndMgr->Play("_lighting");
  if (!m_strikes || LightningObjectList.empty()) return;
  replay(*LightningObjectList.front());
  LightningObjectList.pop_front();
}

// --- extra odds

Routine ExtraOddsControl::RunExtraOddsProcess(int multiplier) {
  constexpr int kLeast = 2, kMost = 4;
  const auto bear = [](Clips& sign, int times) { showSprite(*sign.object().get<Image>(), text::number(times) + "x"); };
  // The clamp also ensures that at least one sign drops, so dropped is set after the loop.
  const int last = std::clamp(multiplier, kLeast, kMost);
  root->setActive(true);
  Ref<Clips> dropped;
  for (int times = kLeast; times <= last; ++times) {
    if (dropped) {
      co_await seconds(0.5);
      start(RunSmashObjStep(dropped));
    }
    // Two signs take turns: 2x and 4x use the first, 3x the second. The first is squashed within
    // 2.5 seconds and needed again only after 3.5.
    dropped = _extraOdds[size_t(times % 2)];
    bear(*dropped, times);
    replay(*_discoBall), replay(*dropped, "time_drop");
    flash(*_bombEffect);
    SndMgr->DelayPlay("_partyBallDrop", 0.35f);
    SndMgr->DelayPlay("_oddsDrop", 1);
    co_await seconds(2);
    _discoBall->object().setActive(false);
    co_await seconds(1);
  }
  co_await seconds(1.5);
  replay(*dropped, "Move");
  co_await seconds(0.5);
  SndMgr->Play("_resultOdds");
  dropped->object().setActive(false);
  // The tag takes over the number at the moment the dropped sign is hidden.
  bear(*_extraOddsTagRoot, last);
  replay(*_extraOddsTagRoot, "disco_2D_scale");
}

Routine ExtraOddsControl::RunSmashObjStep(Ref<Clips> below) {
  co_await seconds(1.5);
  replay(*below, "Squashed");
  _changeEffect->setActive(true);
  co_await seconds(1);
  _changeEffect->setActive(false);
}

Routine ExtraOddsControl::ExtraOddsJumpToResult(float delay) {
  co_await seconds(delay);
  replay(*_extraOddsTagRoot, "disco_2D_01");
  co_await seconds(0.3);
  _extraOddsTagRoot->object().setActive(false);
  SndMgr->Play("_resultOdds");
  flash(*m_stars);
}

void ExtraOddsControl::ClearResource() {
  PrizeShow::ClearResource();
  for (const Ref<Clips>& part : {_discoBall, _extraOddsTagRoot, _extraOdds[0], _extraOdds[1]})
    part->object().setActive(false);
  for (const Ref<Object>& effect : {_bombEffect, _changeEffect, m_stars}) effect->setActive(false);
}

// --- the free run

Routine FreeGame::countLamps(int lamps) {
  constexpr float kBurstTime = 0.3f, m_fSubNumberEffectTime = 2;
  TaikoDigital->text = "";
  SetFreeGameShowNumber(0);
  m_knocks = 0;
  // Set before the knocking starts, since the wait for m_knocks ends only through these events.
  TaikoLion->key.set({this, [this](Track&, const std::string& event) { SetAnimation(event); }});
  root->setActive(true), TaikoLion->object().setActive(true);
  SndMgr->Play("_freeDrumDrop");
  replay(*Taiko, "Drop"), replay(*stage->MainCamera, "camara_Vibration");
  TaikoLion->reload();
  co_await acted(TaikoLion, "Drop");
  while (stage->MainCamera->playing()) co_await frame();
  co_await acted(TaikoLion, "Prepare2");
  co_await acted(TaikoLion, "Prepare1");
  // The knock animation loops until its events have counted up to the number of lamps; with none,
  // the final knock follows at once.
  TaikoLion->play(0, "_EvenKnock", true);
  while (m_knocks < lamps) co_await frame();
  co_await acted(TaikoLion, "_FinalKnock");
  flash(*TaikoParticle);
  co_await seconds(kBurstTime);
  Taiko->object().setActive(false), TaikoLion->object().setActive(false);
  SetFreeGameShowNumber(lamps);
  co_await seconds(m_fSubNumberEffectTime - kBurstTime);
}

void FreeGame::SetAnimation(const std::string& event) {
  // Every event but ShowEffect counts as a knock.
  const bool isKnock = event != "ShowEffect";
  if (isKnock) TaikoDigital->text = text::number(++m_knocks);
  SndMgr->Play(isKnock ? "_freeDrumKnock" : "_freeDrumDone");
  flash(*Boom);
  replay(*Taiko, "BoomColor");
}

Routine FreeGame::runLamps(std::vector<FreeRunItem> lamps) {
  for (size_t i = 0; i < lamps.size(); ++i) {
    const FreeRunItem& lamp = lamps[i];
    // Counts the lamps left, this one included: three lamps show 3, 2, 1, and the label goes after
    // the last.
    SetFreeGameShowNumber(int(lamps.size() - i));
    stage->target = {lamp.m_arrowIndex, lamp.m_animalPosOffset};
    // Only a stage at rest is cleared and started here; one that is already turning goes straight
    // on to its release.
    if (!stage->isTurning()) {
      background->ClearNewTurn(), background->StopBetting(), background->SetDrawing();
      stage->SetVirtualPlay();
    }
    stage->SetPlay(true);
    co_await stage->comeToRest(lamp.m_color, false);
    background->RotateStop(lamp.m_color);
    SndMgr->Play("_freePointStop");
    // Lamps beyond the last icon still run, but leave no entry in the history.
    if (i < _historySpriteObj.size())
      showSprite(*_historySpriteObj[i], GetAnimalSpriteName(lamp.m_animalSymbol, lamp.m_color));
    SndMgr->PlayWinAnimalVoice(lamp.m_animalSymbol);
    stage->ReadyShowResult(stage->colorOf(lamp.m_arrowIndex));
    co_await seconds(FreeGameWaitWinTime);
    stage->SetLightButtonColor(lamp.m_arrowIndex, false);
  }
  SetFreeGameShowNumber(0);
}

void FreeGame::SetFreeGameShowNumber(int lamps) {
  FreeGameShowNumber->text = text::number(lamps);
  FreeGameShowNumber->object().setActive(lamps > 0);
}

void FreeGame::ClearResource() {
  PrizeShow::ClearResource();
  Boom->setActive(false), TaikoParticle->setActive(false);
  for (const Ref<Image>& icon : _historySpriteObj) showSprite(*icon, "");
}

}  // namespace animal_ring
