#include "games/slots/common/remblo/free_eft.h"

#include <algorithm>

#include "engine/motion/animator.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/remblo/rules/scatters.h"

REGISTER_COMPONENT(RembloFreeEft)

using remblo::cellsOf;
using remblo::entryOf;

static void popRembloNumber(Object& number, float from, float secs) {
  tween::killOn(&number);
  number.setScale({from, from, 1});
  tween::scale(&number, {1, 1, 1}, secs);
}

static int32_t rembloSum(int32_t a, int32_t b) { return int32_t(uint32_t(a) + uint32_t(b)); }

void RembloFreeEft::Init() {
  SetRecoverScatterOdds(0, 0);
  m_txtGreenOdds->text = m_txtFly->text = "";
  m_arrScatterNow = m_arrNewScatter = {};
  m_goAddSpin->setActive(false);
  m_psFlyParticle->emits = false;
  ScatterAnimMgr->clear();
}

void RembloFreeEft::SetRecoverScatterOdds(int32_t allRed, int32_t value) {
  m_txtGreenOdds->text = text::number(allRed);
  m_txtRembloValue->text = text::number(m_iRembloValue = value);
}

void RembloFreeEft::fly(Object& what, int cell, const Object& target, float secs, float height) {
  tween::killOn(&what);
  what.setWorldPos(ScatterAnimMgr->odds(cell).worldPos());
  tween::jump(&what, what.parent()->toLocal(target.worldPos()), height, 1, secs);
}

// The comet begins its trail where it starts, not where the last one has ended.
void RembloFreeEft::send(int cell, const Object& target, float secs, float height) {
  fly(m_psFlyParticle->object(), cell, target, secs, height);
  m_psFlyParticle->emits = true;
  m_psFlyParticle->play();
  tween::call(&m_psFlyParticle->object(), secs, {this, [this] { m_psFlyParticle->emits = false; }});
}

void RembloFreeEft::burstAt(const Object& target) {
  m_psFlyEndParticle->object().setWorldPos(target.worldPos());
  m_psFlyEndParticle->play();
}

Routine RembloFreeEft::collect(int cell, Type type, int32_t value, Flight flight, float shrinksTo, float shrinkTime,
                               float popTime) {
  Object& number = m_txtFly->object();
  WheelMgr->write(*m_txtFly, type, value);
  fly(number, cell, m_txtRembloValue->object(), flight.way, JUMP_POWER);
  send(cell, m_txtRembloValue->object(), flight.way, JUMP_POWER);
  number.setScale({1, 1, 1});
  tween::scale(&number, {shrinksTo, shrinksTo, 1}, shrinkTime);
  co_await seconds(flight.arrival);
  SndMgr->Play("SE_REMBLO_VALUE_GET");
  m_txtFly->text = "";
  m_txtRembloValue->text = text::number(m_iRembloValue = rembloSum(m_iRembloValue, value));
  popRembloNumber(m_txtRembloValue->object(), 1.5f, popTime);
  burstAt(m_txtRembloValue->object());
  co_await seconds(flight.rest);
}

// --- the normal free game

Routine RembloFreeEft::_RedScatterFly(remblo::Values red, Callback<void()> allGone) {
  co_await seconds(Wait);
  int32_t m_iGreenOdds = 0;
  for (const int cell : cellsOf(red)) {
    ScatterAnimMgr->SetScatterSend(cell);
    co_await seconds(ScatterWait);
    send(cell, m_txtGreenOdds->object(), m_Red.way, JUMP_POWER);
    co_await seconds(m_Red.arrival);
    SndMgr->Play("SE_REMBLO_VALUE_GET");
    m_txtGreenOdds->text = text::number(m_iGreenOdds = rembloSum(m_iGreenOdds, entryOf(red, cell)));
    burstAt(m_txtGreenOdds->object());
    co_await seconds(m_Red.rest);
  }
  allGone();
  co_await seconds(Wait);
}

Routine RembloFreeEft::_GreenScatterFly(remblo::Values green) {
  co_await seconds(Wait);
  for (const int cell : cellsOf(green)) {
    WheelMgr->takeValue(cell);
    co_await collect(cell, Type::Green, entryOf(green, cell), m_Green, 0.5f, m_Green.way, 0.5f);
  }
  co_await seconds(Wait);
}

// --- step by step

// A new scatter shows its value only as it collects it.
void RembloFreeEft::SetKeepScatter(const remblo::Scatters& scatters, bool bFirst) {
  const auto& [red, green, golden] = scatters;
  for (const auto& [values, type] : {std::pair{&golden, Type::Golden}, {&green, Type::Green}, {&red, Type::Red}}) {
    for (const int cell : cellsOf(*values)) {
      if (std::exchange(m_arrScatterNow[size_t(cell)], true)) continue;
      m_arrNewScatter[size_t(cell)] = !bFirst;
      ScatterAnimMgr->put(cell, type, bFirst ? entryOf(*values, cell) : 0, true);
    }
  }
}

Routine RembloFreeEft::SetAddSpin(slot::Face face, Callback<void()> arrives) {
  const remblo::Symbols symbols = WheelMgr->symbols;
  for (int cell = 0; cell < slot::kCells; ++cell) {
    const uint8_t symbol = face.at(size_t(cell));
    if ((symbol != symbols.Scatter_Add && symbol != symbols.Scatter_Green_Add) || m_arrScatterNow[size_t(cell)])
      continue;
    WheelMgr->_SymbolSetDark(cell, true);
    m_goAddSpin->setWorldPos(ScatterAnimMgr->odds(cell).worldPos());
    m_goAddSpin->find("Symbol")->get<Image>()->picture = WheelMgr->picture(symbol);
    m_goAddSpin->setActive(true);
    m_goAddSpin->get<Animator>()->play("AddSpin");
    SndMgr->Play("SE_ADD_SPIN");
    co_await seconds(m_goAddSpin->get<Animator>()->lengthOf("AddSpin"));

    if (m_bAddSpinSoundsFirst) SndMgr->Play("SE_ADD_SPIN_PARTICLE");
    send(cell, *m_trnsFlyTarget_AddSpin, m_AddSpin.way, JUMP_POWER);
    co_await seconds(m_AddSpin.arrival);
    if (!m_bAddSpinSoundsFirst) SndMgr->Play("SE_ADD_SPIN_PARTICLE");
    burstAt(*m_trnsFlyTarget_AddSpin);
    arrives();
    co_await seconds(m_AddSpin.rest);
    m_goAddSpin->setActive(false);
  }
  co_await seconds(m_fAddSpinEndTime);
}

// Green ones take all red values. Golden ones take the green ones too, and the golden ones that have had their turn.
Routine RembloFreeEft::SetStepScatter(remblo::Scatters scatters) {
  if (std::ranges::count(m_arrNewScatter, true) == 0) co_return;
  const remblo::Values &red = scatters.m_vec_iRedScatterMatrix, &green = scatters.m_vec_iGreenScatterMatrix,
                       &golden = scatters.m_vec_iGoldenScatterMatrix;
  co_await seconds(Wait + ScatterWait);
  for (const int cell : cellsOf(green)) {
    if (!m_arrNewScatter[size_t(cell)]) continue;
    co_await seconds(Wait);
    m_iStepOdds = 0;
    for (const int from : cellsOf(red)) co_await _ScatterAddFly(from, cell, Type::Green, entryOf(red, from));
  }
  for (const int cell : cellsOf(golden)) {
    if (!m_arrNewScatter[size_t(cell)]) continue;
    m_iStepOdds = 0;
    for (const remblo::Values* colour : {&red, &green, &golden}) {
      co_await seconds(ScatterWait);
      for (const int from : cellsOf(*colour))
        if (colour != &golden || !m_arrNewScatter[size_t(from)])
          co_await _ScatterAddFly(from, cell, Type::Golden, entryOf(*colour, from));
    }
    m_arrNewScatter[size_t(cell)] = false;
  }
  co_await seconds(1);
  m_arrNewScatter = {};
}

Routine RembloFreeEft::_ScatterAddFly(int from, int to, Type type, int32_t value) {
  ScatterAnimMgr->SetScatterSend(from);
  send(from, ScatterAnimMgr->odds(to), m_Step.way, 0);
  co_await seconds(m_fRecvTime);
  ScatterAnimMgr->SetScatterRecv(to, m_bRingsAreGolden ? Type::Golden : type);
  if (m_Step.arrival > m_fRecvTime) co_await seconds(m_Step.arrival - m_fRecvTime);
  ScatterAnimMgr->write(to, type, m_iStepOdds = rembloSum(m_iStepOdds, value));
  popRembloNumber(ScatterAnimMgr->odds(to), 1.2f, 0.5f);
  co_await seconds(m_Step.rest);
}

Routine RembloFreeEft::SetCollectRemblo(remblo::Scatters scatters) {
  const remblo::Values values = remblo::CombineReel(scatters, remblo::StepByStep);
  m_txtRembloValue->text = "";
  co_await seconds(Wait);
  for (const int cell : remblo::collectOrder(scatters)) {
    ScatterAnimMgr->write(cell, Type::Golden, 0);
    co_await collect(cell, Type::Golden, entryOf(values, cell), m_Collect, 0, 0.7f, 0.25f);
  }
  co_await seconds(2 * Wait);
}
